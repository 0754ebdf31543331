import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import {
  ScrollView,
  type ScrollViewInstance,
  type ScrollViewProps,
  View,
  type ViewStyle,
} from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import type { AnimatedScrollView } from './AnimatedScrollView';

/**
 * React Native for Web never calls `onMomentumScrollEnd`. So a swipe counts as ended when the pages are no longer
 * touched and haven't moved for this long.
 */
const SCROLL_END_DELAY_MS = 120;

interface CarouselProps<T> {
  label: string;
  items: readonly T[];
  keyExtractor: (item: T, index: number) => string;
  /** The width of the carousel and of each page. */
  width: number;
  renderPage: (item: T, index: number) => ReactNode;
  index: number;
  /** Called when the user has scrolled to another page. If `index` then stays the same, the carousel scrolls back. */
  onIndexChange: (index: number) => void;
  disableAnimation?: boolean;
  /** Renders only the current page until the carousel is scrolled. For lists with many carousels. */
  lazy?: boolean;
  /** Drawn over the pages, and doesn't move with them. `visibleIndex` also changes during a swipe. */
  overlay?: (visibleIndex: number) => ReactNode;
  /** Writes the scroll offset to `x`. `Scroller` is a prop, so that other carousels don't load its module. */
  animatedScroll?: { x: SharedValue<number>; Scroller: typeof AnimatedScrollView };
}

/** Without `scrollSnapStop`, a fast swipe in a browser would skip pages. On phones, `pagingEnabled` prevents that. */
const snapStyle = { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as ViewStyle;

/** Horizontal pages, which users swipe one at a time. The current page stays in view when `width` changes. */
export function Carousel<T>({
  label,
  items,
  keyExtractor,
  width,
  renderPage,
  index,
  onIndexChange,
  disableAnimation = false,
  lazy = false,
  overlay,
  animatedScroll,
}: CarouselProps<T>) {
  const scroller = useRef<ScrollViewInstance>(null);
  const scrollState = useRef({
    offset: 0,
    width: 0,
    /** React Native for Web reports touches, but not drags. */
    isTouched: false,
    isDragged: false,
    /** The page that the carousel itself is scrolling to, or -1. */
    animatingTo: -1,
    timer: undefined as ReturnType<typeof setTimeout> | undefined,
  });
  const [initialOffset] = useState({ x: index * width, y: 0 });
  const [visibleIndex, setVisibleIndex] = useState(index);
  const [hasScrolled, setHasScrolled] = useState(false);
  const [corrections, setCorrections] = useState(0);
  const renderedNeighbours = lazy && !hasScrolled ? 0 : 1;

  const getPageAt = (offset: number) => Math.min(items.length - 1, Math.max(0, Math.round(offset / width)));

  function handleScrollEnd() {
    const { current } = scrollState;
    if (current.isTouched || current.isDragged) return;
    if (Math.abs(current.offset - index * width) < 1) {
      current.animatingTo = -1;
      return;
    }
    const settledIndex = getPageAt(current.offset);
    if (settledIndex !== index && current.animatingTo !== index) onIndexChange(settledIndex);
    setCorrections((count) => count + 1);
  }

  function scheduleScrollEnd() {
    const { current } = scrollState;
    clearTimeout(current.timer);
    current.timer = setTimeout(handleScrollEnd, SCROLL_END_DELAY_MS);
  }

  const scheduleAfterScrollTo = useEffectEvent(scheduleScrollEnd);
  // A layout effect, because another page would otherwise show briefly after a rotation.
  useLayoutEffect(() => {
    const { current } = scrollState;
    // A busy browser may stop an animation halfway. If one to this page has already been started, jump there instead.
    const animated = !disableAnimation && current.width === width && current.animatingTo !== index;
    current.width = width;
    if (Math.abs(current.offset - index * width) < 1) return;
    if (animated) current.animatingTo = index;
    scroller.current?.scrollTo({ x: index * width, animated });
    scheduleAfterScrollTo();
    if (animated) return;
    current.offset = index * width;
    setVisibleIndex(index);
  }, [index, width, disableAnimation, corrections]);
  useEffect(() => {
    const { current } = scrollState;
    return () => clearTimeout(current.timer);
  }, []);

  function handleScroll(offset: number) {
    const { current } = scrollState;
    // React Native for Web may report the last offset twice.
    if (offset === current.offset) return;
    current.offset = offset;
    setHasScrolled(true);
    setVisibleIndex(getPageAt(offset));
    scheduleScrollEnd();
  }

  function updateTouch(change: { isTouched: boolean } | { isDragged: boolean }) {
    Object.assign(scrollState.current, change, { animatingTo: -1 });
    scheduleScrollEnd();
  }

  const scrollViewProps: ScrollViewProps = {
    role: 'group',
    'aria-label': label,
    horizontal: true,
    pagingEnabled: true,
    nestedScrollEnabled: true,
    showsHorizontalScrollIndicator: false,
    scrollEventThrottle: 16,
    contentOffset: initialOffset,
    onTouchStart: () => updateTouch({ isTouched: true }),
    onTouchEnd: () => updateTouch({ isTouched: false }),
    onTouchCancel: () => updateTouch({ isTouched: false }),
    onScrollBeginDrag: () => updateTouch({ isDragged: true }),
    onScrollEndDrag: () => updateTouch({ isDragged: false }),
    children: items.map((item, index) => (
      <View key={keyExtractor(item, index)} style={[{ width }, snapStyle]}>
        {Math.abs(index - visibleIndex) <= renderedNeighbours ? renderPage(item, index) : null}
      </View>
    )),
  };

  const pages = animatedScroll ? (
    <animatedScroll.Scroller
      {...scrollViewProps}
      ref={scroller}
      scrollX={animatedScroll.x}
      onOffsetChange={handleScroll}
    />
  ) : (
    <ScrollView
      {...scrollViewProps}
      ref={scroller}
      onScroll={({ nativeEvent }) => handleScroll(nativeEvent.contentOffset.x)}
    />
  );
  return (
    <>
      {pages}
      {overlay?.(visibleIndex)}
    </>
  );
}
