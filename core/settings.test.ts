/*
 * Tests the release rules by changing one setting at a time in a set that passes. Also checks that
 * development ignores URLs from the shell and that the example environment file names the same
 * settings as `envSettings`.
 */
import { readFileSync } from 'node:fs';
import { settings } from './settings';
import { type AppSettings, envSettings, findSettingsError } from './settingsRules';

const complete: AppSettings = {
  ...settings,
  API_BASE_URL: 'https://api.velostra.test/',
  WEBSITE_BASE_URL: 'https://www.velostra.test',
  AUTH_SERVICE_URL: 'https://auth.velostra.test',
  POSTCODE_LOOKUP_URL: 'https://postcodes.velostra.test/v1',
  PAYMENT_CHECKOUT_HOST: 'checkout.velostra.test',
};

test('accepts a complete release build', () => {
  expect(findSettingsError(complete)).toBeNull();
});

// The whole message is compared, so each change must cause exactly one error. A single space
// counts as missing, and 'velostra-cover' fails as FINANCE_SENDER because it has 14 characters
// instead of 16.
test.each<[Partial<AppSettings>, string]>([
  [{ API_BASE_URL: undefined }, 'API_BASE_URL is missing'],
  [{ PUSH_PROJECT_ID: 'velostra' }, 'PUSH_PROJECT_ID is malformed'],
  [{ AUTH_PUBLIC_KEY: ' ' }, 'AUTH_PUBLIC_KEY is missing'],
  [{ WEBSITE_BASE_URL: 'http://www.velostra.test' }, 'WEBSITE_BASE_URL is malformed'],
  [{ AUTH_SERVICE_URL: 'auth.velostra.test' }, 'AUTH_SERVICE_URL is malformed'],
  [{ PAYMENT_PUBLISHABLE_KEY: 'sk_live_1' }, 'PAYMENT_PUBLISHABLE_KEY is malformed'],
  [{ PAYMENT_CHECKOUT_HOST: 'checkout.velostra.test/pay' }, 'PAYMENT_CHECKOUT_HOST is malformed'],
  [{ FINANCE_SENDER: 'velostra-cover' }, 'FINANCE_SENDER is malformed'],
  [{ COMPANY_ADDRESS: '1 High Street, Leeds' }, 'COMPANY_ADDRESS is malformed'],
  [{ COMPANY_PHONE_DIAL: '0113 496 0123' }, 'COMPANY_PHONE_DIAL is malformed'],
])('rejects %j', (change, error) => {
  expect(findSettingsError({ ...complete, ...change })).toBe(
    `A release can’t be built with these settings:\n• EXPO_PUBLIC_${error}`,
  );
});

test('uses the dev server in development, even if the shell sets other URLs', () => {
  process.env.EXPO_PUBLIC_API_BASE_URL = 'https://api.velostra.test';
  // `settings` is computed at import, so only a fresh copy of the module can see the variable set
  // above.
  jest.isolateModules(() => {
    expect(require('./settings').settings.API_BASE_URL).toMatch('http://localhost:');
  });
});

test('.env.example lists every setting that a release needs', () => {
  // Matches names at the start of a line only, so a setting that is commented out counts as
  // absent.
  const lines = readFileSync('.env.example', 'utf8').matchAll(/^EXPO_PUBLIC_(\w+)=/gm);
  const names = [...lines]
    .map(([, name]) => name)
    .filter((name) => name !== 'RELEASE' && name !== 'UPDATES_URL');
  expect(names.sort()).toEqual(Object.keys(envSettings).sort());
});
