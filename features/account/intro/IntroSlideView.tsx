import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import Animated, {
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
} from 'react-native-reanimated';
import { FontFamily, FontSize, Spacing, TextPresets, Type } from '@/ui/tokens';
import { Night } from './introColors';
import type { IntroSlide } from './introSlides';

interface IntroSlideViewProps {
  slide: IntroSlide;
  index: number;
  width: number;
  height: number;
  /** How far the slides are scrolled. */
  x: SharedValue<number>;
  isCurrent: boolean;
}

/** The slides don't scroll, so there is an end to how large their text can be. */
const MAX_TEXT_SIZE = 1.5;

/** A picture that fills the screen, with a text that rises into place as its slide comes in. */
export function IntroSlideView({ slide, index, width, height, x, isCurrent }: IntroSlideViewProps) {
  const rising = useAnimatedStyle(() => {
    const range = [(index - 1) * width, index * width, (index + 1) * width];
    return {
      opacity: interpolate(x.get(), range, [0, 1, 0], Extrapolation.CLAMP),
      transform: [{ translateY: interpolate(x.get(), range, [30, 0, -30], Extrapolation.CLAMP) }],
    };
  });
  // On a small phone, or with larger text, the text stands higher: the picture makes room for it.
  const [textTop, setTextTop] = useState(height * 0.55);
  return (
    <View aria-hidden={!isCurrent} style={{ width, height }}>
      <View style={[styles.picture, { height: textTop * 1.25 }]}>
        <Image source={slide.image} resizeMode="cover" style={styles.image} />
        <LinearGradient
          colors={['rgba(10, 10, 12, 0.1)', 'rgba(10, 10, 12, 0.5)', Night.bgPrimary]}
          locations={[0, 0.6, 1]}
          style={StyleSheet.absoluteFill}
        />
      </View>
      <Animated.View
        onLayout={({ nativeEvent }) => setTextTop(nativeEvent.layout.y)}
        style={[styles.text, rising]}
      >
        <Text maxFontSizeMultiplier={MAX_TEXT_SIZE} style={styles.eyebrow}>
          {slide.eyebrow}
        </Text>
        <Text maxFontSizeMultiplier={MAX_TEXT_SIZE} role="heading" aria-level={1} style={styles.headline}>
          {slide.headlineLight}
          {'\n'}
          <Text style={styles.accent}>{slide.headlineRed}</Text>
        </Text>
        <Text
          maxFontSizeMultiplier={MAX_TEXT_SIZE}
          style={[styles.description, { maxWidth: Math.min(width * 0.85, 480) }]}
        >
          {slide.description}
        </Text>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { position: 'absolute', top: 0, left: 0, right: 0, overflow: 'hidden' },
  image: { position: 'absolute', width: '100%', height: '100%' },
  text: { position: 'absolute', left: Spacing.screenH, right: Spacing.screenH, bottom: 180, gap: 10 },
  eyebrow: { ...TextPresets.eyebrow, fontSize: FontSize.xs, color: Night.errorLight },
  headline: { fontFamily: FontFamily.extraBold, fontSize: Type.h1, lineHeight: 38, color: Night.white },
  accent: { color: Night.accent },
  description: {
    fontFamily: FontFamily.regular,
    fontSize: FontSize.base,
    lineHeight: 23,
    color: Night.textSecondary,
  },
});
