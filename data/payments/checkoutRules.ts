import { settings } from '@/core/settings';

const websiteHost = () => new URL(settings.WEBSITE_BASE_URL).host;

/**
 * Whether this is the card provider's own page, over https. On a developer's machine the website has the same host, and
 * speaks http; a release build doesn't start with such settings.
 */
export function isProviderAddress(address: string): boolean {
  if (!URL.canParse(address)) return false;
  const { protocol, host } = new URL(address);
  return host === settings.PAYMENT_CHECKOUT_HOST && (protocol === 'https:' || host === websiteHost());
}

/** Whether a checkout may be opened at this address: only on the website or at the card provider. */
export const isCheckoutAddress = (address: string): boolean =>
  isProviderAddress(address) ||
  (URL.canParse(address) && new URL(address).origin === new URL(settings.WEBSITE_BASE_URL).origin);

/** What a page's address says about the payment. Only its path counts: anybody may add a query. */
export function checkoutOutcome(address: string): 'paid' | 'cancelled' | null {
  const path = URL.canParse(address) ? new URL(address).pathname : '';
  if (path.includes('/checkout/success')) return 'paid';
  return path.includes('/checkout/cancel') ? 'cancelled' : null;
}

/** Whether the card provider has sent the person back to the website, whatever the page there. */
export function isBackOnWebsite(address: string): boolean {
  if (!URL.canParse(address)) return false;
  const bare = (host: string) => host.replace(/^www\./, '');
  const isWebsite = bare(new URL(address).host) === bare(websiteHost());
  return isWebsite && (!isProviderAddress(address) || checkoutOutcome(address) !== null);
}
