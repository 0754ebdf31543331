import { settings } from '@/core/settings';

/**
 * Whether a checkout may be opened at this address: only on the website or on the card provider's host over https.
 * The website of a developer's machine speaks http; a release build doesn't start with such a setting.
 */
export function isCheckoutAddress(address: string): boolean {
  if (!URL.canParse(address)) return false;
  const { origin, protocol, host } = new URL(address);
  if (origin === new URL(settings.WEBSITE_BASE_URL).origin) return true;
  return protocol === 'https:' && host === settings.PAYMENT_CHECKOUT_HOST;
}

/** What a page's address says about the payment. Only its path counts: anybody may add a query. */
export function checkoutOutcome(address: string): 'paid' | 'cancelled' | null {
  const path = URL.canParse(address) ? new URL(address).pathname : '';
  if (path.includes('/checkout/success')) return 'paid';
  return path.includes('/checkout/cancel') ? 'cancelled' : null;
}
