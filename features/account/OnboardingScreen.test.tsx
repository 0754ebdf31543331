/*
 * Checks the ways out of the introduction: through its last slide, by skipping, and by signing in.
 * It also checks how a swipe moves the button on.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { currentRoute, follow, press, startApp } from '@/scripts/jest/openApp';

const app = startApp();

/**
 * Reads the store anew at each call, so it can be compared before and after the intro ends.
 */
const hasSeenIntro = () => app.useAuthStore.getState().hasSeenIntro;

test('the last slide leads to the marketplace', async () => {
  await app.open();
  press('GET STARTED');
  press('NEXT');
  expect(hasSeenIntro()).toBe(false);
  press('START BROWSING');
  await waitFor(() => expect(currentRoute()).toBe('Home'));
});

test('the button follows a swipe once it has come to rest', async () => {
  await app.open();
  const pager = screen.getByLabelText('Introduction');
  const size = { width: 750, height: 1334 };
  // Builds a scroll event for pages 750 wide: `at(0)` is the first slide and `at(750)` the second.
  const at = (x: number) => ({
    nativeEvent: { contentOffset: { x, y: 0 }, contentSize: size, layoutMeasurement: size },
  });
  fireEvent(pager, 'scrollBeginDrag', at(0));
  fireEvent.scroll(pager, at(750));
  // Gives an early change time to show. The label must stay the same until the drag has ended.
  await act(() => new Promise((resolve) => setTimeout(resolve, 200)));
  screen.getByText('GET STARTED');
  fireEvent(pager, 'scrollEndDrag', at(750));
  await screen.findByText('NEXT');
});

test.each([
  ['SKIP', () => press('Skip the introduction'), 'Home'],
  ['Sign In', () => follow('Sign In'), 'Login'],
])('%s ends the intro', async (_, end, route) => {
  await app.open();
  end();
  await waitFor(() => expect(currentRoute()).toBe(route));
  expect(hasSeenIntro()).toBe(true);
});
