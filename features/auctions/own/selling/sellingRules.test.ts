/*
 * Tests the rules behind the seller's auction pages: the steps and outcome of a sale, badges,
 * prices, tabs, start blockers, requested sheets, Retail notices and tags. Nearly all cases start
 * from `ended`, which builds an unsold auction and lets each test override fields of the auction
 * or its listing. Times are counted in hours from one fixed noon and passed in where a rule needs
 * the current time, so those results don't depend on the day of the run.
 */
import type { Auction, Bid } from '@/data/auctions/auctionsApi';
import { getStartBlocker } from '@/data/auctions/auctionTexts';
import type { ListingStatus } from '@/data/listings/apiListing';
import type { SubmissionResult } from '@/data/listings/submitListing';
import { getAlsoRetailNotice, toBadgeTier } from './alsoRetail';
import { addTag } from './digestTags';
import { getRequestedSheet } from './requestedSheet';
import {
  filterAuctionsByTab,
  getAuctionOutcome,
  getDisplayPrice,
  getNextSaleStep,
  hasSale,
  sellingBadge,
} from './sellingRules';

/**
 * Fixtures are placed relative to this moment: `hoursLater(-24)` gives noon on 28 February 2027,
 * for example.
 */
const noon = Date.parse('2027-03-01T12:00:00Z');
const hoursLater = (hours: number) => new Date(noon + hours * 3_600_000).toISOString();

/** An auction that ended at noon, with one bid below its reserve. */
const ended = (fields: Partial<Auction> = {}, listing: Partial<Auction['listing']> = {}): Auction => ({
  id: 'auction',
  listingId: 'car',
  status: 'ENDED',
  startTime: hoursLater(-24),
  endTime: hoursLater(0),
  startingBid: 7000,
  reservePrice: '9000',
  minIncrement: 100,
  ...fields,
  listing: {
    id: 'car',
    status: 'DRAFT',
    type: 'AUCTION',
    bids: [{ id: 'top', amount: '8500', bidderId: 'dealer', timestamp: hoursLater(-1) }],
    ...listing,
  },
});
/**
 * The id matches the only bid in `ended`, and the offer is made at noon, so its 72 hours end at
 * `hoursLater(72)`.
 */
const offered = { provisionalOfferBidId: 'top', provisionalOfferedAt: hoursLater(0) };
const sold = { winnerId: 'dealer', winner: { id: 'dealer', firstName: 'Priya', lastName: 'Nair' } };
/**
 * `paid`, `funded` and `approved` each build on the previous fixture, following a sale from the
 * winner to the released bonus. A change to an early one affects all later ones.
 */
const paid = { ...sold, buyerFeePaid: true };
const funded = { ...paid, sellerFundsConfirmedAt: hoursLater(9) };
const approved = { ...funded, handoverSubmittedAt: hoursLater(10), sellerBonusReleased: true };

// The second column holds the name of an action if the seller has something to do, and otherwise
// the text shown. A rejected proof leads back to `uploadProof`, and a confirmed manual payout
// outranks an earlier payout error.
test.each<[Partial<Auction>, string]>([
  [sold, 'Waiting for the winning buyer’s £125 platform fee. No handover upload is needed yet.'],
  [paid, 'confirmFunds'],
  [funded, 'uploadProof'],
  [{ ...funded, handoverRejectedAt: hoursLater(12) }, 'uploadProof'],
  [{ ...funded, handoverSubmittedAt: hoursLater(10) }, 'Awaiting admin approval'],
  [approved, 'Handover approved — £100 bonus processing'],
  [{ ...approved, stripePayoutError: 'No account.' }, 'Payout failed — No account.'],
  [
    { ...approved, stripePayoutError: 'No account.', manualPayoutConfirmedAt: hoursLater(90) },
    '£100 bonus paid',
  ],
])('the next step of a sale with %j: %s', (fields, text) => {
  // Permissions are granted and already checked here, so only the sale's own fields decide the
  // step.
  const step = getNextSaleStep(ended(fields), { isChecking: false, mayManageInventory: true });
  expect(step.action ?? step.text).toBe(text);
});

// While permissions are being checked, that message replaces the refusal, so staff aren't told too
// early that they can't act. An approved sale needs no action from them, so its text stays the
// same.
test('staff without permission can see the progress of a sale, but can’t act', () => {
  const step = (fields: Partial<Auction>, isChecking = false) =>
    getNextSaleStep(ended(fields), { isChecking, mayManageInventory: false });
  expect(step(funded)).toMatchObject({ text: expect.stringMatching(/cannot submit handover proof/) });
  expect(step(funded, true)).toMatchObject({ text: 'Checking dealership permissions' });
  expect(step(approved)).toMatchObject({ text: expect.stringMatching(/bonus processing/) });
});

