/*
 * Tests the toast's timing through the hook and the component together, on fake timers. A small
 * host hands the hook's `show` to a module variable, so that tests can send messages from outside
 * React. The expected times follow from the defaults: 2400 ms on screen, then 300 ms of exit.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Toast, useToast } from './Toast';
import type { ToastType } from './ToastContent';

let show: (message: string, type?: ToastType) => void;

function ToastHost() {
  const { toast, show: showFromHook, hide } = useToast();
  show = showFromHook;
  return <Toast {...toast} onHide={hide} />;
}

const advance = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
const showMessage = (message: string, type?: ToastType) => act(() => show(message, type));

beforeEach(() => {
  jest.useFakeTimers();
  render(<ToastHost />);
});
afterEach(() => jest.useRealTimers());

test('a second message replaces the first without restarting the timer', () => {
  expect(screen.queryByRole('alert')).toBeNull();
  showMessage('First');
  advance(1000);
  showMessage('Second');
  expect(screen.queryByText('First')).toBeNull();
  // 1000 + 1390 = 2390 ms, just before the first message's 2400 ms are over. The next 310 ms reach
  // 2700, the end of the exit.
  advance(1390);
  expect(screen.getByText('Second')).toBeTruthy();
  advance(310);
  expect(screen.queryByRole('alert')).toBeNull();
});

test('a message that arrives while the previous one slides out is shown for its full time', () => {
  showMessage('First');
  // 100 ms past the display time, so the toast is already leaving.
  advance(2500);
  showMessage('Second');
  advance(2300);
  expect(screen.getByText('Second')).toBeTruthy();
  advance(500);
  expect(screen.queryByRole('alert')).toBeNull();
});

test('an error that replaces another message is shown for its full time', () => {
  showMessage('Saved');
  // Without a restart, the error would be gone 500 ms later.
  advance(2200);
  showMessage('Could not save this vehicle.', 'error');
  advance(2300);
  expect(screen.getByText('Could not save this vehicle.')).toBeTruthy();
});

test('the Close button hides the message at once', () => {
  showMessage('Saved');
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(screen.queryByRole('alert')).toBeNull();
});
