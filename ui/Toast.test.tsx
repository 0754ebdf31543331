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

test('a second message takes the place of the first, and leaves when that would have left', () => {
  expect(screen.queryByRole('alert')).toBeNull();
  showMessage('First');
  advance(1000);
  showMessage('Second');
  expect(screen.queryByText('First')).toBeNull();
  advance(1390);
  expect(screen.getByText('Second')).toBeTruthy();
  advance(310);
  expect(screen.queryByRole('alert')).toBeNull();
});

test('a message that comes while the last one slides out gets its full time', () => {
  showMessage('First');
  advance(2500);
  showMessage('Second');
  advance(2300);
  expect(screen.getByText('Second')).toBeTruthy();
  advance(500);
  expect(screen.queryByRole('alert')).toBeNull();
});

test('an error that takes another message’s place gets its full time', () => {
  showMessage('Saved');
  advance(2200);
  showMessage('Could not save this vehicle.', 'error');
  advance(2300);
  expect(screen.getByText('Could not save this vehicle.')).toBeTruthy();
});

test('closes at once', () => {
  showMessage('Saved');
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(screen.queryByRole('alert')).toBeNull();
});
