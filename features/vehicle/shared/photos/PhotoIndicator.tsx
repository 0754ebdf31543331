import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { FontFamily, FontSize, Radius } from '@/ui/tokens';
import { fullscreenPhotoAccessibilityLabel } from './fullscreenPhotoRules';

/** More photos have a counter instead. */
const MAX_DOTS = 5;

interface PhotoIndicatorProps {
  index: number;
  count: number;
}

export function PhotoIndicator({ index, count }: PhotoIndicatorProps) {
  if (count > MAX_DOTS) {
    return (
      <View style={[styles.position, styles.badge]}>
        <AppText
          aria-label={fullscreenPhotoAccessibilityLabel(index, count)}
          maxFontSizeMultiplier={2}
          style={styles.counter}
        >
          {`${index + 1}/${count}`}
        </AppText>
      </View>
    );
  }
  return (
    <View style={[styles.position, styles.dots]}>
      {Array.from({ length: count }, (_, index) => fullscreenPhotoAccessibilityLabel(index, count)).map(
        (label, position) => (
          <View
            key={label}
            accessible
            role="img"
            aria-label={label}
            // Only for phones. In browsers, images can't have `aria-selected`.
            accessibilityState={{ selected: position === index }}
            style={[styles.dot, position === index && styles.active]}
          />
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  position: { position: 'absolute', bottom: 8, alignSelf: 'center', pointerEvents: 'none' },
  dots: { flexDirection: 'row', gap: 4 },
  dot: { width: 5, height: 5, borderRadius: Radius.pill, opacity: 0.5, backgroundColor: Colors.onAccent },
  active: { width: 12, opacity: 1 },
  badge: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: Radius.pill,
    backgroundColor: Colors.blackAlpha75,
  },
  counter: {
    fontFamily: FontFamily.bold,
    fontSize: FontSize.size9,
    lineHeight: 14,
    color: Colors.onAccent,
  },
});
