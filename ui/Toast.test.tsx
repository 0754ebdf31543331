import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Toast, useToast } from './Toast';
import type { ToastType } from './ToastContent';

let show: (message: string, type?: ToastType) => void;

function Stage() {
  const { toast, show: showToast, hide } = useToast();
  show = showToast;
  return <Toast {...toast} onHide={hide} />;
}

const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
const say = (message: string, type?: ToastType) => act(() => show(message, type));

beforeEach(() => {
  jest.useFakeTimers();
  render(<Stage />);
});
afterEach(() => jest.useRealTimers());

test('a second message takes the place of the first, and leaves when that would have left', () => {
  expect(screen.queryByRole('alert')).toBeNull();
  say('First');
  pass(1000);
  say('Second');
  expect(screen.queryByText('First')).toBeNull();
  pass(1390);
  expect(screen.getByText('Second')).toBeTruthy();
  pass(310);
  expect(screen.queryByRole('alert')).toBeNull();
});

test('a message that comes while the last one slides out gets its full time', () => {
  say('First');
  pass(2500);
  say('Second');
  pass(2300);
  expect(screen.getByText('Second')).toBeTruthy();
  pass(500);
  expect(screen.queryByRole('alert')).toBeNull();
});

test('an error that takes another message’s place gets its full time', () => {
  say('Saved');
  pass(2200);
  say('Could not save this vehicle.', 'error');
  pass(2300);
  expect(screen.getByText('Could not save this vehicle.')).toBeTruthy();
});

test('closes at once', () => {
  say('Saved');
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(screen.queryByRole('alert')).toBeNull();
});
