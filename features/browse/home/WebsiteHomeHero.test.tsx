/*
 * Checks that the hero works with its first picture alone, and that the pause button appears once
 * the other pictures have loaded.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { firstHeroImages } from '@/assets/images/firstHeroImages';
import { WebsiteHomeHero } from './WebsiteHomeHero';

/**
 * The `mock` prefix lets the hoisted `jest.mock` factory refer to this variable.
 */
let mockIsReachable = false;
jest.mock('@/assets/images/homeHeroImages', () => {
  if (!mockIsReachable) throw new Error('Loading chunk failed');
  return jest.requireActual('@/assets/images/homeHeroImages');
});

afterEach(() => jest.useRealTimers());

test('shows the first vehicle without a pause button if the other pictures fail to load', async () => {
  jest.useFakeTimers();
  // The fake time passes inside `act`, so state updates from timers and promises are rendered
  // before the checks.
  const open = async () => {
    render(<WebsiteHomeHero firstImages={firstHeroImages} />, { wrapper: NavigationContainer });
    await act(() => jest.advanceTimersByTimeAsync(5000));
  };
  const hasButton = () => screen.queryByRole('button', { name: 'Pause vehicle animation' }) !== null;
  await open();
  expect(screen.UNSAFE_getAllByType(Image)).toHaveLength(2);
  expect(hasButton()).toBe(false);

  screen.unmount();
  mockIsReachable = true;
  await open();
  expect(hasButton()).toBe(true);
});
