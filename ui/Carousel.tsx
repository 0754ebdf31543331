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

/** Browsers don't tell when a swipe has come to rest: it has when nothing has moved for this long. */
const SCROLL_END_DELAY_MS = 120;

interface CarouselProps<T> {
  label: string;
  items: readonly T[];
  keyExtractor: (item: T, index: number) => string;
  /** Each page is as wide as the scroller. */
  width: number;
  renderPage: (item: T, index: number) => ReactNode;
  /** The page shown. */
  index: number;
  /** A swipe has come to rest on another page. An owner that keeps its `index` gets its own page back. */
  onIndexChange: (index: number) => void;
  /** Brings another `index` into view at once instead of scrolling there. */
  disableAnimation?: boolean;
  /** Draws the next pages only when the first swipe begins: for scrollers of which a list has many. */
  lazy?: boolean;
  /** What stands still over the pages. It is told which of them is in the middle, also while they move. */
  overlay?: (visibleIndex: number) => ReactNode;
  /** For what moves along with it: its offset goes into `x`. Other pages spare the code for that. */
  animatedScroll?: { x: SharedValue<number>; Scroller: typeof AnimatedScrollView };
}

/** For browsers, where a hard swipe would pass several pages. On phones pages are like that anyway. */
const snapStyle = { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as ViewStyle;

/** Pages side by side, of which a swipe brings one after the other. The page shown stays when the window is turned. */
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
    /** A browser tells of the finger, a phone of the drag. */
    isTouched: false,
    isDragged: false,
    /** The page on the way to which the scroller is for its owner, without a finger. */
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
  // Before the page is drawn: a window that has been turned must not show another page for a moment.
  useLayoutEffect(() => {
    const { current } = scrollState;
    // A busy browser may give up halfway, or never set out: then the page comes at once.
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
    // Browsers tell the last offset twice.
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