const noWinner = { title: 'No Winner', subtitle: 'Reserve price not met or no bids placed' };

// The number is the hours since noon. At 71 an offer is still undecided, and at exactly 72 it has
// expired. A winner outranks the offer, so the accepted auction is still awaiting its fee at 99.
// With a reserve of 8500 and a top bid of 8500, the reserve was met, so the usual subtitle about
// an unmet reserve must be absent.
test.each<[string, Auction, number, object]>([
  ['refused', ended({ ...paid, buyerRefusedAt: hoursLater(5) }), 6, { next: 'refused' }],
  ['paid', ended(paid), 6, { next: 'talk', subtitle: 'Winner: Priya Nair' }],
  ['unpaid', ended({ winnerId: 'x' }), 6, { next: 'feeDue', subtitle: 'Winner: Anonymous Bidder' }],
  [
    'accepted after its end',
    ended({ ...sold, ...offered }),
    99,
    { title: 'Winner determined', next: 'feeDue' },
  ],
  ['undecided', ended(offered), 71, { next: 'decide', subtitle: expect.stringContaining('£8,500') }],
  ['undecided, without bid ids', ended(offered, { bids: [{ amount: 8500 } as Bid] }), 71, { next: 'decide' }],
  ['expired', ended(offered), 72, { title: 'Provisional Offer Expired', isExpired: true }],
  [
    'expired according to the server',
    ended({ provisionalExpiredAt: hoursLater(72) }),
    73,
    { isExpired: true },
  ],
  ['declined', ended(), 6, { ...noWinner, next: 'reauction' }],
  ['without bids', ended({}, { bids: [] }), 6, noWinner],
  [
    'unsold after a sale fell through',
    ended({ reservePrice: 8500 }),
    6,
    { title: 'No Winner', subtitle: undefined },
  ],
  [
    'unsold because the fee wasn’t paid',
    ended({ buyerFeeDeadlineAt: hoursLater(72) }),
    73,
    { subtitle: undefined },
  ],
])('the outcome of an auction that is %s', (_state, auction, hours, outcome) => {
  expect(getAuctionOutcome(auction, noon + hours * 3_600_000)).toMatchObject(outcome);
});

// A scheduled auction isn't live, and a cancelled one is listed among the ended. A listing that is
// already sold drops the provisional badge, even though the offer's fields are still set.
test('filters auctions by tab, and marks provisional sales', () => {
  const planned = ended({ status: 'SCHEDULED' });
  const cancelled = ended({ status: 'CANCELLED' });
  const all = [planned, ended(), cancelled];
  expect(filterAuctionsByTab(all, 'ALL')).toEqual(all);
  expect(filterAuctionsByTab(all, 'LIVE')).toEqual([]);
  expect(filterAuctionsByTab(all, 'ENDED')).toEqual([all[1], cancelled]);
  expect(sellingBadge(ended(offered), noon).label).toBe('PROVISIONALLY SOLD');
  expect(sellingBadge(ended(offered, { status: 'SOLD' }), noon).label).toBe('ENDED');
});

// The winning amount of 9800 takes precedence over the bid of 8500. The empty object matches any
// price, so the refused case only checks that `hasSale` is false.
test.each<[string, Auction, boolean, object]>([
  ['sold', ended({ ...sold, winningBidAmount: '9800' }), true, { figure: '£9,800', figureLabel: 'Sold for' }],
  ['refused by its buyer', ended({ ...paid, buyerRefusedAt: hoursLater(5) }), false, {}],
  ['unsold', ended(), false, { figure: '£8,500', figureLabel: 'Current bid' }],
  ['running', ended({ status: 'ACTIVE' }), false, { figureLabel: 'Current bid' }],
  ['planned', ended({ status: 'SCHEDULED' }, { bids: [] }), false, { figureLabel: 'Starting bid' }],
])('the price of a vehicle that is %s', (_state, auction, isSold, price) => {
  expect(hasSale(auction)).toBe(isSold);
  expect(getDisplayPrice(auction)).toMatchObject(price);
});

