/*
 * Tests both versions of `FormScrollView` and the calculation of the scroll offset. Nothing is
 * laid out in these tests, so they supply the positions themselves, through a mocked `measure` or
 * fake bounding rectangles. Keyboard events are emitted by hand.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef, useContext } from 'react';
import {
  DeviceEventEmitter,
  Platform,
  type ScrollViewInstance,
  StyleSheet,
  Text,
  View,
  type ViewInstance,
} from 'react-native';
import { SafeAreaFrameContext, SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { getOffsetToShow, ScrollIntoViewContext } from './aboveKeyboard';
import { FormScrollView } from './FormScrollView';
import { FormScrollView as AndroidScrollView } from './FormScrollView.android';
import { KeyboardStickyView } from './KeyboardStickyView';

// Also restores `Platform.OS`, which a test replaces.
afterEach(() => jest.restoreAllMocks());

/**
 * Wrapped in `act` so that the new height is rendered before the next assertion.
 */
const emitKeyboardEvent = (event: string, height: number) =>
  act(() => void DeviceEventEmitter.emit(`keyboard${event}`, { endCoordinates: { height } }));

// The scroller reaches from 100 to 700 in a window of 800, which leaves 100 below it. The keyboard
// covers 300 plus the bottom inset of 24, so the margin is 324 − 100 = 224.
test('on Android, ends above the keyboard, allowing for the space below the scroller', () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  // The fourth and sixth arguments are the height and the distance from the top, the two that the
  // scroller reads.
  jest
    .spyOn(View.prototype as never, 'measure')
    .mockImplementation(((notify: (...place: number[]) => void) => notify(0, 0, 390, 600, 0, 100)) as never);
  render(
    <SafeAreaFrameContext.Provider value={{ x: 0, y: 0, width: 390, height: 800 }}>
      <SafeAreaInsetsContext.Provider value={{ top: 0, right: 0, bottom: 24, left: 0 }}>
        <AndroidScrollView testID="page">
          <Text>Fields</Text>
        </AndroidScrollView>
      </SafeAreaInsetsContext.Provider>
    </SafeAreaFrameContext.Provider>,
  );
  // Runs `onLayout`, without which the space below would stay 0 and the margin would be 324.
  fireEvent(screen.root, 'layout', { nativeEvent: {} });
  emitKeyboardEvent('DidShow', 300);
  expect(screen.getByTestId('page')).toHaveStyle({ marginBottom: 224 });
  emitKeyboardEvent('DidHide', 0);
  expect(screen.getByTestId('page')).toHaveStyle({ marginBottom: 0 });
});

// The sticky view already ends above the keyboard, so a further inset would leave a gap.
test('on iOS, adjusts to the keyboard, except inside a `KeyboardStickyView`', () => {
  render(
    <>
      <FormScrollView testID="alone" />
      <KeyboardStickyView>
        <FormScrollView testID="above" />
      </KeyboardStickyView>
    </>,
  );
  expect(screen.getByTestId('alone').props.automaticallyAdjustKeyboardInsets).toBe(true);
  expect(screen.getByTestId('above').props.automaticallyAdjustKeyboardInsets).toBe(false);
});

test.each([
  ['iOS', FormScrollView],
  ['Android', AndroidScrollView],
])('on %s, a child can scroll a view into view', (_, Scroller) => {
  const measured = (top: number, bottom: number) => ({ getBoundingClientRect: () => ({ top, bottom }) });
  const scroller = createRef<ScrollViewInstance>();
  // Has to be a component inside the scroller, because the context has its value only there.
  const Result = () => {
    const scrollIntoView = useContext(ScrollIntoViewContext);
    return <Text onPress={() => scrollIntoView(measured(500, 600) as ViewInstance, 40)}>Show result</Text>;
  };
  render(
    <Scroller ref={scroller}>
      <Result />
    </Scroller>,
  );
  // The ref is filled only after rendering, so the fakes are added here, before the press. The
  // view ends at 600, the frame at 400: with the padding of 40 and 12 points of extra space, the
  // offset is 252.
  Object.assign(scroller.current ?? {}, {
    ...measured(0, 400),
    getInnerViewRef: () => measured(0, 900),
    scrollTo: jest.fn(),
  });
  fireEvent.press(screen.getByText('Show result'));
  expect(scroller.current?.scrollTo).toHaveBeenCalledWith({ y: 252, animated: true });
});

test.each([
  ['iOS', FormScrollView],
  ['Android', AndroidScrollView],
])('on %s, the content is a column with the page’s own padding', (_, Scroller) => {
  // Both styles must survive the merge: the column's maximum width and the caller's padding.
  render(<Scroller testID="page" contentContainerStyle={{ padding: 20 }} />);
  const { contentContainerStyle } = screen.getByTestId('page').props;
  expect(StyleSheet.flatten(contentContainerStyle)).toMatchObject({ maxWidth: 1024, padding: 20 });
});

// The content starts 100 points above the frame, which reaches from 50 to 350.
test.each([
  ['in view needs no scrolling', 100, 200, null],
  ['cut off at the bottom scrolls into view', 300, 440, 202],
  ['higher than the frame scrolls to its top', 200, 700, 250],
  ['outside the content is ignored', 900, 1000, null],
])('a field %s', (_, top, bottom, y) => {
  // The offset so far is 50 − (−50) = 100. The field that is cut off needs 440 − 350 = 90 more,
  // plus 12 of extra space, which gives 202. The high one goes to 200 − (−50) = 250, without extra
  // space.
  expect(getOffsetToShow({ top, bottom }, { top: -50, bottom: 800 }, { top: 50, bottom: 350 })).toBe(y);
});
