import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { Colors } from './colors';
import { PresentedProfileImage } from './PresentedProfileImage';
import { FontFamily, Radius } from './tokens';

interface AvatarProps {
  /** `getInitials` and `getPersonInitials` make them of a name. */
  initials: string;
  /** Takes their place, where there is one. */
  photo?: string | null;
  size?: number;
  /** A strong colour of its own, on which the letters are white. */
  color?: string;
  /** For a business. People are round. */
  square?: boolean;
}

/** Somebody's photo or initials. Their name stands beside it, which alone is read out. */
export function Avatar({ initials, photo, size = 40, color, square = false }: AvatarProps) {
  const shape = { width: size, height: size, borderRadius: square ? Radius.chip : size / 2 };
  if (photo) {
    return (
      <View aria-hidden>
        <PresentedProfileImage uri={photo} fallbackFit={square ? 'contain' : undefined} style={shape} />
      </View>
    );
  }
  const fontSize = Math.round(size * (initials.length > 1 ? 0.36 : 0.44));
  return (
    <View aria-hidden style={[styles.circle, shape, color ? { backgroundColor: color } : null]}>
      <AppText
        // The mark doesn't grow with the person's text.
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
