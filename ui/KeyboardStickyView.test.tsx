/*
 * Checks that the view's bottom margin follows the keyboard as it opens, grows and closes.
 */
import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Platform, Text } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { KeyboardStickyView } from './KeyboardStickyView';

// On Android, the bottom inset is added: 300 + 34 = 334. The offset of 80 changes neither result.
test.each([
  ['ios', 'Will', 300],
  // On Android, the keyboard's height doesn't include the navigation bar.
  ['android', 'Did', 334],
] as const)('ends above the keyboard on %s', (os, when, covered) => {
  jest.replaceProperty(Platform, 'OS', os);
  render(
    <SafeAreaInsetsContext.Provider value={{ top: 47, right: 0, bottom: 34, left: 0 }}>
      <KeyboardStickyView style={{ flex: 1 }} keyboardVerticalOffset={80}>
        <Text>Message</Text>
      </KeyboardStickyView>
    </SafeAreaInsetsContext.Provider>,
  );
  // The events differ by platform: `keyboardWillShow` on iOS, `keyboardDidShow` on Android.
  const emitKeyboardEvent = (event: string, height: number) =>
    act(() => void DeviceEventEmitter.emit(`keyboard${when}${event}`, { endCoordinates: { height } }));
  expect(screen.toJSON()).toHaveStyle({ marginBottom: 0 });
  emitKeyboardEvent('Show', 250);
  // A second event without a hide between them must replace the height, not add to it.
  emitKeyboardEvent('Show', 300);
  expect(screen.toJSON()).toHaveStyle({ flex: 1, marginBottom: covered });
  emitKeyboardEvent('Hide', 0);
  expect(screen.toJSON()).toHaveStyle({ marginBottom: 0 });
  // Restores the platform for the next case.
  jest.restoreAllMocks();
});
