/*
 * Draws a person or organisation as a photo or, without one, as initials on a coloured shape. Both
 * variants take the same size and corner radius, so a layout doesn't shift when a photo is added
 * or removed.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { Colors } from './colors';
import { PresentedProfileImage } from './PresentedProfileImage';
import { FontFamily, Radius } from './tokens';

interface AvatarProps {
  /** One or two characters. */
  initials: string;
  photo?: string | null;
  size?: number;
  /** The background colour. It must be dark enough for white letters. */
  color?: string;
  square?: boolean;
}

/** Hidden from screen readers. */
export function Avatar({ initials, photo, size = 40, color, square = false }: AvatarProps) {
  const shape = { width: size, height: size, borderRadius: square ? Radius.chip : size / 2 };
  // An empty string counts as no photo, just like null.
  if (photo) {
    return (
      <View aria-hidden>
        <PresentedProfileImage uri={photo} fallbackFit={square ? 'contain' : undefined} style={shape} />
      </View>
    );
  }
  // Two letters need a smaller font to fit the width: at size 40, "AB" gets 14 (14.4 rounded) and
  // "A" gets 18 (17.6 rounded). The line height equals the full size, which centres the letters
  // vertically.
  const fontSize = Math.round(size * (initials.length > 1 ? 0.36 : 0.44));
  return (
    <View aria-hidden style={[styles.circle, shape, color ? { backgroundColor: color } : null]}>
      <AppText
        // The avatar doesn't grow with the font scale.
        maxFontSizeMultiplier={1}
        style={[styles.letters, { fontSize, lineHeight: size }, color ? styles.lettersOnColor : null]}
      >
        {initials}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.bgSurface },
  letters: { fontFamily: FontFamily.bodyBold, color: Colors.textPrimary },
  lettersOnColor: { color: Colors.onAccent },
});
