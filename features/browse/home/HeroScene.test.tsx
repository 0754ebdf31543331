import { act, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { homeHeroImages } from '@/assets/images/homeHeroImages';
import { HeroScene } from './HeroScene';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const names = Object.fromEntries(Object.entries(homeHeroImages).map(([name, uri]) => [uri, name]));
/** The street, the vehicle on it, and the one that comes next while it is being made ready. */
const drawn = () => screen.UNSAFE_getAllByType(Image).map(({ props }) => names[props.source.uri]);
const scene = (isMoving: boolean) => <HeroScene all={homeHeroImages} isWide={false} isMoving={isMoving} />;
const pass = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));

test('one vehicle passes after the other, and rests where nobody looks', async () => {
  render(scene(false));
  pass(60);
  await act(async () => {});
  expect(drawn()).toEqual(['scene-mobile', 'hatchback']);

  screen.rerender(scene(true));
  expect(drawn()).toEqual(['scene-mobile', 'hatchback', 'suv']);
  pass(2);
  expect(drawn()).toEqual(['scene-mobile', 'suv']);
  pass(2);
  expect(drawn()).toEqual(['scene-mobile', 'suv', 'flying-car-concept']);
  pass(2);

  // Paused while the third arrives, which stays.
  screen.rerender(scene(false));
  pass(60);
  expect(drawn()).toEqual(['scene-mobile', 'flying-car-concept']);
  screen.rerender(scene(true));
  pass(2);
  expect(drawn()).toEqual(['scene-mobile', 'campervan']);
  pass(10 * 4);
  expect(drawn()).toEqual(['scene-mobile', 'campervan']);
});
