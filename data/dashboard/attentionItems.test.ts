/*
 * Checks the to-do lists of the dealership and personal dashboards: their order, texts, urgency
 * and deadlines. The builders take `now` as an input, so a fixed time makes the results repeatable
 * without a mocked clock. Small factories create auctions and cancellation requests, and tests
 * override just the fields that matter to them. `emptyChecks` contains no task, while `fullChecks`
 * mixes tasks with entries that have to be filtered out.
 */
import { PROVISIONAL_WINDOW_MS } from '@/data/auctions/auctionDeadlines';
import type { Auction } from '@/data/auctions/auctionsApi';
import type { SaleCancellation } from '@/data/sales/saleCancellation';
import { buildAttentionItems, buildUserAttentionItems } from './attentionItems';

const now = Date.parse('2027-07-02T12:00:00Z');
const auction = (fields: object) =>
  ({ id: 'a1', status: 'ENDED', listing: { year: 2019, make: 'Skoda' }, ...fields }) as Auction;
/**
 * `age` is how many milliseconds before `now` the offer was made. The bid of 8500 is below the
 * reserve of 9000, and its id matches `provisionalOfferBidId`. `vehicle` is spread last into the
 * listing, so it can also replace the listing's status.
 */
const provisionalOffer = (age: number, fields = {}, vehicle: object = { year: 2019, make: 'Skoda' }) =>
  auction({
    provisionalOfferBidId: 'b',
    provisionalOfferedAt: new Date(now - age).toISOString(),
    reservePrice: 9000,
    listing: { status: 'DRAFT', bids: [{ id: 'b', amount: 8500 }], ...vehicle },
    ...fields,
  });
const soldAuction = auction({ winnerId: 'w', buyerFeePaid: true });
/**
 * This deadline is six months before `now`. The fee is still listed, because the builder doesn't
 * compare the two.
 */
const unpaidAuction = auction({ id: 'a2', winnerId: 'me', buyerFeeDeadlineAt: '2027-01-03T14:05:00Z' });

/** Returns requests that the user can respond to, then one that they can't respond to, and one without `viewer`. */
const cancellations = (respondableCount: number) =>
  [...Array(respondableCount).fill({ canRespond: true }), { canRespond: false }, null].map(
    (viewer) => ({ viewer }) as SaleCancellation,
  );

/**
 * `cancellations(0)` still contains two requests, so an empty result also proves that requests
 * without `canRespond` aren't counted.
 */
const emptyChecks = {
  now,
  needsVerification: false,
  cancellations: cancellations(0),
  myAuctions: [],
  wonAuctions: [],
  pendingOffers: 0,
  unreadMessages: 0,
};
const noPermissions = { canManageInventory: false, canViewPurchases: false, canManageOffers: false };
const allPermissions = { canManageInventory: true, canViewPurchases: true, canManageOffers: true };
/**
 * Only the first of the three won auctions needs a payment: the second is paid, and the third was
 * refused.
 */
const fullChecks = {
  ...emptyChecks,
  myAuctions: [soldAuction, provisionalOffer(0)],
  wonAuctions: [
    unpaidAuction,
    { ...unpaidAuction, buyerFeePaid: true },
    { ...unpaidAuction, buyerRefusedAt: 'x' },
  ],
  pendingOffers: 2,
  unreadMessages: 1,
};

test('lists a dealership’s tasks by urgency, without those that the member has no permission for', () => {
  expect(buildAttentionItems({ ...allPermissions, ...fullChecks }).map(({ title }) => title)).toEqual([
    'Decide on the offer for your 2019 Skoda',
    'Pay the £125 buyer fee for the 2019 Skoda',
    '2 buyer offers are waiting for your reply',
    '1 sold auction needs your next step',
    '1 unread message',
  ]);
  expect(buildAttentionItems({ ...noPermissions, ...fullChecks }).map(({ kind }) => kind)).toEqual([
    'messages',
  ]);
  expect(buildAttentionItems({ ...allPermissions, ...emptyChecks })).toEqual([]);
});

