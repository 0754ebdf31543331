/**
 * Settings of a release build, explained in `.env.example`. Without EXPO_PUBLIC_RELEASE=1, `settings` contains
 * those for the dev server instead. `metro.config.js` loads this file too, so it must run in Node.js.
 */
export const envSettings = {
  API_BASE_URL: process.env.EXPO_PUBLIC_API_BASE_URL,
  WEBSITE_BASE_URL: process.env.EXPO_PUBLIC_WEBSITE_BASE_URL,
  AUTH_SERVICE_URL: process.env.EXPO_PUBLIC_AUTH_SERVICE_URL,
  AUTH_PUBLIC_KEY: process.env.EXPO_PUBLIC_AUTH_PUBLIC_KEY,
  PAYMENT_PUBLISHABLE_KEY: process.env.EXPO_PUBLIC_PAYMENT_PUBLISHABLE_KEY,
  PAYMENT_MERCHANT_ID: process.env.EXPO_PUBLIC_PAYMENT_MERCHANT_ID,
  PAYMENT_CHECKOUT_HOST: process.env.EXPO_PUBLIC_PAYMENT_CHECKOUT_HOST,
  POSTCODE_LOOKUP_URL: process.env.EXPO_PUBLIC_POSTCODE_LOOKUP_URL,
  ANDROID_APPLICATION_ID: process.env.EXPO_PUBLIC_ANDROID_APPLICATION_ID,
  PUSH_PROJECT_ID: process.env.EXPO_PUBLIC_PUSH_PROJECT_ID,
  CONTACT_EMAIL: process.env.EXPO_PUBLIC_CONTACT_EMAIL,
  COMPANY_NAME: process.env.EXPO_PUBLIC_COMPANY_NAME,
  COMPANY_NUMBER: process.env.EXPO_PUBLIC_COMPANY_NUMBER,
  COMPANY_JURISDICTION: process.env.EXPO_PUBLIC_COMPANY_JURISDICTION,
  COMPANY_ADDRESS: process.env.EXPO_PUBLIC_COMPANY_ADDRESS,
  COMPANY_MAP_QUERY: process.env.EXPO_PUBLIC_COMPANY_MAP_QUERY,
  COMPANY_PHONE: process.env.EXPO_PUBLIC_COMPANY_PHONE,
  COMPANY_PHONE_DIAL: process.env.EXPO_PUBLIC_COMPANY_PHONE_DIAL,
  MAP_BASE_URL: process.env.EXPO_PUBLIC_MAP_BASE_URL,
  PREFERRED_SOURCES_URL: process.env.EXPO_PUBLIC_PREFERRED_SOURCES_URL,
  FEED_PARTNER_NAME: process.env.EXPO_PUBLIC_FEED_PARTNER_NAME,
  FEED_PRODUCT_NAME: process.env.EXPO_PUBLIC_FEED_PRODUCT_NAME,
  FEED_PRIVACY_URL: process.env.EXPO_PUBLIC_FEED_PRIVACY_URL,
  FEED_PRIVACY_EMAIL: process.env.EXPO_PUBLIC_FEED_PRIVACY_EMAIL,
  FEED_DISCLOSURE_SHA256: process.env.EXPO_PUBLIC_FEED_DISCLOSURE_SHA256,
  TERMS_SHA256: process.env.EXPO_PUBLIC_TERMS_SHA256,
  WEBSITE_PRIVACY_SHA256: process.env.EXPO_PUBLIC_WEBSITE_PRIVACY_SHA256,
  APP_PRIVACY_SHA256: process.env.EXPO_PUBLIC_APP_PRIVACY_SHA256,
  FINANCE_PARTNER_NAME: process.env.EXPO_PUBLIC_FINANCE_PARTNER_NAME,
  WARRANTY_PROVIDER_NAME: process.env.EXPO_PUBLIC_WARRANTY_PROVIDER_NAME,
  WARRANTY_BROKER_NAME: process.env.EXPO_PUBLIC_WARRANTY_BROKER_NAME,
  WARRANTY_PLANS_URL: process.env.EXPO_PUBLIC_WARRANTY_PLANS_URL,
  WARRANTY_SENDER: process.env.EXPO_PUBLIC_WARRANTY_SENDER,
  FINANCE_SENDER: process.env.EXPO_PUBLIC_FINANCE_SENDER,
  DELETED_EMAIL_DOMAIN: process.env.EXPO_PUBLIC_DELETED_EMAIL_DOMAIN,
};

