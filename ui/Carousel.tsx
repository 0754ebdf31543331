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
const REST = 120;

interface CarouselProps<T> {
  label: string;
  items: readonly T[];
  keyOf: (item: T, index: number) => string;
  /** Each page is as wide as the scroller. */
  width: number;
  renderPage: (item: T, index: number) => ReactNode;
  /** The page shown. */
  index: number;
  /** A swipe has come to rest on another page. An owner that keeps its `index` gets its own page back. */
  onIndexChange: (index: number) => void;
  /** Brings another `index` into view at once instead of scrolling there. */
  jumps?: boolean;
  /** Draws the next pages only when the first swipe begins: for scrollers of which a list has many. */
  waits?: boolean;
  /** What stands still over the pages. It is told which of them is in the middle, also while they move. */
  overlay?: (middle: number) => ReactNode;
  /** For what moves along with it: its offset goes into `x`. Other pages spare the code for that. */
  followed?: { x: SharedValue<number>; Scroller: typeof AnimatedScrollView };
}

/** For browsers, where a hard swipe would pass several pages. On phones pages are like that anyway. */
const onePageAtATime = { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as ViewStyle;

/** Pages side by side, of which a swipe brings one after the other. The page shown stays when the window is turned. */
export function Carousel<T>({
  label,
  items,
  keyOf,
  width,
  renderPage,
  index,
  onIndexChange,
  jumps = false,
  waits = false,
  overlay,
  followed,
}: CarouselProps<T>) {
  const scroller = useRef<ScrollViewInstance>(null);
  const movement = useRef({
    offset: 0,
    width: 0,
    /** A browser tells of the finger, a phone of the drag. */
    isTouched: false,
    isDragged: false,
    /** The page on the way to which the scroller is for its owner, without a finger. */
    ledTo: -1,
    timer: undefined as ReturnType<typeof setTimeout> | undefined,
  });
  const [start] = useState({ x: index * width, y: 0 });
  const [middle, setMiddle] = useState(index);
  const [hasMoved, setHasMoved] = useState(false);
  const [returns, setReturns] = useState(0);
  const reach = waits && !hasMoved ? 0 : 1;

  const pageAt = (offset: number) => Math.min(items.length - 1, Math.max(0, Math.round(offset / width)));

  function settle() {
    const { current } = movement;
    if (current.isTouched || current.isDragged) return;
    if (Math.abs(current.offset - index * width) < 1) {
      current.ledTo = -1;
      return;
    }
    const resting = pageAt(current.offset);
    if (resting !== index && current.ledTo !== index) onIndexChange(resting);
    setReturns((count) => count + 1);
  }

  function awaitRest() {
    const { current } = movement;
    clearTimeout(current.timer);
    current.timer = setTimeout(settle, REST);
  }

  const awaitArrival = useEffectEvent(awaitRest);
  // Before the page is drawn: a window that has been turned must not show another page for a moment.
  useLayoutEffect(() => {
    const { current } = movement;
    // A busy browser may give up halfway, or never set out: then the page comes at once.
    const animated = !jumps && current.width === width && current.ledTo !== index;
    current.width = width;
    if (Math.abs(current.offset - index * width) < 1) return;
    if (animated) current.ledTo = index;
    scroller.current?.scrollTo({ x: index * width, animated });
    awaitArrival();
    if (animated) return;
    current.offset = index * width;
    setMiddle(index);
  }, [index, width, jumps, returns]);
  useEffect(() => {
    const { current } = movement;
    return () => clearTimeout(current.timer);
  }, []);

  function handleMove(offset: number) {
    const { current } = movement;
    // Browsers tell the last offset twice.
    if (offset === current.offset) return;
    current.offset = offset;
    setHasMoved(true);
    setMiddle(pageAt(offset));
    awaitRest();
  }

  function hold(change: { isTouched: boolean } | { isDragged: boolean }) {
    Object.assign(movement.current, change, { ledTo: -1 });
    awaitRest();
  }

  const shared: ScrollViewProps = {
    role: 'group',
    'aria-label': label,
    horizontal: true,
    pagingEnabled: true,
    nestedScrollEnabled: true,
    showsHorizontalScrollIndicator: false,
    scrollEventThrottle: 16,
    contentOffset: start,
    onTouchStart: () => hold({ isTouched: true }),
    onTouchEnd: () => hold({ isTouched: false }),
    onTouchCancel: () => hold({ isTouched: false }),
    onScrollBeginDrag: () => hold({ isDragged: true }),
    onScrollEndDrag: () => hold({ isDragged: false }),
    children: items.map((item, index) => (
      <View key={keyOf(item, index)} style={[{ width }, onePageAtATime]}>
        {Math.abs(index - middle) <= reach ? renderPage(item, index) : null}
      </View>
    )),
  };

  const pages = followed ? (
    <followed.Scroller {...shared} ref={scroller} x={followed.x} onMove={handleMove} />
  ) : (
    <ScrollView
      {...shared}
      ref={scroller}
      onScroll={({ nativeEvent }) => handleMove(nativeEvent.contentOffset.x)}
    />
  );
  return (
    <>
      {pages}
      {overlay?.(middle)}
    </>
  );
}
