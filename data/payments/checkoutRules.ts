import { settings } from '@/core/settings';

const websiteHost = () => new URL(settings.WEBSITE_BASE_URL).host;

/**
 * Whether this is the card provider's own page, over https. On a developer's machine the website has the same host, and
 * speaks http; a release build doesn't start with such settings.
 */
export function isPaymentProviderUrl(url: string): boolean {
  if (!URL.canParse(url)) return false;
  const { protocol, host } = new URL(url);
  return host === settings.PAYMENT_CHECKOUT_HOST && (protocol === 'https:' || host === websiteHost());
}

/** Whether a checkout may be opened at this address: only on the website or at the card provider. */
export const isCheckoutUrl = (url: string): boolean =>
  isPaymentProviderUrl(url) ||
  (URL.canParse(url) && new URL(url).origin === new URL(settings.WEBSITE_BASE_URL).origin);

/** What a page's address says about the payment. Only its path counts: anybody may add a query. */
export function getCheckoutOutcome(url: string): 'paid' | 'cancelled' | null {
  const path = URL.canParse(url) ? new URL(url).pathname : '';
  if (path.includes('/checkout/success')) return 'paid';
  return path.includes('/checkout/cancel') ? 'cancelled' : null;
}

/** Whether the card provider has sent the person back to the website, whatever the page there. */
export function isBackOnWebsite(url: string): boolean {
  if (!URL.canParse(url)) return false;
  const withoutWww = (host: string) => host.replace(/^www\./, '');
  const isWebsite = withoutWww(new URL(url).host) === withoutWww(websiteHost());
  return isWebsite && (!isPaymentProviderUrl(url) || getCheckoutOutcome(url) !== null);
}
