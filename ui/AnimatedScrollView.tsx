/*
 * Wraps Reanimated's scroll view so that each scroll event it handles updates a shared value for
 * animations and also reports the offset to an ordinary callback.
 */
import type { Ref } from 'react';
import type { ScrollViewInstance, ScrollViewProps } from 'react-native';
import Animated, { type SharedValue, useAnimatedScrollHandler } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

interface AnimatedScrollViewProps extends ScrollViewProps {
  ref: Ref<ScrollViewInstance>;
  scrollX: SharedValue<number>;
  onOffsetChange: (offset: number) => void;
}

/** A `ScrollView` whose horizontal offset can drive animations of other views. */
export function AnimatedScrollView({ scrollX, onOffsetChange, ref, ...scroller }: AnimatedScrollViewProps) {
  const handleScroll = useAnimatedScrollHandler((event) => {
    scrollX.set(event.contentOffset.x);
    // The handler runs as a worklet on the UI thread, so the callback must be scheduled on the
    // React Native thread.
    scheduleOnRN(onOffsetChange, event.contentOffset.x);
  });
  return <Animated.ScrollView {...scroller} ref={ref as Ref<Animated.ScrollView>} onScroll={handleScroll} />;
}
