/*
 * Draws one page indicator as a tab that can be pressed. Its width and opacity follow the scroll
 * position continuously, while its colour and selected state change at once with `isCurrent`.
 */
import { StyleSheet } from 'react-native';
import Animated, {
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
} from 'react-native-reanimated';
import { Pressable } from '@/ui/Pressable';
import { introColors } from './introColors';

interface IntroDotProps {
  index: number;
  width: number;
  scrollX: SharedValue<number>;
  isCurrent: boolean;
  label: string;
  onPress: () => void;
}

export function IntroDot({ index, width, scrollX, isCurrent, label, onPress }: IntroDotProps) {
  const dotStyle = useAnimatedStyle(() => {
    // The scroll offsets of the previous page, this page and the next. With a width of 400 and
    // index 1 these are 0, 400 and 800, so at offset 200 the dot is 15 wide with an opacity of
    // 0.7. Clamping keeps dots further away at 6 and 0.4.
    const range = [(index - 1) * width, index * width, (index + 1) * width];
    return {
      width: interpolate(scrollX.get(), range, [6, 24, 6], Extrapolation.CLAMP),
      opacity: interpolate(scrollX.get(), range, [0.4, 1, 0.4], Extrapolation.CLAMP),
    };
  });
  return (
    <Pressable
      role="tab"
      aria-label={label}
      aria-selected={isCurrent}
      onPress={onPress}
      style={styles.target}
    >
      <Animated.View
        style={[
          styles.dot,
          { backgroundColor: isCurrent ? introColors.accent : introColors.textMuted },
          dotStyle,
        ]}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  target: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 },
  dot: { height: 6, borderRadius: 3 },
});
