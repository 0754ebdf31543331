import { useEffect, useRef, useState } from 'react';
import { type FlatList, StatusBar, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { useAuthStore } from '@/core/authStore';
import { Pressable } from '@/ui/Pressable';
import { FontFamily, Radius, Spacing, Type } from '@/ui/tokens';
import { IntroButton } from './intro/IntroButton';
import { IntroDot } from './intro/IntroDot';
import { IntroSlideView } from './intro/IntroSlideView';
import { Night } from './intro/introColors';
import { INTRO_SLIDES, type IntroSlide } from './intro/introSlides';
import { AccountLink } from './signIn/AccountLink';
import { openSignInScreen } from './signIn/signInRoutes';

/** Browsers don't tell when a swipe has come to rest: it has when nothing has moved for this long. */
const REST = 120;
/** The marketplace takes the place of the intro before the sign-in screen can open over it. */
const MARKETPLACE_DELAY = 250;

/** Greets a new person. The root shows the marketplace once the intro has been seen. */
export function OnboardingScreen() {
  const { width, height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const [current, setCurrent] = useState(0);
  const pager = useRef<FlatList<IntroSlide>>(null);
  const isDragged = useRef(false);
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const x = useSharedValue(0);
  const slide = INTRO_SLIDES[current] as IntroSlide;

  // The status bar mounted last decides, and the app's own mounts together with the first screen.
  const [isOpen, setIsOpen] = useState(false);
  useEffect(() => setIsOpen(true), []);

  useEffect(() => () => clearTimeout(restTimer.current), []);

  // Keeps the slide in its place when a browser's window changes.
  useEffect(() => {
    pager.current?.scrollToOffset({ offset: current * width, animated: false });
  }, [width]);

  function handleMove() {
    clearTimeout(restTimer.current);
    restTimer.current = setTimeout(() => {
      if (!isDragged.current) setCurrent(Math.round(x.get() / width));
    }, REST);
  }

  const handleScroll = useAnimatedScrollHandler((event) => {
    x.set(event.contentOffset.x);
    scheduleOnRN(handleMove);
  });

  function show(index: number) {
    pager.current?.scrollToOffset({ offset: index * width, animated: true });
    setCurrent(index);
  }

  const finish = () => useAuthStore.getState().completeIntro();

  function goOn() {
    if (current < INTRO_SLIDES.length - 1) show(current + 1);
    else void finish();
  }

  async function signIn() {
    await finish();
    setTimeout(openSignInScreen, MARKETPLACE_DELAY);
  }

  return (
    <View style={styles.page}>
      {isOpen ? <StatusBar barStyle="light-content" /> : null}
      <Animated.FlatList
        ref={pager}
        role="group"
        aria-label="Introduction"
        data={INTRO_SLIDES}
        keyExtractor={({ id }) => id}
        renderItem={({ item, index }) => (
          <IntroSlideView
            slide={item}
            index={index}
            width={width}
            height={height}
            x={x}
            isCurrent={index === current}
          />
        )}
        extraData={[width, height, current]}
        getItemLayout={(_, index) => ({ length: width, offset: width * index, index })}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        initialNumToRender={1}
        maxToRenderPerBatch={1}
        windowSize={3}
        removeClippedSubviews
        scrollEventThrottle={16}
        onScroll={handleScroll}
        onScrollBeginDrag={() => {
          isDragged.current = true;
        }}
        onScrollEndDrag={() => {
          isDragged.current = false;
          handleMove();
        }}
      />
      <Pressable
        role="button"
        aria-label="Skip the introduction"
        onPress={finish}
        style={[styles.skip, { top: top + 8 }]}
      >
        <Text style={styles.skipLabel}>SKIP</Text>
      </Pressable>
      <View style={[styles.controls, { paddingBottom: bottom + 12 }]}>
        <View style={styles.dots}>
          {INTRO_SLIDES.map(({ id }, index) => (
            <IntroDot
              key={id}
              index={index}
              width={width}
              x={x}
              isCurrent={index === current}
              label={`Slide ${index + 1} of ${INTRO_SLIDES.length}`}
              onPress={() => show(index)}
            />
          ))}
        </View>
        <IntroButton label={slide.buttonLabel} onPress={goOn} />
        <AccountLink lead="Already have an account?" label="Sign In" palette={Night} onPress={signIn} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: Night.bgPrimary },
  skip: {
    position: 'absolute',
    right: 16,
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 18,
    borderRadius: Radius.pill,
    backgroundColor: Night.blackAlpha50,
  },
  skipLabel: {
    fontFamily: FontFamily.semiBold,
    fontSize: Type.caption,
    letterSpacing: 1,
    color: Night.onAccent,
  },
  controls: {
    position: 'absolute',
    left: Spacing.screenH,
    right: Spacing.screenH,
    bottom: 0,
    maxWidth: 480,
  },
  dots: { flexDirection: 'row', alignItems: 'center', marginLeft: -5 },
});
