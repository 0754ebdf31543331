import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Platform, Text, View } from 'react-native';
import { SafeAreaFrameContext, SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { getOffsetToShow } from './aboveKeyboard';
import { FormScrollView } from './FormScrollView';
import { FormScrollView as AndroidScrollView } from './FormScrollView.android';
import { KeyboardStickyView } from './KeyboardStickyView';

afterEach(() => jest.restoreAllMocks());

const emitKeyboardEvent = (event: string, height: number) =>
  act(() => void DeviceEventEmitter.emit(`keyboard${event}`, { endCoordinates: { height } }));

test('on Android the page ends above the keyboard, which covers what stands beneath it first', () => {
  jest.replaceProperty(Platform, 'OS', 'android');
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
  fireEvent(screen.root, 'layout', { nativeEvent: {} });
  emitKeyboardEvent('DidShow', 300);
  expect(screen.getByTestId('page')).toHaveStyle({ marginBottom: 224 });
  emitKeyboardEvent('DidHide', 0);
  expect(screen.getByTestId('page')).toHaveStyle({ marginBottom: 0 });
});

test('iOS makes room on a page of its own, and not where the page has made it', () => {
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

// The content begins 100 above a frame that reaches from 50 to 350.
test.each([
  ['in view', 100, 200, null],
  ['cut off', 300, 440, 202],
  ['higher than the frame', 200, 700, 250],
  ['of another page', 900, 1000, null],
])('a field %s', (_, top, bottom, y) => {
  expect(getOffsetToShow({ top, bottom }, { top: -50, bottom: 800 }, { top: 50, bottom: 350 })).toBe(y);
});
