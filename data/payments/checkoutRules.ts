import { settings } from '@/core/settings';

const websiteHost = () => new URL(settings.WEBSITE_BASE_URL).host;

/**
 * Whether this is a page of the card provider. HTTP is only allowed if the website has the same host, as it does on the
 * dev server.
 */
export function isPaymentProviderUrl(url: string): boolean {
  if (!URL.canParse(url)) return false;
  const { protocol, host } = new URL(url);
  return host === settings.PAYMENT_CHECKOUT_HOST && (protocol === 'https:' || host === websiteHost());
}

export const isCheckoutUrl = (url: string): boolean =>
  isPaymentProviderUrl(url) ||
  (URL.canParse(url) && new URL(url).origin === new URL(settings.WEBSITE_BASE_URL).origin);

/** Only reads the path, since the query may contain the URL of another result page. */
export function getCheckoutOutcome(url: string): 'paid' | 'cancelled' | null {
  const path = URL.canParse(url) ? new URL(url).pathname : '';
  if (path.includes('/checkout/success')) return 'paid';
  return path.includes('/checkout/cancel') ? 'cancelled' : null;
}

/**
 * Whether this is a page of the website. The card provider redirects there when the checkout ends. If both have the
 * same host, as on the dev server, only the result pages count.
 */
export function isBackOnWebsite(url: string): boolean {
  if (!URL.canParse(url)) return false;
  const withoutWww = (host: string) => host.replace(/^www\./, '');
  const isWebsite = withoutWww(new URL(url).host) === withoutWww(websiteHost());
  return isWebsite && (!isPaymentProviderUrl(url) || getCheckoutOutcome(url) !== null);
}
