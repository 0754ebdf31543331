/*
 * Checks the column breakpoints, the prices and button labels of the plans, and that the amounts
 * in the app's texts agree with `PRICING`.
 */
import { PRICING } from '@/data/pricing';
import { GUIDE_CONTENT } from '@/features/content/pages/guide/guideContent';
import {
  ADD_ONS,
  formatShortPrice,
  PRICING_FAQ,
  PRICING_PLANS,
  planButtonLabel,
  planColumns,
} from './pricingPlans';

// The rows sit on both sides of each limit: widths of 1280 and 768 and a font scale of 1.2 still
// count as the roomier case. At 1.21 even a window of 1600 gets one column.
test.each([
  [1280, 1, 4],
  [1279, 1, 2],
  [768, 1.2, 2],
  [767, 1, 1],
  [1600, 1.21, 1],
])('a window %i wide with font scale %d has %i columns', (width, fontScale, columns) => {
  expect(planColumns(width, fontScale)).toBe(columns);
});

test('each plan shows its price and the label of its button', () => {
  expect(PRICING_PLANS.map((plan) => [plan.price, plan.period, planButtonLabel(plan)])).toEqual([
    ['Free', '', 'Start Free Auction'],
    ['£1', 'one-off', 'Choose Basic'],
    ['£10', 'one-off', 'Choose Standard'],
    ['£25', 'one-off', 'Choose Premium'],
  ]);
});

/**
 * Serialising finds amounts at any depth of the nested content. `match` returns null if there are
 * none, hence the empty array.
 */
const pricesIn = (texts: unknown) => JSON.stringify(texts).match(/£\d+(\.\d+)?/g) ?? [];

test('the texts contain all amounts in PRICING, and no others', () => {
  const { auction, marketplace } = GUIDE_CONTENT;
  const { SELLER_STEPS, DEALER_STEPS, TRUST_STRIP } = marketplace;
  const { listing, hpiReport, featuredBoost } = PRICING;
  const { sellerListingFee, buyerFee, sellerReward } = PRICING.marketplace.auction;
  const packages = Object.values(listing).map(({ price }) => price);
  const real = [sellerListingFee, buyerFee, sellerReward, hpiReport.price, featuredBoost.price, ...packages];
  const named = pricesIn([
    auction,
    SELLER_STEPS,
    DEALER_STEPS,
    TRUST_STRIP,
    PRICING_PLANS,
    ADD_ONS,
    PRICING_FAQ,
  ]);
  // Sets ignore order and repeats, so an amount may occur in many texts, but one that is missing
  // or unknown fails the test.
  expect(new Set(named)).toEqual(new Set(real.map(formatShortPrice)));
});