// The years 2020 and 2099 lie on either side of the fixed noon in 2027, so a review blocks the
// start only once the planned time has passed.
test.each<[ListingStatus, Partial<Auction>, string | null]>([
  ['DRAFT', { status: 'SCHEDULED' }, 'Not submitted: see My Listings'],
  ['REJECTED', { status: 'SCHEDULED' }, 'Not approved: see My Listings'],
  ['PENDING_REVIEW', { status: 'SCHEDULED', startTime: '2020-01-01T12:00:00Z' }, 'Starts once reviewed'],
  ['PENDING_REVIEW', { status: 'SCHEDULED', startTime: '2099-01-01T12:00:00Z' }, null],
  ['ACTIVE', { status: 'SCHEDULED', startTime: '2020-01-01T12:00:00Z' }, null],
  ['DRAFT', { status: 'ENDED' }, null],
])(
  'for a listing with the status %s and an auction with %j, the start blocker is %s',
  (status, auction, blocker) => {
    // Both arguments can set a status: the first belongs to the auction, the second to its
    // listing.
    expect(getStartBlocker(ended(auction, { status }), noon)).toBe(blocker);
  },
);

/**
 * Has the same `listingId` as `ended()` but a different id, so the cases can tell a search by
 * listing from a search by auction.
 */
const live = ended({ id: 'again', status: 'ACTIVE' });

// In the row that focuses on a cancelled auction by id, a live auction of the same vehicle is
// present too, yet no sheet opens: there is no fallback from the id to the listing.
test.each<[Parameters<typeof getRequestedSheet>[0], Auction[], object | null]>([
  [undefined, [live], null],
  [{ openCreate: 'true' as unknown as true }, [], { kind: 'create' }],
  [{ preselectListingId: 'van' }, [], { kind: 'create', listingId: 'van' }],
  [{ focusListingId: 'car' }, [], null],
  [{ focusListingId: 'car' }, [live, ended()], { kind: 'menu', auction: live }],
  [{ focusListingId: 'car' }, [ended()], { kind: 'results' }],
  [{ focusListingId: 'car' }, [ended({ status: 'CANCELLED' })], null],
  [{ focusListingId: 'car' }, [ended({ status: 'CANCELLED' }), ended()], { kind: 'results' }],
  [{ focusAuctionId: 'auction' }, [live, ended()], { kind: 'results' }],
  [{ focusAuctionId: 'again' }, [ended(), live], { kind: 'menu', auction: live }],
  [{ focusAuctionId: 'auction' }, [live, ended({ status: 'CANCELLED' })], null],
  [{ alsoRetailListingId: 'car' }, [ended(), live], { kind: 'retail', auction: live }],
  [{ alsoRetailListingId: 'car' }, [ended()], { kind: 'retail', auction: undefined }],
])('the sheet for the route parameters %j', (params, auctions, expected) => {
  const sheet = getRequestedSheet(params, auctions);
  // `toMatchObject` needs an object to compare with, so `null` is checked separately.
  if (expected) expect(sheet).toMatchObject(expected);
  else expect(sheet).toBeNull();
});

// Title and message are joined so that one pattern can check both. Every state gets the same
// error, but only the pattern for `paymentFailed` expects its text in the notice.
test.each<[SubmissionResult['state'], RegExp]>([
  ['inReview', /^Retail listing submitted for review/],
  ['paymentCancelled', /^Payment cancelled/],
  ['paymentFailed', /^Retail listing saved as draft: The card was declined\. Your auction is unchanged/],
  ['paidNotSubmitted', /^Payment received.*not be charged again/],
  ['paymentPending', /^Payment confirmation pending.*do not pay again/],
  ['unconfirmed', /^Listing not submitted.*try again/],
])('the notice for a retail listing with the submission state %s', (state, pattern) => {
  const { title, message } = getAlsoRetailNotice({ state, error: new Error('The card was declined.') });
  expect(`${title}: ${message}`).toMatch(pattern);
});

test('replaces unknown packages, and ignores invalid tags', () => {
  expect(['PREMIUM', 'GOLD', 'FREE', undefined].map(toBadgeTier)).toEqual([
    'PREMIUM',
    'BASIC',
    'BASIC',
    'BASIC',
  ]);
  // These are the strings "0" to "9", which fill the limit of ten tags, so "eleven" is refused for
  // the count alone.
  const ten = Array.from({ length: 10 }, (_, index) => `${index}`);
  // Spaces are trimmed before the comparison, but case counts, so "one owner" is a new tag beside
  // "One Owner".
  expect(addTag(['One Owner'], ' one owner ')).toEqual(['One Owner', 'one owner']);
  for (const [tags, input] of [
    [['One Owner'], 'One Owner'],
    [['One Owner'], '  '],
    [ten, 'eleven'],
  ] as const) {
    expect(addTag(tags, input)).toEqual(tags);
  }
});
