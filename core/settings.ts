import { isRelease } from '@/platform/build';
import { localMarketplace } from '@/platform/localMarketplace';

/**
 * Everything that differs from build to build. A release build is made with EXPO_PUBLIC_RELEASE=1 and names every
 * setting; any other build talks to the marketplace on the developer's machine.
 */
const given = {
  API_BASE_URL: process.env.EXPO_PUBLIC_API_BASE_URL,
  WEBSITE_BASE_URL: process.env.EXPO_PUBLIC_WEBSITE_BASE_URL,
  AUTH_SERVICE_URL: process.env.EXPO_PUBLIC_AUTH_SERVICE_URL,
  AUTH_PUBLIC_KEY: process.env.EXPO_PUBLIC_AUTH_PUBLIC_KEY,
  PAYMENT_PUBLISHABLE_KEY: process.env.EXPO_PUBLIC_PAYMENT_PUBLISHABLE_KEY,
  PAYMENT_MERCHANT_ID: process.env.EXPO_PUBLIC_PAYMENT_MERCHANT_ID,
  PAYMENT_CHECKOUT_HOST: process.env.EXPO_PUBLIC_PAYMENT_CHECKOUT_HOST,
  POSTCODE_LOOKUP_URL: process.env.EXPO_PUBLIC_POSTCODE_LOOKUP_URL,
  ANDROID_APPLICATION_ID: process.env.EXPO_PUBLIC_ANDROID_APPLICATION_ID,
  CONTACT_EMAIL: process.env.EXPO_PUBLIC_CONTACT_EMAIL,
  /** The firm to which listings may be passed on, and its product that shows them. */
  FEED_PARTNER_NAME: process.env.EXPO_PUBLIC_FEED_PARTNER_NAME,
  FEED_PRODUCT_NAME: process.env.EXPO_PUBLIC_FEED_PRODUCT_NAME,
  /** The firm's privacy notice, and the digest by which the server knows what sellers are told about it. */
  FEED_PRIVACY_URL: process.env.EXPO_PUBLIC_FEED_PRIVACY_URL,
  FEED_DISCLOSURE_SHA256: process.env.EXPO_PUBLIC_FEED_DISCLOSURE_SHA256,
  /** Digests of the account terms and of the website's and the app's privacy notices that go with it. */
  TERMS_SHA256: process.env.EXPO_PUBLIC_TERMS_SHA256,
  WEBSITE_PRIVACY_SHA256: process.env.EXPO_PUBLIC_WEBSITE_PRIVACY_SHA256,
  APP_PRIVACY_SHA256: process.env.EXPO_PUBLIC_APP_PRIVACY_SHA256,
  /** The firm that takes applications for finance. */
  FINANCE_PARTNER_NAME: process.env.EXPO_PUBLIC_FINANCE_PARTNER_NAME,
};

export type Settings = Record<keyof typeof given, string>;

function localSettings(origin: string): Settings {
  return {
    API_BASE_URL: origin,
    WEBSITE_BASE_URL: origin,
    AUTH_SERVICE_URL: `${origin}/hosted`,
    AUTH_PUBLIC_KEY: 'local-public-key',
    PAYMENT_PUBLISHABLE_KEY: 'pk_test_local',
    PAYMENT_MERCHANT_ID: 'merchant.uk.velostra',
    PAYMENT_CHECKOUT_HOST: new URL(origin).host,
    POSTCODE_LOOKUP_URL: `${origin}/postcodes`,
    ANDROID_APPLICATION_ID: 'uk.velostra.app',
    CONTACT_EMAIL: 'hello@velostra.test',
    FEED_PARTNER_NAME: 'Larkfield',
    FEED_PRODUCT_NAME: 'StockLens',
    FEED_PRIVACY_URL: 'https://partner.example/privacy#velostra',
    FEED_DISCLOSURE_SHA256: 'd'.repeat(64),
    TERMS_SHA256: 'a'.repeat(64),
    WEBSITE_PRIVACY_SHA256: 'b'.repeat(64),
    APP_PRIVACY_SHA256: 'c'.repeat(64),
    FINANCE_PARTNER_NAME: 'Wrenfield Motor Finance',
  };
}

const isHttps = (value: string) => /^https:\/\/\S+$/.test(value) && URL.canParse(value);
const isDigest = (value: string) => /^[\da-f]{64}$/.test(value);

const rules: Partial<Record<keyof Settings, (value: string) => boolean>> = {
  API_BASE_URL: isHttps,
  WEBSITE_BASE_URL: isHttps,
  AUTH_SERVICE_URL: isHttps,
  POSTCODE_LOOKUP_URL: isHttps,
  FEED_PRIVACY_URL: isHttps,
  FEED_DISCLOSURE_SHA256: isDigest,
  TERMS_SHA256: isDigest,
  WEBSITE_PRIVACY_SHA256: isDigest,
  APP_PRIVACY_SHA256: isDigest,
  PAYMENT_PUBLISHABLE_KEY: (value) => value.startsWith('pk_'),
  PAYMENT_CHECKOUT_HOST: (value) => isHttps(`https://${value}`) && !value.includes('/'),
  CONTACT_EMAIL: (value) => /^\S+@\S+$/.test(value),
};

/** Says which settings a release build lacks or has in a wrong form; null when all is well. */
export function findSettingsFault(values: Partial<Settings>): string | null {
  const names = Object.keys(given) as (keyof Settings)[];
  const faults = names.flatMap((name) => {
    const value = values[name];
    if (!value?.trim()) return [`EXPO_PUBLIC_${name} is missing`];
    return rules[name]?.(value) === false ? [`EXPO_PUBLIC_${name} is malformed`] : [];
  });
  return faults.length ? ['This build can’t start:', ...faults].join('\n• ') : null;
}

export const settingsFault = isRelease ? findSettingsFault(given) : null;

const local = localMarketplace();
/** Paths are put right behind an address, so it ends without a slash. */
const tidy = (value: string) => (value.startsWith('http') ? value.replace(/\/+$/, '') : value);
const chosen = Object.entries(given).flatMap(([name, value]) => (value ? [[name, tidy(value)]] : []));

/** Complete, since a release build with a fault in its settings goes no further than to show it. */
export const settings = { ...(local && localSettings(local)), ...Object.fromEntries(chosen) } as Settings;
