import { act, render, screen, userEvent } from '@testing-library/react-native';
import { type LegacyPanGesture, State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { getAnimatedStyle } from 'react-native-reanimated';
import { VehiclePhotos } from './VehiclePhotos';

const mockPage = { isFocused: true };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockPage.isFocused,
}));

const images = ['a', 'b', 'c'].map((name) => `https://files.example/${name}.jpg#vl-photo=cover,10,10,2.00`);

const press = (name: string) => userEvent.press(screen.getByRole('button', { name }));

async function open() {
  render(<VehiclePhotos images={images} width={300} height={200} />);
  expect(screen.queryByText('Close')).toBeNull();
  await press('Vehicle photo 1 of 3');
  screen.getByText('1 / 3');
}

const gesture = (name: string, ...events: object[]) =>
  act(async () => {
    const last = events.at(-1);
    const steps = events.map((event) => ({ state: State.ACTIVE, ...event }));
    fireGestureHandler(getByGestureTestId(name), [
      { state: State.BEGAN },
      ...steps,
      { state: State.END, ...last },
    ]);
  });
/** Gestures report touches separately from movements. */
const touch = (numberOfTouches: number) =>
  (getByGestureTestId('photo-pan') as LegacyPanGesture).handlers.onTouchesDown?.(
    { numberOfTouches } as never,
    {} as never,
  );
const swipe = (translationX: number, translationY = 0, fingers = 1) => {
  touch(fingers);
  return gesture(
    'photo-pan',
    { translationX: 0, translationY: 0 },
    { translationX, translationY, velocityX: 0 },
  );
};
const doubleTap = (x: number, y: number) => gesture('photo-double-tap', { x, y });
/** The types of `getAnimatedStyle` are those of its browser version, which has no parameters. */
const getStyle = getAnimatedStyle as unknown as (view: object) => object;
const expectTransform = (translateX: number, translateY: number, scale: number) =>
  expect(getStyle(screen.getByTestId('photo'))).toMatchObject({
    transform: [{ translateX }, { translateY }, { scale }],
  });

test('after the viewer closes, the carousel shows the last photo', async () => {
  await open();
  expect(screen.getByRole('button', { name: 'Previous vehicle photo' })).toBeDisabled();
  await press('Next vehicle photo');
  await swipe(-200);
  screen.getByText('3 / 3');
  expect(screen.getByRole('button', { name: 'Next vehicle photo' })).toBeDisabled();
  await swipe(200);
  // Too short, too diagonal, and with two fingers
  await swipe(60);
  await swipe(200, 190);
  await swipe(200, 0, 2);
  screen.getByText('2 / 3');
  await press('Close photo');
  expect(screen.queryByText('Close')).toBeNull();
  screen.getByRole('img', { name: 'Photo 2 of 3', selected: true });
  await press('Vehicle photo 2 of 3');
  screen.getByText('2 / 3');
});

test('the viewer closes when another screen opens', async () => {
  await open();
  mockPage.isFocused = false;
  screen.rerender(<VehiclePhotos images={images} width={300} height={200} />);
  expect(screen.queryByText('Close')).toBeNull();
  mockPage.isFocused = true;
});

// The photo's area is 750 by 1218 points.
test('a double tap zooms into the tapped point, and out again', async () => {
  await open();
  await doubleTap(187.5, 609);
  expectTransform(187.5, 0, 2);
  screen.getByText('200%');
  await swipe(-300);
  expectTransform(-112.5, 0, 2);
  await swipe(-900);
  expectTransform(-375, 0, 2);
  await press('Zoom out');
  expectTransform(-187.5, 0, 1.5);
  await doubleTap(700, 100);
  expectTransform(0, 0, 1);
  screen.getByText('1 / 3');
});

test('limits the zoom to 400%, and allows swipes on a barely enlarged photo', async () => {
  await open();
  await press('Zoom in');
  await gesture(
    'photo-pinch',
    { focalX: 375, focalY: 609, scale: 1 },
    { focalX: 375, focalY: 609, scale: 3 },
  );
  expectTransform(0, 0, 4);
  expect(screen.getByRole('button', { name: 'Zoom in' })).toBeDisabled();
  await press('Reset photo zoom');
  await gesture(
    'photo-pinch',
    { focalX: 375, focalY: 609, scale: 1 },
    { focalX: 375, focalY: 609, scale: 1.03 },
  );
  await swipe(-200);
  screen.getByText('2 / 3');
  expectTransform(0, 0, 1);
});