test('lists missing verification and cancellation requests first', () => {
  const waiting = { ...fullChecks, needsVerification: true, cancellations: cancellations(2) };
  // These two urgent entries appear without any permission. `toMatchObject` also compares the
  // array's length, so an additional entry would fail the test.
  expect(buildAttentionItems({ ...noPermissions, ...waiting })).toMatchObject([
    { title: 'Your dealership isn’t verified yet', urgent: true },
    { title: '2 requests to cancel a sale are waiting for your reply', urgent: true },
    { title: '1 unread message' },
  ]);
});

test('shows deadlines in UK time, in summer and in winter', () => {
  const [offer, fee] = buildAttentionItems({ ...allPermissions, ...fullChecks });
  expect([offer?.dueBy, fee?.dueBy]).toEqual(
    ['2027-07-05T12:00:00Z', '2027-01-03T14:05:00Z'].map(Date.parse),
  );
  // 12:00 UTC is 13:00 in the UK in July, but in January both clocks agree. The patterns accept
  // the date with or without commas and "at".
  expect(offer?.detail).toMatch(/before Mon,? 5 Jul,? (at )?13:00 UK time, or it expires/);
  expect(fee?.detail).toMatch(/Pay by Sun,? 3 Jan,? (at )?14:05 UK time to keep/);
  expect(fee?.href).toBe('/auctions/live/a2');
});

const buildItemsFor = (...myAuctions: Auction[]) =>
  buildAttentionItems({ ...allPermissions, ...emptyChecks, myAuctions });

test('an offer below the reserve expires after 72 hours', () => {
  // At exactly 72 hours the deadline equals `now`, and the offer is gone. One millisecond earlier,
  // it's still listed.
  expect(buildItemsFor(provisionalOffer(PROVISIONAL_WINDOW_MS))).toEqual([]);
  expect(buildItemsFor(provisionalOffer(PROVISIONAL_WINDOW_MS - 1))).toMatchObject([
    { key: 'provisional-a1', href: '/auctions/live/a1', urgent: true },
  ]);
  expect(
    buildItemsFor(
      provisionalOffer(0, { status: 'ACTIVE' }),
      provisionalOffer(0, { provisionalOfferedAt: '?' }),
    ),
  ).toEqual([]);
  // The seller can't accept the offer while the listing is in review.
  expect(buildItemsFor(provisionalOffer(0, {}, { status: 'PENDING_REVIEW' }))).toEqual([]);
});

// Each object replaces the default vehicle completely, so the Kia has no year in its name.
test.each([
  [{ make: 'Kia', model: 'Niro' }, 'Kia Niro'],
  [{ title: 'Barn find' }, 'Barn find'],
  [{}, 'vehicle'],
])('%j is named %s', (vehicle, name) => {
  expect(buildItemsFor(provisionalOffer(0, {}, vehicle))[0]?.title).toBe(
    `Decide on the offer for your ${name}`,
  );
});

test('lists the tasks on the personal dashboard, with texts for one and for several', () => {
  // One `count` sets all the numbers. `myAuctions` is separate, because sold cars are counted from
  // the auctions themselves.
  const buildUserItems = (count: number, myAuctions: Auction[]) =>
    buildUserAttentionItems({
      now,
      cancellations: cancellations(count),
      myAuctions,
      incomingOffers: count,
      counterOffersAwaitingMe: count,
      pendingDeliveryRequests: count,
      unreadMessages: count,
    });
  expect(buildUserItems(1, [provisionalOffer(0, {}, {}), soldAuction]).map(({ title }) => title)).toEqual([
    '1 request to cancel a sale is waiting for your reply',
    'Decide on the offer for your car',
    'Your sold car needs your next step',
    '1 buyer offer is waiting for your reply',
    'A seller replied to your offer with a new price',
    '1 buyer asked you about delivery',
    '1 unread message',
  ]);
  const two = buildUserItems(2, [soldAuction, soldAuction]);
  // `summarize` leaves `urgent` unset, which the default turns into `false`. Sold cars are urgent
  // here, unlike in the dealership's list.
  expect(two.map(({ title, urgent = false }) => [title, urgent])).toEqual([
    ['2 requests to cancel a sale are waiting for your reply', true],
    ['2 sold cars need your next step', true],
    ['2 buyer offers are waiting for your reply', false],
    ['2 sellers replied to your offers with a new price', false],
    ['2 buyers asked you about delivery', false],
    ['2 unread messages', false],
  ]);
  expect(buildUserItems(0, [])).toEqual([]);
});
