import { useState } from 'react';
import { StyleSheet, Switch, Text, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { FontFamily, FontSize } from '@/ui/tokens';
import { TourButton } from './TourButton';
import { useNarration } from './useNarration';

interface Props {
  text: string;
  /** Whether the page that the text is about is in view. */
  ready?: boolean;
}

// A browser's switch has a colour of its own for this.
const inBrowser = { activeThumbColor: Colors.onAccent } as object;

/** Reads a step of the tour aloud, for those who want it. */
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
      <View style={styles.row}>
        <Text style={styles.label}>Voice guidance (optional)</Text>
        <Switch
          {...inBrowser}
          aria-label="Voice guidance"
          value={isOn}
          onValueChange={setOn}
          thumbColor={Colors.onAccent}
          trackColor={{ true: Colors.accent, false: Colors.textDisabled }}
        />
      </View>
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
  // The button's own space reaches into the margin, as it does for the panel's other buttons.
  control: { marginRight: -12 },
  label: { flex: 1, color: Colors.textPrimary, fontFamily: FontFamily.medium, fontSize: FontSize.base },
  status: { flex: 1, color: Colors.textSecondary, fontFamily: FontFamily.regular, fontSize: FontSize.sm },
});
