import { getBundleOrigin } from 'expo/internal/bundle-origin';
import { getDevServerUrl } from './devServerUrl';

jest.mock('expo/internal/bundle-origin');

test.each([
  ['http://192.168.1.5:8081', 'http://192.168.1.5:4100'],
  [null, 'http://localhost:4100'],
])('if the app was loaded from %s, the dev server is at %s', (origin, url) => {
  jest.mocked(getBundleOrigin).mockReturnValue(origin);
  expect(getDevServerUrl()).toBe(url);
});
