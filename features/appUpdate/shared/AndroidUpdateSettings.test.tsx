import { fireEvent, render, screen } from '@testing-library/react-native';
import { publishAppVersion } from '@/dev-server/analytics/appVersionRoutes';
import type { DevServer } from '@/dev-server/devServer';
import { installer, mockAndroidPhone } from '@/scripts/jest/androidPhone';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';

mockAndroidPhone({ build: 56 });
const { settings }: typeof import('@/core/settings') = require('@/core/settings');
const {
  AndroidUpdateSettings,
}: typeof import('./AndroidUpdateSettings') = require('./AndroidUpdateSettings');

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const update = { name: 'Download and install update' };

test('finds a newer release and installs it', async () => {
  render(<AndroidUpdateSettings />);
  screen.getByText('Installed Velostra build 56. Check for a newer signed release.');
  press('Check for updates');
  expect(screen.getByText('Checking…')).toBeDisabled();
  await screen.findByText("You're up to date (build 56).");
  expect(screen.queryByRole('button', update)).toBeNull();

  publishAppVersion(devServer.state, { versionCode: 57, versionName: '2.4.1' });
  press('Check for updates');
  await screen.findByText('Build 57 is available.');
  screen.getByText('Update to 57');
  press('Download and install update');
  screen.getByText('Downloading signed APK… 0%');
  await screen.findByText('Android installer opened. Confirm Install to finish updating.');
  expect(installer).toHaveBeenCalledTimes(1);

  publishAppVersion(devServer.state, { versionCode: 58, versionName: '2.4.2' });
  press('Download and install update');
  await screen.findByText('The download did not finish. Please try again.');
  expect(screen.getByRole('button', update)).toBeEnabled();
});

test('shows nothing in a build with another application id', () => {
  settings.ANDROID_APPLICATION_ID = 'uk.velostra.store';
  render(<AndroidUpdateSettings />);
  expect(screen.toJSON()).toBeNull();
});
