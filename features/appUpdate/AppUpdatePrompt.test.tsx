/*
 * Runs the update prompt against a local development server and a simulated Android phone with
 * build 56. The tests publish releases on that server, move a fake clock and bring the app to the
 * foreground, then look at what the prompt shows. Server, clock and stored postponement are reset
 * before each test, because they would otherwise carry over. The phone must be mocked before the
 * modules under test are loaded, which is why those come from `require`.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { publishAppVersion } from '@/dev-server/analytics/appVersionRoutes';
import type { DevServer } from '@/dev-server/devServer';
import { installer, mockAndroidPhone } from '@/scripts/jest/androidPhone';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';

/**
 * The prefix `mock` is needed: Jest lifts `jest.mock` above the other code and rejects a factory
 * that refers to outer variables without it.
 */
const mockScripts = { find: jest.fn(), apply: jest.fn() };
jest.mock('@/platform/otaUpdates', () => ({ otaUpdates: mockScripts }));

mockAndroidPhone({ build: 56 });
/**
 * An `import` would be lifted above `mockAndroidPhone` and could load the module without the
 * simulated phone.
 */
const { AppUpdatePrompt }: typeof import('./AppUpdatePrompt') = require('./AppUpdatePrompt');
const offers: typeof import('./appUpdates') = require('./appUpdates');
const { storage }: typeof import('@/platform/storage') = require('@/platform/storage');

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const getOfferPattern = (build: number) => new RegExp(`^Velostra build ${build} is available`);
const scriptOffer = /^Compatible Velostra improvements are available/;

let devServer: DevServer;
let now: number;
let comeToForeground: () => void;
let findUpdate: jest.SpiedFunction<typeof offers.findUpdate>;

beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

beforeEach(async () => {
  devServer.reset();
  installer.mockClear();
  mockScripts.find.mockReset().mockResolvedValue(null);
  mockScripts.apply.mockReset();
  await storage.removeItem('velostra:app-update:later:v1');
  now = Date.parse('2026-03-02T09:00:00Z');
  // Reads the variable on each call, so a test moves the clock by changing `now`.
  jest.spyOn(Date, 'now').mockImplementation(() => now);
  // Spies without replacing anything, so the real check still runs. The recorded calls show
  // whether a check has started, and the recorded promises when it ends.
  findUpdate = jest.spyOn(offers, 'findUpdate');
  AppState.currentState = 'active';
  // Keeps the listener instead of registering it, so that a test can bring the app to the
  // foreground itself. The last listener wins, which matters after a simulated restart.
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    comeToForeground = () => listener('active');
    return { remove() {} } as ReturnType<typeof AppState.addEventListener>;
  });
});
afterEach(() => jest.restoreAllMocks());

const release = (versionCode: number, sha256?: string) =>
  publishAppVersion(devServer.state, { versionCode, versionName: '2.4.1', sha256 });

/** Lets time pass and brings the app to the foreground. Returns whether that started a check. */
async function checkAfter(time: number) {
  const { calls, results } = findUpdate.mock;
  // Take the number now, since `calls` grows as soon as a check starts.
  const before = calls.length;
  now += time;
  await act(async () => {
    comeToForeground();
    // Waits for the latest check inside `act`, so that React applies its result before the test
    // looks at the screen.
    await results.at(-1)?.value;
  });
  return calls.length > before;
}

const press = (name: string) =>
  act(async () => {
    fireEvent.press(screen.getByRole('button', { name }));
  });

test('hides a postponed release for a day, even after a restart', async () => {
  release(57);
  const { unmount } = render(<AppUpdatePrompt />);
  await screen.findByText(getOfferPattern(57));
  await press('Later');
  expect(screen.queryByText(getOfferPattern(57))).toBeNull();

  // Simulate a restart of the app.
  unmount();
  render(<AppUpdatePrompt />);
  await checkAfter(24 * HOUR - 1);
  expect(screen.queryByText(getOfferPattern(57))).toBeNull();
  // The clock stands one millisecond short of a day. The next step of 15 minutes is the wait after
  // a successful check and also takes the postponement past its end, so build 57 may return as
  // well.
  release(58);
  await checkAfter(15 * MINUTE);
  await screen.findByText(getOfferPattern(58));
  release(57);
  await checkAfter(15 * MINUTE);
  await screen.findByText(getOfferPattern(57));
});

