/*
 * Checks the offer rules with tables of inputs and expected results: price limits, input clean-up,
 * reasons for taking no offers, button labels and notices. The notice tests build their offers
 * with `parseOffer` from a few fields, so fields left out get the same defaults as in a server
 * response. They match the wording shown to users, so a changed text in `offerRules` can fail
 * them.
 */
import type { CarListing } from '@/data/listings/carListing';
import { type OfferStatus, parseOffer } from './offer';
import {
  clampOffer,
  getNoOfferReason,
  getOfferRange,
  offerButtonLabel,
  offerNotice,
  suggestedOffer,
  toOfferDigits,
} from './offerRules';

// The columns are asking price, minimum, maximum and suggestion. For 995, the minimum of 696.5 is
// rounded down to 696, but the suggestion of 895.5 up to 896. The row with 700 catches
// floating-point errors: `700 * 0.7` is slightly less than 490 and would be rounded down to 489.
test.each([
  [995, 696, 995, 896],
  [700, 490, 700, 630],
  [10_000, 7000, 10_000, 9000],
  [14_999.99, 10_499, 14_999, 13_500],
])(
  'for an asking price of £%d, offers range from £%d to £%d, and £%d is suggested',
  (price, min, max, suggested) => {
    expect(getOfferRange(price)).toEqual({ min, max });
    expect(suggestedOffer(price)).toBe(suggested);
    // Amounts below the range rise to `min`, the suggestion stays as it is, and `max + 1` falls to
    // `max`.
    const clamped = [0, min - 1, suggested, max + 1].map((amount) => clampOffer(amount, { min, max }));
    expect(clamped).toEqual([min, min, suggested, max]);
  },
);

test.each([
  ['8500', '8500'],
  ['£8,500', '8500'],
  ['8 500.00', '8500'],
  ['8500.5', '8500'],
  ['abc', ''],
])('reduces the input "%s" to "%s"', (input, expected) => expect(toOfferDigits(input)).toBe(expected));

// The changes are applied to a classified listing priced at 995. The first row has no status,
// which counts as active.
test.each<[Partial<CarListing>, string | null]>([
  [{}, null],
  [{ status: 'ACTIVE' }, null],
  [{ status: 'SOLD' }, 'SOLD'],
  [{ status: 'OFFER_ACCEPTED' }, 'SALE PENDING'],
  [{ status: 'DRAFT' }, 'PREVIEW ONLY (DRAFT)'],
  [{ status: 'PENDING_REVIEW' }, 'UNDER ADMIN REVIEW'],
  [{ status: 'REJECTED' }, 'REJECTED — NOT LISTED'],
  [{ status: 'WITHDRAWN' }, 'WITHDRAWN'],
  [{ listingType: 'AUCTION' }, 'SOLD BY AUCTION'],
  [{ price: null }, 'PRICE UNAVAILABLE'],
  [{ price: 0 }, 'PRICE UNAVAILABLE'],
])('the reason why a vehicle with %j takes no offers is: %s', (changes, reason) => {
  expect(getNoOfferReason({ listingType: 'CLASSIFIED', price: 995, ...changes })).toBe(reason);
});

test.each<[OfferStatus | null, string, RegExp | null]>([
  [null, 'MAKE A PRIVATE OFFER', null],
  ['PENDING', 'EDIT MY OFFER', /^Your offer of £8,000 is awaiting/],
  ['COUNTERED', 'MANAGE COUNTER', /countered your offer/],
  ['ACCEPTED', 'MAKE A PRIVATE OFFER', /£8,000 was accepted/],
  ['REJECTED', 'MAKE A PRIVATE OFFER', /£8,000 was declined/],
  ['WITHDRAWN', 'MAKE A PRIVATE OFFER', /£8,000 was withdrawn/],
  ['CANCELLED', 'MAKE A PRIVATE OFFER', null],
])('for an offer with the status %s, the button says "%s"', (status, label, text) => {
  expect(offerButtonLabel(status)).toBe(label);
  // Without an offer, `status &&` gives null, so that row ends in the same null check as a
  // cancelled offer.
  const notice = status && offerNotice(parseOffer({ id: 'o', amount: 8000, status }));
  if (text) expect(notice?.text).toMatch(text);
  else expect(notice).toBeNull();
});

test.each([
  ['ACCEPTED', 'BUYER', /£9,000 was accepted/],
  ['COUNTERED', 'BUYER', /^Your offer of £9,000 is awaiting/],
  ['COUNTERED', 'SELLER', /^The seller countered/],
  ['REJECTED', 'BUYER', /^Your offer of £9,000 was declined/],
  ['REJECTED', 'SELLER', /^This offer was declined/],
])(
  'after counters, the notice is about the latest price: %s, last countered by the %s',
  (status, lastCounteredBy, text) => {
    // The offer and the two counters have different amounts, so £9,000 in a text proves that the
    // buyer's counter was chosen.
    const counters = { sellerCounterAmount: 9500, buyerCounterAmount: 9000, lastCounteredBy };
    expect(offerNotice(parseOffer({ id: 'o', amount: 8000, status, ...counters }))?.text).toMatch(text);
  },
);

test.each([
  ['PENDING', undefined],
  ['REJECTED', 'Your offer of £8,000 was declined.'],
] as const)(
  'once the vehicle is sold, the notice of an offer that is %s doesn’t suggest a new one',
  (status, text) => {
    // Here `undefined` means that there is no notice at all. `toBe` compares the whole text, so an
    // added invitation to make a new offer would fail the test.
    expect(offerNotice(parseOffer({ id: 'o', amount: 8000, status }), false)?.text).toBe(text);
  },
);

test('says that the purchase is completed once the vehicle is sold', () => {
  // The listing needs an id: without one, `parseOffer` sets `listing` to null and the SOLD status
  // is lost.
  const offer = parseOffer({
    id: 'o',
    amount: 8000,
    status: 'ACCEPTED',
    listing: { id: 'rio', status: 'SOLD' },
  });
  expect(offerNotice(offer, false)?.text).toBe('Purchase completed.');
});