/**
 * The names come from `envSettings`, so a setting added there must also be added to
 * `localSettings` to compile.
 */
export type AppSettings = Record<keyof typeof envSettings, string>;

const isHttps = (value: string) => /^https:\/\/\S+$/.test(value) && URL.canParse(value);
/**
 * Checks only the grouping of the hex digits, so the all-zero local id passes.
 */
const isUuid = (value: string) => /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i.test(value);
/**
 * A rough check: 'a@b' passes, because no dot is required in the domain.
 */
const isEmail = (value: string) => /^\S+@\S+$/.test(value);
/**
 * A SHA-256 digest has 64 hex digits. Upper-case digits are rejected.
 */
const isDigest = (value: string) => /^[\da-f]{64}$/.test(value);

/** Sender names are sent as an HTTP header. */
const isSender = (length: number) => (value: string) =>
  value.length === length && /^[\x21-\x7e]+$/.test(value);

/**
 * A setting without a rule, such as COMPANY_NAME, only has to be non-blank.
 */
const rules: Partial<Record<keyof AppSettings, (value: string) => boolean>> = {
  API_BASE_URL: isHttps,
  WEBSITE_BASE_URL: isHttps,
  AUTH_SERVICE_URL: isHttps,
  POSTCODE_LOOKUP_URL: isHttps,
  FEED_PRIVACY_URL: isHttps,
  FEED_PRIVACY_EMAIL: isEmail,
  WARRANTY_PLANS_URL: isHttps,
  FEED_DISCLOSURE_SHA256: isDigest,
  TERMS_SHA256: isDigest,
  WEBSITE_PRIVACY_SHA256: isDigest,
  APP_PRIVACY_SHA256: isDigest,
  PUSH_PROJECT_ID: isUuid,
  // Values of EXPO_PUBLIC_ variables end up in the app's bundle, so a secret key ('sk_…') must not
  // pass.
  PAYMENT_PUBLISHABLE_KEY: (value) => value.startsWith('pk_'),
  PAYMENT_CHECKOUT_HOST: (value) => isHttps(`https://${value}`) && !value.includes('/'),
  WARRANTY_SENDER: isSender(14),
  FINANCE_SENDER: isSender(16),
  CONTACT_EMAIL: isEmail,
  // Leading zeros count towards the eight characters, so they must not be dropped.
  COMPANY_NUMBER: (value) => /^[A-Z\d]{8}$/.test(value),
  // Requires exactly three parts separated by '|', each with at least one letter, digit or
  // underscore. '12 Tannery Row|Holbeck, Leeds|LS11 0ZZ, United Kingdom' passes; 'a||b' fails
  // because its middle part is empty.
  COMPANY_ADDRESS: (value) => /^[^|]*\w[^|]*(\|[^|]*\w[^|]*){2}$/.test(value),
  // A plus sign and 8 to 15 digits without spaces: '+441134960123' has 12 and passes.
  COMPANY_PHONE_DIAL: (value) => /^\+\d{8,15}$/.test(value),
  MAP_BASE_URL: isHttps,
  PREFERRED_SOURCES_URL: isHttps,
};

/** Returns a message that lists the missing and malformed settings in `values`, or null. */
export function findSettingsError(values: Partial<AppSettings> = envSettings): string | null {
  // Goes through the names in `envSettings`, not those in `values`, so a setting that is absent
  // from `values` is reported too.
  const names = Object.keys(envSettings) as (keyof AppSettings)[];
  const errors = names.flatMap((name) => {
    const value = values[name];
    // Trimming only serves to detect blank values. The rule gets the untrimmed value, so a URL
    // with a leading space is malformed.
    if (!value?.trim()) return [`EXPO_PUBLIC_${name} is missing`];
    // Without a rule the call gives undefined, which must not count as a failure, hence the
    // comparison with false.
    return rules[name]?.(value) === false ? [`EXPO_PUBLIC_${name} is malformed`] : [];
  });
  // The heading is the first item joined, so every error after it gets its own line and bullet.
  return errors.length ? ['A release can’t be built with these settings:', ...errors].join('\n• ') : null;
}