test('checks every 15 minutes, or a minute after a failure, and not in the background', async () => {
  render(<AppUpdatePrompt />);
  // The first render starts a check without any change to the foreground.
  expect(findUpdate).toHaveBeenCalledTimes(1);
  expect(await checkAfter(15 * MINUTE - 1)).toBe(false);
  // The next check fails, which shortens the wait after it from 15 minutes to one.
  devServer.faults.set({ failPaths: 'app-version' });
  expect(await checkAfter(1)).toBe(true);
  expect(await checkAfter(MINUTE - 1)).toBe(false);
  expect(await checkAfter(1)).toBe(true);
  AppState.currentState = 'background';
  // An hour is longer than either wait, so only the background state can hold this check back.
  expect(await checkAfter(HOUR)).toBe(false);
});

test('keeps an offer after a failed check, and hides it when no newer release exists', async () => {
  release(57);
  render(<AppUpdatePrompt />);
  await screen.findByText(getOfferPattern(57));
  devServer.faults.set({ offline: true });
  await checkAfter(15 * MINUTE);
  // `getByText` throws if the text is gone, so this line is an assertion in itself.
  screen.getByText(getOfferPattern(57));
  devServer.faults.set();
  // Build 56 is the installed one, so this check succeeds but finds nothing newer. A minute is
  // enough because the check before it failed.
  release(56);
  await checkAfter(MINUTE);
  expect(screen.queryByText(getOfferPattern(57))).toBeNull();
});

test('installs an accepted release, and offers it again after an hour', async () => {
  release(57);
  render(<AppUpdatePrompt />);
  await screen.findByText(getOfferPattern(57));
  let closeInstaller = () => {};
  // The installer stays open until the test resolves this promise, which holds the prompt in its
  // updating state.
  installer.mockReturnValue(
    new Promise<void>((resolve) => {
      closeInstaller = resolve;
    }),
  );
  await press('Update now');
  await screen.findByText('Opening installer…');
  expect(screen.getByRole('button', { name: 'Updating…' })).toBeDisabled();
  expect(screen.queryByText('Later')).toBeNull();
  await act(async () => closeInstaller());
  expect(screen.queryByText(getOfferPattern(57))).toBeNull();
  await checkAfter(HOUR - 1);
  expect(screen.queryByText(getOfferPattern(57))).toBeNull();
  // The last check ran a millisecond before the hour was over, so the next one is due 15 minutes
  // later.
  await checkAfter(15 * MINUTE);
  await screen.findByText(getOfferPattern(57));
});

test('shows why an update failed, and lets the user retry', async () => {
  // The hash has the right length but doesn't match the file, so the release is offered and only
  // its installation fails.
  release(57, 'a'.repeat(64));
  render(<AppUpdatePrompt />);
  await screen.findByText(getOfferPattern(57));
  await press('Update now');
  await screen.findByText('This update is not a newer approved Velostra Android release.');
  expect(screen.getByRole('button', { name: 'Update now' })).toBeEnabled();
  await press('Later');
  expect(screen.queryByText(getOfferPattern(57))).toBeNull();
});

test('offers an OTA update even if the check for a new package failed', async () => {
  devServer.faults.set({ failPaths: 'app-version' });
  mockScripts.find.mockResolvedValue({ id: 'spring' });
  // The first attempt fails and the second succeeds, so the button must work again after an error.
  mockScripts.apply.mockRejectedValueOnce(new Error('')).mockResolvedValueOnce(undefined);
  render(<AppUpdatePrompt />);
  await screen.findByText(scriptOffer);
  await press('Update now');
  await screen.findByText('Could not start the update. Please try again.');
  await press('Update now');
  expect(mockScripts.apply).toHaveBeenCalledTimes(2);
});

test('ignores a damaged record of a postponed offer', async () => {
  // The text lacks its closing brace, so it can't be parsed as JSON. The release must appear as if
  // nothing had been postponed.
  await storage.setItem('velostra:app-update:later:v1', '{"key":"apk:57"');
  release(57);
  render(<AppUpdatePrompt />);
  await screen.findByText(getOfferPattern(57));
});
