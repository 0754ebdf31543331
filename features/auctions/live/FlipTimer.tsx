/*
 * Shows the time left until `target` as a row of separate characters. `useTimeLeft` supplies the
 * text, which is only split here. The outer view is one accessible element labelled with the whole
 * text, so a screen reader doesn't step through single digits.
 */
import { StyleSheet, View } from 'react-native';
import { useTimeLeft } from '@/features/vehicle/shared/cards/CountdownText';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';

/** A countdown with a card for each digit. */
export function FlipTimer({ target }: { target: string }) {
  // With "01:05", for example, four digits get cards and the colon is only muted.
  const clock = useTimeLeft(target);
  return (
    <View accessible role="timer" aria-label={clock} style={styles.clock}>
      {[...clock].map((character, index) => (
        <AppText
          // biome-ignore lint/suspicious/noArrayIndexKey: a digit is identified by its position.
          key={index}
          kind="figure"
          maxFontSizeMultiplier={1.4}
          style={character === ':' ? styles.colon : styles.digit}
        >
          {character}
        </AppText>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  clock: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  digit: {
    minWidth: 18,
    paddingVertical: 4,
    overflow: 'hidden',
    borderRadius: 4,
    backgroundColor: Colors.bgSurface,
    textAlign: 'center',
  },
  colon: { color: Colors.textMuted },
});
