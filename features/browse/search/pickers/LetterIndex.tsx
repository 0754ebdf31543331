/*
 * Draws a column of letters along the right edge of its container and reports which one was
 * pressed. Scrolling is left to the parent.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Pressable } from '@/ui/Pressable';

interface LetterIndexProps {
  /**
   * Must be unique, because each letter is also its React key.
   */
  letters: string[];
  /**
   * Receives the position in `letters`, not in the long list.
   */
  onPress: (index: number) => void;
}

/** Letters for jumping within a long list. Users of screen readers can search the list instead. */
export const LetterIndex = ({ letters, onPress }: LetterIndexProps) => (
  <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.index}>
    {letters.map((letter, index) => (
      <Pressable
        key={letter}
        focusable={false}
        hitSlop={{ left: 12, right: 8 }}
        onPress={() => onPress(index)}
        style={styles.key}
      >
        <AppText kind="caption" maxFontSizeMultiplier={1} style={styles.letter}>
          {letter}
        </AppText>
      </Pressable>
    ))}
  </View>
);

/**
 * Keys shrink when space is short: 26 letters need 624 points, so at a height of 520 each gets 20.
 */
const styles = StyleSheet.create({
  index: { position: 'absolute', top: 0, bottom: 0, right: 0, width: 32, justifyContent: 'center' },
  key: { flexShrink: 1, height: 24, alignItems: 'center', justifyContent: 'center' },
  letter: { letterSpacing: 0, color: Colors.textSecondary },
});
