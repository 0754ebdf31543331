import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import Animated, {
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppText } from '@/ui/AppText';
import { Spacing, Type } from '@/ui/tokens';
import { introColors } from './introColors';
import type { IntroSlide } from './introSlides';

interface IntroSlideViewProps {
  slide: IntroSlide;
  index: number;
  width: number;
  height: number;
  /** The height of the controls at the bottom of the screen. */
  bottomPadding: number;
  scrollX: SharedValue<number>;
  isCurrent: boolean;
}

export function IntroSlideView({
  slide,
  index,
  width,
  height,
  bottomPadding,
  scrollX,
  isCurrent,
}: IntroSlideViewProps) {
  const { top } = useSafeAreaInsets();
  const textStyle = useAnimatedStyle(() => {
    const range = [(index - 1) * width, index * width, (index + 1) * width];
    return {
      opacity: interpolate(scrollX.get(), range, [0, 1, 0], Extrapolation.CLAMP),
      transform: [{ translateY: interpolate(scrollX.get(), range, [30, 0, -30], Extrapolation.CLAMP) }],
    };
  });
  const bottom = Math.max(180, bottomPadding + 12);
  const isPortrait = width < height;
  const [textTop, setTextTop] = useState(height / 2);
  // The picture fades out behind the text. In landscape, the text is beside the picture.
  const fadeStart = isPortrait ? textTop : height - bottom;
  const gradientStops = [
    0,
    Math.min(0.45, fadeStart / height),
    Math.min(0.85, fadeStart / height + 0.25),
  ] as const;
  const pictureWidth = isPortrait ? width : width / 2;
  const pictureHeight = Math.max(height, (pictureWidth * 844) / 390);
  // Move the picture up so that the main vehicle, which is in the picture's upper half, stays above `fadeStart`. The
  // picture must reach down to where the gradient is opaque.
  const pictureOffset = Math.max(
    0,
    Math.min(pictureHeight / 2 + 24 - fadeStart, pictureHeight - gradientStops[2] * height),
  );
  // In landscape, the skip button is beside the text.
  const topMargin = top + (isPortrait ? 60 : 8);
  const textWidth = isPortrait ? Math.min(width * 0.85, 480) : width / 2 - Spacing.screenH;
  return (
    <View aria-hidden={!isCurrent} style={[styles.slide, { width, height }]}>
      <Image
        source={slide.image}
        resizeMode="cover"
        style={[styles.picture, { top: -pictureOffset, width: pictureWidth, height: pictureHeight }]}
      />
      <LinearGradient
        colors={['rgba(10, 10, 12, 0.1)', 'rgba(10, 10, 12, 0.5)', introColors.bgPrimary]}
        locations={gradientStops}
        style={StyleSheet.absoluteFill}
      />
      <Animated.View
        onLayout={({ nativeEvent }) => setTextTop(nativeEvent.layout.y)}
        style={[styles.textArea, { bottom, maxHeight: height - bottom - topMargin }, textStyle]}
      >
        {/* Large text may not fit on a small phone. In browsers, `tabIndex` lets the keyboard scroll it. */}
        <ScrollView tabIndex={isCurrent ? 0 : -1} contentContainerStyle={styles.text}>
          <AppText kind="caption" style={styles.eyebrow}>
            {slide.eyebrow}
          </AppText>
          <AppText kind="pageTitle" style={styles.headline}>
            {slide.headlineLight}
            {'\n'}
            <Text style={styles.accent}>{slide.headlineRed}</Text>
          </AppText>
          <AppText style={[styles.description, { maxWidth: textWidth }]}>{slide.description}</AppText>
        </ScrollView>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  slide: { overflow: 'hidden' },
  picture: { position: 'absolute', right: 0 },
  textArea: { position: 'absolute', left: Spacing.screenH, right: Spacing.screenH },
  text: { gap: 10 },
  eyebrow: { color: introColors.errorLight },
  headline: { fontSize: Type.h1, lineHeight: 38, color: introColors.white },
  accent: { color: introColors.accent },
  description: { color: introColors.textSecondary },
});
