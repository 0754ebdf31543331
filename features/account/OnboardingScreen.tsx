/*
 * Shows the introduction as swipeable slides, with dots, a button and a way to sign in lying over
 * them. `current` is the one record of the slide in view: the carousel, the dots and the button
 * all set it, and each is drawn from it. `scrollX` carries the position between slides to the
 * animated parts. The intro ends through `finish`, whether at the last slide, by skipping or on
 * the way to the sign-in.
 */
import { useEffect, useState } from 'react';
import { StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAuthStore } from '@/core/session/authStore';
import { AnimatedScrollView } from '@/ui/AnimatedScrollView';
import { AppText } from '@/ui/AppText';
import { Carousel } from '@/ui/Carousel';
import { Pressable } from '@/ui/Pressable';
import { Radius, Spacing } from '@/ui/tokens';
import { IntroButton } from './intro/IntroButton';
import { IntroDot } from './intro/IntroDot';
import { IntroSlideView } from './intro/IntroSlideView';
import { introColors } from './intro/introColors';
import { INTRO_SLIDES, type IntroSlide } from './intro/introSlides';
import { AuthLink } from './signIn/AuthLink';
import { openSignInScreen } from './signIn/openSignInScreen';

/** Gives the root navigator time to replace the intro, in milliseconds. */
const OPEN_SIGN_IN_DELAY = 250;

/** Shown to guests until they finish or skip it. `completeIntro` makes the root navigator open the main screens. */
export function OnboardingScreen() {
  const { width, height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  // Height of the controls, which lie over the slides and take no room in the layout. It is 0
  // until they have been measured, then passed to the slides as padding.
  const [bottomPadding, setBottomPadding] = useState(0);
  const [current, setCurrent] = useState(0);
  const scrollX = useSharedValue(0);
  // The cast holds because `current` starts at 0, the button stops at the last index, and the dots
  // pass indexes of the same list.
  const slide = INTRO_SLIDES[current] as IntroSlide;

  // React Native applies the most recently mounted `StatusBar`: mount this one after the app's own.
  const [isMounted, setIsMounted] = useState(false);
  useEffect(() => setIsMounted(true), []);

  // Returns the promise, so that `signIn` can wait for the intro to be completed.
  const finish = () => useAuthStore.getState().completeIntro();

  function showNextSlide() {
    // With three slides, indexes 0 and 1 move on, and index 2 fails the test of 2 < 2 and ends the
    // intro.
    if (current < INTRO_SLIDES.length - 1) setCurrent(current + 1);
    else void finish();
  }

  async function signIn() {
    // The order matters: the sign-in screen is opened after the root navigator has had time to
    // swap the intro for the main screens. The timer is not cancelled on unmount, because this
    // screen is expected to be gone when it fires.
    await finish();
    setTimeout(openSignInScreen, OPEN_SIGN_IN_DELAY);
  }

  return (
    <View style={styles.page}>
      {isMounted ? <StatusBar barStyle="light-content" /> : null}
      <Carousel
        label="Introduction"
        items={INTRO_SLIDES}
        keyExtractor={({ id }) => id}
        width={width}
        index={current}
        onIndexChange={setCurrent}
        animatedScroll={{ x: scrollX, Scroller: AnimatedScrollView }}
        renderPage={(item, index) => (
          <IntroSlideView
            slide={item}
            index={index}
            width={width}
            height={height}
            bottomPadding={bottomPadding}
            scrollX={scrollX}
            isCurrent={index === current}
          />
        )}
      />
      <Pressable
        role="button"
        aria-label="Skip the introduction"
        onPress={finish}
        style={[styles.skip, { top: top + 8 }]}
      >
        <AppText kind="fact" style={styles.skipLabel}>
          SKIP
        </AppText>
      </Pressable>
      <View
        onLayout={({ nativeEvent }) => setBottomPadding(nativeEvent.layout.height)}
        style={[styles.controls, { paddingBottom: bottom + 12 }]}
      >
        <View role="tablist" aria-label="Slides" style={styles.dots}>
          {INTRO_SLIDES.map(({ id }, index) => (
            <IntroDot
              key={id}
              index={index}
              width={width}
              scrollX={scrollX}
              isCurrent={index === current}
              label={`Slide ${index + 1} of ${INTRO_SLIDES.length}`}
              onPress={() => setCurrent(index)}
            />
          ))}
        </View>
        <IntroButton label={slide.buttonLabel} onPress={showNextSlide} />
        <AuthLink prefix="Already have an account?" label="Sign In" palette={introColors} onPress={signIn} />
      </View>
    </View>
  );
}

/**
 * The skip button and the controls are placed absolutely, so the carousel keeps the full page.
 * Their insets for notches and home bars are added inline, as they are known only while rendering.
 * On a wide window the controls stop growing at 480 and keep to the left edge.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: introColors.bgPrimary },
  skip: {
    position: 'absolute',
    right: 16,
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 18,
    borderRadius: Radius.pill,
    backgroundColor: introColors.blackAlpha50,
  },
  skipLabel: { letterSpacing: 1, color: introColors.onAccent },
  controls: {
    position: 'absolute',
    left: Spacing.screenH,
    right: Spacing.screenH,
    bottom: 0,
    maxWidth: 480,
  },
  dots: { flexDirection: 'row', alignItems: 'center', marginLeft: -12 },
});
