/*
 * Compares amounts written by hand in the terms with the price data used elsewhere. A price that
 * is changed in only one of the two places makes a test fail. Three sections are checked; amounts
 * repeated in other sections are not.
 */
import { DEALER_VERIFICATION_FEE, PRICING } from '@/data/pricing';
import { TERMS_SECTIONS } from './termsSections';

/**
 * Turning the section into JSON makes its titles, paragraphs and list items searchable as one
 * string. An unknown title gives `undefined`, on which `toContain` fails, so renaming a checked
 * section breaks the test.
 */
const getText = (title: string) => JSON.stringify(TERMS_SECTIONS.find((section) => section.title === title));

test('the terms contain the prices from PRICING', () => {
  const { listing, marketplace, hpiReport, featuredBoost } = PRICING;
  // The closing quote is the one that ends the item in the JSON. Without it, an expected price of
  // £1 would also be found in a text that says £10.
  const fees = [
    `Basic retail listing: £${listing.basic.price}"`,
    `Standard retail listing, with a vehicle history report: £${listing.standard.price}"`,
    `${featuredBoost.durationDays}-day Featured Boost: £${listing.premium.price}"`,
    `Vehicle history report by itself: £${hpiReport.price}"`,
    `Featured Boost by itself, for ${featuredBoost.durationDays} days: £${featuredBoost.price}"`,
    `Buyer fee for each auction won: £${marketplace.auction.buyerFee}"`,
    `Verification of a dealership: £${DEALER_VERIFICATION_FEE}"`,
  ];
  for (const fee of fees) expect(getText('What it costs')).toContain(fee);
  expect(getText('The seller incentive')).toContain(`£${marketplace.auction.sellerReward} from Velostra`);
  // The words around the number belong to the check: with a duration of 24, the section has to
  // contain `24 hours`.
  expect(getText('How long an auction runs')).toContain(`${marketplace.auction.durationHours} hours`);
});
