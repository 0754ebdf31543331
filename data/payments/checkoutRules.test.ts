/*
 * Tests how checkout addresses are sorted into the card provider’s pages, the website’s pages and
 * the results of a payment. The expected values depend on two hosts in the shared settings, which
 * are overwritten for the whole file and once more for the case where both are the same.
 */
import { settings } from '@/core/settings';
import { getCheckoutOutcome, isBackOnWebsite, isCheckoutUrl, isPaymentProviderUrl } from './checkoutRules';

// The rules read the settings on each call, so changing the object after the import is enough.
Object.assign(settings, {
  WEBSITE_BASE_URL: 'https://www.velostra.example',
  PAYMENT_CHECKOUT_HOST: 'checkout.example',
});

test.each([
  ['https://checkout.example/pay/1#key', true],
  ['https://www.velostra.example/services/jobs/1?paid=1', true],
  ['http://checkout.example/pay/1', false],
  ['http://www.velostra.example/pay/1', false],
  ['https://checkout.example.org/pay/1', false],
  ['https://checkout.example@other.example/pay/1', false],
  ['javascript:alert(1)//checkout.example', false],
  ['/pay/1', false],
])('may open %s as a checkout: %s', (url, expected) => {
  expect(isCheckoutUrl(url)).toBe(expected);
});

// Only the path counts: a success address inside the query or the fragment doesn’t make a payment.
test.each([
  ['https://www.velostra.example/checkout/success?session=1', 'paid'],
  ['https://www.velostra.example/en/checkout/cancel', 'cancelled'],
  ['https://www.velostra.example/checkout/cancel?next=/checkout/success', 'cancelled'],
  ['https://checkout.example/pay/1?return=https://www.velostra.example/checkout/success', null],
  ['https://checkout.example/pay/1#/checkout/success', null],
  ['', null],
])('the outcome of the URL %s is %s', (url, expected) => {
  expect(getCheckoutOutcome(url)).toBe(expected);
});

test.each([
  ['https://checkout.example/pay/1', true, false],
  ['https://checkout.example/checkout/success', true, false],
  ['https://sub.checkout.example/pay/1', false, false],
  ['http://checkout.example/pay/1', false, false],
  ['https://www.velostra.example/services/warranty', false, true],
  ['https://velostra.example/', false, true],
  ['https://velostra.example.org/', false, false],
  ['velostra.example', false, false],
])('%s belongs to the card provider: %s, to the website: %s', (url, isProvider, isBack) => {
  expect([isPaymentProviderUrl(url), isBackOnWebsite(url)]).toEqual([isProvider, isBack]);
});

test('the path tells provider and website apart if they share a host', () => {
  const before = { ...settings };
  // A host includes its port. HTTP passes for the provider here because the website has the same
  // host.
  Object.assign(settings, { WEBSITE_BASE_URL: 'http://localhost:1', PAYMENT_CHECKOUT_HOST: 'localhost:1' });
  const pages = ['/checkout-pages/pay/1', '/checkout/success', '/checkout/cancel'];
  expect(pages.map((path) => isPaymentProviderUrl(`http://localhost:1${path}`))).toEqual([true, true, true]);
  expect(pages.map((path) => isBackOnWebsite(`http://localhost:1${path}`))).toEqual([false, true, true]);
  // Puts the separate hosts back for whatever runs next.
  Object.assign(settings, before);
});
