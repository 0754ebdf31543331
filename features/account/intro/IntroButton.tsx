/*
 * Draws a button with a label and an arrow on a background assembled from three shapes, because a
 * border radius cannot cut a corner off straight. The shapes are positioned absolutely and come
 * before the label, so they lie beneath it and take no part in the row's layout. A light haptic
 * starts when the finger goes down, before `onPress` fires on release.
 */
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Polygon } from 'react-native-svg';
import { haptics } from '@/platform/haptics';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { FontFamily, FontSize, LetterSpacing } from '@/ui/tokens';
import { introColors } from './introColors';

/**
 * Both the width and the height of the cut. The two rectangles and the triangle share it, so they
 * meet without a gap or an overlap when it changes.
 */
const CORNER_SIZE = 17;

/** The bottom-right corner is cut off. */
export function IntroButton({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPressIn={haptics.light}
      onPress={onPress}
      style={styles.button}
    >
      <View style={styles.top} />
      <View style={styles.bottom} />
      <Svg width={CORNER_SIZE} height={CORNER_SIZE} style={styles.corner}>
        <Polygon points={`0,0 ${CORNER_SIZE},0 0,${CORNER_SIZE}`} fill={introColors.accent} />
      </Svg>
      <Text style={styles.label}>{label}</Text>
      <View>
        <Ionicons name="arrow-forward" size={18} color={introColors.onAccent} />
      </View>
    </Pressable>
  );
}

/**
 * At the minimum height of 54, `top` covers the upper 37 points at full width, `bottom` covers the
 * last 17 but ends 17 short of the right edge, and the triangle fills the upper left half of the
 * square that remains. As the shapes are tied to the edges, they follow when a long label wraps
 * and the button grows.
 */
const styles = StyleSheet.create({
  button: {
    minHeight: 54,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    paddingHorizontal: 28,
    paddingVertical: 12,
  },
  top: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    bottom: CORNER_SIZE,
    backgroundColor: introColors.accent,
  },
  bottom: {
    position: 'absolute',
    left: 0,
    right: CORNER_SIZE,
    bottom: 0,
    height: CORNER_SIZE,
    backgroundColor: introColors.accent,
  },
  corner: { position: 'absolute', right: 0, bottom: 0 },
  label: {
    flexShrink: 1,
    fontFamily: FontFamily.semiBold,
    fontSize: FontSize.md,
    letterSpacing: LetterSpacing.wide,
    color: introColors.onAccent,
    textAlign: 'center',
  },
});
