import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { SwitchRow } from '@/ui/SwitchRow';
import { FontFamily, FontSize } from '@/ui/tokens';
import { TourButton } from './TourButton';
import { useNarration } from './useNarration';

interface Props {
  text: string;
  /** `false` until the screen that the text is about is open. */
  ready?: boolean;
}

export function NativeTourVoice({ text, ready = true }: Props) {
  const [isOn, setOn] = useState(false);
  const { hasFailed, isLoaded, isPlaying, toggle } = useNarration(text, isOn && ready);

  function status() {
    if (!ready) return 'Waiting for the correct page.';
    if (hasFailed) return 'Audio could not start. You can still follow the text.';
    if (isPlaying) return 'Playing voice guidance.';
    return isLoaded ? 'Natural British-English AI narration.' : 'Preparing voice guidance…';
  }

  return (
    <View>
      <SwitchRow
        label="Voice guidance (optional)"
        accessibilityLabel="Voice guidance"
        value={isOn}
        onChange={setOn}
      />
      {isOn && (
        <View style={[styles.row, styles.control]}>
          <Text aria-live="polite" style={styles.status}>
            {status()}
          </Text>
          <TourButton
            title={hasFailed ? 'Try voice again' : isPlaying ? 'Pause voice' : 'Play voice'}
            disabled={!ready || !(hasFailed || isLoaded)}
            onPress={toggle}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12 },
  // Aligns the button's label, not its padding, with the edge of the panel's content.
  control: { marginRight: -12 },
  status: { flex: 1, color: Colors.textSecondary, fontFamily: FontFamily.regular, fontSize: FontSize.sm },
});
