import { act, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { homeHeroImages } from '@/assets/images/homeHeroImages';
import { HeroScene } from './HeroScene';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const names = Object.fromEntries(Object.entries(homeHeroImages).map(([name, uri]) => [uri, name]));
/** Returns the names of the rendered pictures: the street, the current vehicle and sometimes the next one. */
const getImageNames = () => screen.UNSAFE_getAllByType(Image).map(({ props }) => names[props.source.uri]);
const scene = (isMoving: boolean) => <HeroScene images={homeHeroImages} isWide={false} isMoving={isMoving} />;
const advanceSeconds = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));

test('shows one vehicle after another, and stops while it isn’t moving', async () => {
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

  // Pause while the third vehicle arrives. It stays.
  screen.rerender(scene(false));
  advanceSeconds(60);
  expect(getImageNames()).toEqual(['scene-mobile', 'flying-car-concept']);
  screen.rerender(scene(true));
  advanceSeconds(2);
  expect(getImageNames()).toEqual(['scene-mobile', 'campervan']);
  advanceSeconds(10 * 4);
  expect(getImageNames()).toEqual(['scene-mobile', 'campervan']);
});
