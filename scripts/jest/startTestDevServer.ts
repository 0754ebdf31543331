import { settings } from '@/core/settings';
import { startDevServer } from '@/dev-server/devServer';

/** Starts a dev server for a test file, and makes the app use it. */
export async function startTestDevServer(options?: Parameters<typeof startDevServer>[0]) {
  const devServer = await startDevServer(options);
  const signIn = `${devServer.origin}/hosted`;
  Object.assign(globalThis, { signInUrlReplacement: [settings.AUTH_SERVICE_URL, signIn] });
  Object.assign(settings, {
    API_BASE_URL: devServer.origin,
    WEBSITE_BASE_URL: devServer.origin,
    AUTH_SERVICE_URL: signIn,
    POSTCODE_LOOKUP_URL: `${devServer.origin}/postcodes`,
    PAYMENT_CHECKOUT_HOST: new URL(devServer.origin).host,
  });
  return devServer;
}
