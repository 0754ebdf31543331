import { settings } from '@/core/settings';
import { startMarketplace } from '@/dev-server/marketplace';

/** Starts a marketplace of its own for a test file and points the app to it. */
export async function connectToMarketplace(options?: Parameters<typeof startMarketplace>[0]) {
  const marketplace = await startMarketplace(options);
  const signIn = `${marketplace.origin}/hosted`;
  Object.assign(globalThis, { movedSignIn: [settings.AUTH_SERVICE_URL, signIn] });
  Object.assign(settings, {
    API_BASE_URL: marketplace.origin,
    WEBSITE_BASE_URL: marketplace.origin,
    AUTH_SERVICE_URL: signIn,
    POSTCODE_LOOKUP_URL: `${marketplace.origin}/postcodes`,
    PAYMENT_CHECKOUT_HOST: new URL(marketplace.origin).host,
  });
  return marketplace;
}
