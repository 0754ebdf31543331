/*
 * Chooses the app's settings once, at import: fixed local values if there is a dev server URL,
 * otherwise the values from `envSettings`. Nothing is validated here; `findSettingsError` does
 * that separately.
 */
import { getDevServerUrl } from '@/platform/devServerUrl';
import { type AppSettings, envSettings } from './settingsRules';

function localSettings(origin: string): AppSettings {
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
    PUSH_PROJECT_ID: '00000000-0000-4000-8000-000000000000',
    CONTACT_EMAIL: 'hello@velostra.test',
    COMPANY_NAME: 'Velostra Marketplace Ltd',
    COMPANY_NUMBER: '00000000',
    COMPANY_JURISDICTION: 'England & Wales',
    COMPANY_ADDRESS: '12 Tannery Row|Holbeck, Leeds|LS11 0ZZ, United Kingdom',
    COMPANY_MAP_QUERY: '12 Tannery Row, Holbeck, Leeds LS11 0ZZ',
    COMPANY_PHONE: '0113 496 0123',
    COMPANY_PHONE_DIAL: '+441134960123',
    MAP_BASE_URL: 'https://www.google.com',
    PREFERRED_SOURCES_URL: 'https://www.google.com/preferences/source?q=velostra.test',
    FEED_PARTNER_NAME: 'Larkfield',
    FEED_PRODUCT_NAME: 'StockLens',
    FEED_PRIVACY_URL: 'https://partner.example/privacy#velostra',
    FEED_PRIVACY_EMAIL: 'privacy@partner.example',
    FEED_DISCLOSURE_SHA256: 'd'.repeat(64),
    TERMS_SHA256: 'a'.repeat(64),
    WEBSITE_PRIVACY_SHA256: 'b'.repeat(64),
    APP_PRIVACY_SHA256: 'c'.repeat(64),
    FINANCE_PARTNER_NAME: 'Wrenfield Motor Finance',
    WARRANTY_PROVIDER_NAME: 'Ashgrove Cover',
    WARRANTY_BROKER_NAME: 'Thornbury Brokers',
    WARRANTY_PLANS_URL: 'https://ashgrove.example/plans',
    WARRANTY_SENDER: 'velostra-cover',
    FINANCE_SENDER: 'velostra-finance',
    DELETED_EMAIL_DOMAIN: 'deleted.velostra.test',
  };
}

const devServerUrl = getDevServerUrl();
/** Request paths begin with a slash, so the base URLs must not end with one. */
const removeTrailingSlash = (value = '') => (value.startsWith('http') ? value.replace(/\/+$/, '') : value);
const releaseSettings = Object.entries(envSettings).map(([name, value]) => [
  name,
  removeTrailingSlash(value),
]);

/**
 * The cast is needed because `Object.fromEntries` loses the setting names. It also means that the
 * compiler can't notice empty release values.
 */
export const settings = (
  devServerUrl ? localSettings(devServerUrl) : Object.fromEntries(releaseSettings)
) as AppSettings;
