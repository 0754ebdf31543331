/*
 * Draws a coloured circle with a person's initials, scaled entirely from one size. It is hidden
 * from screen readers, which get the name from the text beside it.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { FontFamily } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import { getAvatarBg } from './roomRules';

interface InitialsAvatarProps {
  /**
   * The full string picks the colour, even if fewer letters show.
   */
  initials: string;
  /**
   * Sets the diameter, line height and font size. At 40, two letters are 15.2 high and a single
   * one 24.
   */
  size: number;
  /** How many of them show. */
  letters?: number;
}

/** A person by their initials. Their name stands beside it. */
export const InitialsAvatar = ({ initials, size, letters = 2 }: InitialsAvatarProps) => (
  <View
    aria-hidden
    style={[
      styles.circle,
      { width: size, height: size, borderRadius: size / 2, backgroundColor: getAvatarBg(initials) },
    ]}
  >
    <Words
      maxFontSizeMultiplier={1}
      style={[styles.letters, { fontSize: size * (letters === 1 ? 0.6 : 0.38), lineHeight: size }]}
    >
      {initials.slice(0, letters)}
    </Words>
  </View>
);

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center' },
  letters: { fontFamily: FontFamily.bodyBold, color: Colors.onAccent },
});
