import { settings } from '@/core/settings';
import { startMarketplace } from '@/dev-server/marketplace';

/**
 * Starts a marketplace of its own for a test file and points the app to it. The app's modules read their settings
 * when they load, so require those that talk to the marketplace afterwards.
 */
export async function connectToMarketplace(options?: Parameters<typeof startMarketplace>[0]) {
  const marketplace = await startMarketplace(options);
  Object.assign(settings, {
    API_BASE_URL: marketplace.origin,
    WEBSITE_BASE_URL: marketplace.origin,
    AUTH_SERVICE_URL: `${marketplace.origin}/hosted`,
    POSTCODE_LOOKUP_URL: `${marketplace.origin}/postcodes`,
    PAYMENT_CHECKOUT_HOST: new URL(marketplace.origin).host,
  });
  return marketplace;
}
