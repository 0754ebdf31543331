import { PROVISIONAL_WINDOW_MS } from '@/data/auctions/auctionDeadlines';
import type { Auction } from '@/data/auctions/auctionsApi';
import type { SaleCancellation } from '@/data/sales/saleCancellation';
import { buildAttentionItems, buildUserAttentionItems } from './attentionItems';

const now = Date.parse('2027-07-02T12:00:00Z');
const auction = (fields: object) =>
  ({ id: 'a1', status: 'ENDED', listing: { year: 2019, make: 'Skoda' }, ...fields }) as Auction;
const offered = (ago: number, fields = {}, vehicle: object = { year: 2019, make: 'Skoda' }) =>
  auction({
    provisionalOfferBidId: 'b',
    provisionalOfferedAt: new Date(now - ago).toISOString(),
    reservePrice: 9000,
    listing: { status: 'DRAFT', bids: [{ id: 'b', amount: 8500 }], ...vehicle },
    ...fields,
  });
const atHandover = auction({ winnerId: 'w', buyerFeePaid: true });
const unpaid = auction({ id: 'a2', winnerId: 'me', buyerFeeDeadlineAt: '2027-01-03T14:05:00Z' });

/** Requests to call a sale off: those that the person can answer, one that they can't, and one that doesn't say. */
const cancellations = (answerable: number) =>
  [...Array(answerable).fill({ canRespond: true }), { canRespond: false }, null].map(
    (viewer) => ({ viewer }) as SaleCancellation,
  );

const nothing = {
  now,
  needsVerification: false,
  cancellations: cancellations(0),
  myAuctions: [],
  wonAuctions: [],
  pendingOffers: 0,
  unreadMessages: 0,
};
const nobody = { canManageInventory: false, canViewPurchases: false, canManageOffers: false };
const owner = { canManageInventory: true, canViewPurchases: true, canManageOffers: true };
const busy = {
  ...nothing,
  myAuctions: [atHandover, offered(0)],
  wonAuctions: [unpaid, { ...unpaid, buyerFeePaid: true }, { ...unpaid, buyerRefusedAt: 'x' }],
  pendingOffers: 2,
  unreadMessages: 1,
};

test('a dealership reads the most urgent first, as far as the member may act on it', () => {
  expect(buildAttentionItems({ ...owner, ...busy }).map(({ title }) => title)).toEqual([
    'Decide on the offer for your 2019 Skoda',
    'Pay the £125 buyer fee for the 2019 Skoda',
    '2 buyer offers are waiting for your reply',
    '1 sold auction needs your next step',
    '1 unread message',
  ]);
  expect(buildAttentionItems({ ...nobody, ...busy }).map(({ kind }) => kind)).toEqual(['messages']);
  expect(buildAttentionItems({ ...owner, ...nothing })).toEqual([]);
});

test('a verification that is missing, and requests to cancel a sale, stand above the rest', () => {
  const waiting = { ...busy, needsVerification: true, cancellations: cancellations(2) };
  expect(buildAttentionItems({ ...nobody, ...waiting })).toMatchObject([
    { title: 'Your dealership isn’t verified yet', urgent: true },
    { title: '2 requests to cancel a sale wait for your answer', urgent: true },
    { title: '1 unread message' },
  ]);
});

test('deadlines are told in the time of the UK, summer or winter', () => {
  const [offer, fee] = buildAttentionItems({ ...owner, ...busy });
  expect([offer?.dueBy, fee?.dueBy]).toEqual(
    ['2027-07-05T12:00:00Z', '2027-01-03T14:05:00Z'].map(Date.parse),
  );
  expect(offer?.detail).toMatch(/before Mon,? 5 Jul,? (at )?13:00 UK time, or it expires/);
  expect(fee?.detail).toMatch(/Pay by Sun,? 3 Jan,? (at )?14:05 UK time to keep/);
  expect(fee?.href).toBe('/auctions/live/a2');
});

const offersOf = (...myAuctions: Auction[]) => buildAttentionItems({ ...owner, ...nothing, myAuctions });

test('an offer below the reserve stands for 72 hours', () => {
  expect(offersOf(offered(PROVISIONAL_WINDOW_MS))).toEqual([]);
  expect(offersOf(offered(PROVISIONAL_WINDOW_MS - 1))).toMatchObject([
    { key: 'provisional-a1', href: '/auctions/live/a1', urgent: true },
  ]);
  expect(offersOf(offered(0, { status: 'ACTIVE' }), offered(0, { provisionalOfferedAt: '?' }))).toEqual([]);
  // Listed for retail meanwhile, the vehicle's auction takes no answer.
  expect(offersOf(offered(0, {}, { status: 'PENDING_REVIEW' }))).toEqual([]);
});

test.each([
  [{ make: 'Kia', model: 'Niro' }, 'Kia Niro'],
  [{ title: 'Barn find' }, 'Barn find'],
  [{}, 'vehicle'],
])('%j is named %s', (vehicle, name) => {
  expect(offersOf(offered(0, {}, vehicle))[0]?.title).toBe(`Decide on the offer for your ${name}`);
});

test('a private person reads one line for each thing that waits', () => {
  const list = (count: number, myAuctions: Auction[]) =>
    buildUserAttentionItems({
      now,
      cancellations: cancellations(count),
      myAuctions,
      incomingOffers: count,
      counterOffersAwaitingMe: count,
      pendingDeliveryRequests: count,
      unreadMessages: count,
    });
  expect(list(1, [offered(0, {}, {}), atHandover]).map(({ title }) => title)).toEqual([
    'The other side asks to cancel a sale',
    'Decide on the offer for your car',
    'Your sold car needs your next step',
    '1 buyer offer is waiting for your reply',
    'A seller replied to your offer with a new price',
    '1 buyer asked you about delivery',
    '1 unread message',
  ]);
  const two = list(2, [atHandover, atHandover]);
  expect(two.map(({ title, urgent = false }) => [title, urgent])).toEqual([
    ['2 requests to cancel a sale wait for your answer', true],
    ['2 sold cars need your next step', true],
    ['2 buyer offers are waiting for your reply', false],
    ['2 sellers replied to your offers with a new price', false],
    ['2 buyers asked you about delivery', false],
    ['2 unread messages', false],
  ]);
  expect(list(0, [])).toEqual([]);
});
