import { settings } from '@/core/settings';
import { checkoutOutcome, isCheckoutAddress } from './checkoutRules';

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
])('a checkout at %s is opened: %s', (address, expected) => {
  expect(isCheckoutAddress(address)).toBe(expected);
});

test.each([
  ['https://www.velostra.example/checkout/success?session=1', 'paid'],
  ['https://www.velostra.example/en/checkout/cancel', 'cancelled'],
  ['https://www.velostra.example/checkout/cancel?next=/checkout/success', 'cancelled'],
  ['https://checkout.example/pay/1?return=https://www.velostra.example/checkout/success', null],
  ['https://checkout.example/pay/1#/checkout/success', null],
  ['', null],
])('the address %s says: %s', (address, expected) => {
  expect(checkoutOutcome(address)).toBe(expected);
});
