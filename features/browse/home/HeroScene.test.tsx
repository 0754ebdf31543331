import { act, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { homeHeroImages } from '@/assets/images/homeHeroImages';
import { HeroScene } from './HeroScene';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const names = Object.fromEntries(Object.entries(homeHeroImages).map(([name, uri]) => [uri, name]));
/** The street, the vehicle on it, and the one that comes next while it is being made ready. */
const getImageNames = () => screen.UNSAFE_getAllByType(Image).map(({ props }) => names[props.source.uri]);
const scene = (isMoving: boolean) => <HeroScene images={homeHeroImages} isWide={false} isMoving={isMoving} />;
const advanceSeconds = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));

test('one vehicle passes after the other, and rests where nobody looks', async () => {
  render(scene(false));
  advanceSeconds(60);
  await act(async () => {});
  expect(getImageNames()).toEqual(['scene-mobile', 'hatchback']);

  screen.rerender(scene(true));
  expect(getImageNames()).toEqual(['scene-mobile', 'hatchback', 'suv']);
  advanceSeconds(2);
  expect(getImageNames()).toEqual(['scene-mobile', 'suv']);
  advanceSeconds(2);
  expect(getImageNames()).toEqual(['scene-mobile', 'suv', 'flying-car-concept']);
  advanceSeconds(2);

  // Paused while the third arrives, which stays.
  screen.rerender(scene(false));
  advanceSeconds(60);
  expect(getImageNames()).toEqual(['scene-mobile', 'flying-car-concept']);
  screen.rerender(scene(true));
  advanceSeconds(2);
  expect(getImageNames()).toEqual(['scene-mobile', 'campervan']);
  advanceSeconds(10 * 4);
  expect(getImageNames()).toEqual(['scene-mobile', 'campervan']);
});
