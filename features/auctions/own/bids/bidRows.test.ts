import { bidBadge, bidLinkLabel, isCancelable, mapRawBid, type PlacedBid } from './bidRows';

const HOUR = 3_600_000;
const noon = Date.parse('2027-03-01T12:00:00Z');
const at = (hours: number) => new Date(noon + hours * HOUR).toISOString();

/** A bid that was placed at noon. */
function rowOf(auction: PlacedBid['listing']['auction'], bid: Partial<PlacedBid> = {}, hours = 0) {
  const placed = { id: 'bid', amount: '8500', isWinning: true, listingId: 'car', createdAt: at(0), ...bid };
  const listing = { id: 'car', auction: auction && { id: 'auction', ...auction } };
  return mapRawBid({ ...placed, listing }, 'owner', noon + hours * HOUR);
}

const live = { status: 'ACTIVE' } as const;
const ended = { status: 'ENDED' } as const;
const won = { ...ended, winnerId: 'owner' };
const offered = { ...ended, provisionalOfferBidId: 'bid', provisionalOfferedAt: at(0) };
const outbid = { isWinning: false };

test.each<[string, ReturnType<typeof rowOf>, string | null]>([
  ['● WINNING', rowOf(live), 'View auction'],
  ['OUTBID', rowOf(live, outbid), 'View auction'],
  ['PREVIOUS', rowOf(live, { isArchived: true }), null],
  ['WON', rowOf(won), 'View result'],
  ['ENDED', rowOf(won, outbid), 'View ended auction'],
  ['ENDED', rowOf({ ...won, buyerRefusedAt: at(5) }), 'View ended auction'],
  ['ENDED', rowOf({ ...ended, winnerId: 'rival' }, outbid), 'View ended auction'],
  ['SELLER DECISION PENDING', rowOf(offered, {}, 71.99), 'View ended auction'],
  ['OFFER EXPIRED', rowOf(offered, {}, 72), 'View ended auction'],
  ['OFFER EXPIRED', rowOf({ ...ended, provisionalExpiredBidId: 'bid' }), 'View ended auction'],
  ['CANCELLED', rowOf({ status: 'CANCELLED' }), 'View auction'],
  ['ENDED', rowOf(null), null],
  ['ENDED', rowOf({ status: 'PAUSED' as 'ENDED' }), 'View ended auction'],
  ['ENDED', rowOf({ status: null as unknown as 'ENDED' }), 'View ended auction'],
])('%s (%#)', (label, row, link) => {
  expect(bidBadge(row).label).toBe(label);
  expect(bidLinkLabel(row)).toBe(link);
});

test('a bid can be taken back for a day, while its auction runs', () => {
  const can = (row: ReturnType<typeof rowOf>, hours: number) => isCancelable(row, noon + hours * HOUR);
  expect([can(rowOf(live), 23.99), can(rowOf(live), 24)]).toEqual([true, false]);
  const short = rowOf({ ...live, endTime: at(2) });
  expect([can(short, 1.99), can(short, 2)]).toEqual([true, false]);
  expect([can(rowOf(ended), 1), can(rowOf(live, { isArchived: true }), 1)]).toEqual([false, false]);
});
