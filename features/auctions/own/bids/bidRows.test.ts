/*
 * Checks how a raw bid and a moment in time turn into a badge, a link and the right to cancel.
 * Each case builds a row through `mapRawBid` from small auction fixtures, with all times counted
 * in hours from one fixed noon, so the results don't depend on the real clock.
 */
import { bidBadge, bidLinkLabel, isCancelable, mapRawBid, type PlacedBid } from './bidRows';

const HOUR = 3_600_000;
const noon = Date.parse('2027-03-01T12:00:00Z');
const hoursFromNoon = (hours: number) => new Date(noon + hours * HOUR).toISOString();

/** Returns the row of a bid that was placed at noon, as it's shown some hours later. */
function createRow(auction: PlacedBid['listing']['auction'], bid: Partial<PlacedBid> = {}, hours = 0) {
  // The amount is a string because the API type allows both strings and numbers.
  const placed = {
    id: 'bid',
    amount: '8500',
    isWinning: true,
    listingId: 'car',
    createdAt: hoursFromNoon(0),
    ...bid,
  };
  // A `null` auction stays `null`, to cover listings without one. Any other gets an id, without
  // which `bidLinkLabel` would return `null`.
  const listing = { id: 'car', auction: auction && { id: 'auction', ...auction } };
  // The viewer is 'owner', so only a `winnerId` of 'owner' can make the bid a win.
  return mapRawBid({ ...placed, listing }, 'owner', noon + hours * HOUR);
}

const live = { status: 'ACTIVE' } as const;
const ended = { status: 'ENDED' } as const;
const won = { ...ended, winnerId: 'owner' };
/**
 * The offer names the default bid id and starts at noon, which puts its deadline at hour 72.
 */
const offered = { ...ended, provisionalOfferBidId: 'bid', provisionalOfferedAt: hoursFromNoon(0) };
const outbid = { isWinning: false };

// The deadline itself counts as expired: 71.99 hours is still pending, 72 is not. The casts feed
// in statuses that the type forbids, which must fall back to "ENDED". `%#` adds the case index,
// since several cases share a label.
test.each<[string, ReturnType<typeof createRow>, string | null]>([
  ['● WINNING', createRow(live), 'View auction'],
  ['OUTBID', createRow(live, outbid), 'View auction'],
  ['PREVIOUS', createRow(live, { isArchived: true }), null],
  ['WON', createRow(won), 'View result'],
  ['ENDED', createRow(won, outbid), 'View ended auction'],
  ['ENDED', createRow({ ...won, buyerRefusedAt: hoursFromNoon(5) }), 'View ended auction'],
  ['ENDED', createRow({ ...ended, winnerId: 'rival' }, outbid), 'View ended auction'],
  ['SELLER DECISION PENDING', createRow(offered, {}, 71.99), 'View ended auction'],
  ['OFFER EXPIRED', createRow(offered, {}, 72), 'View ended auction'],
  ['OFFER EXPIRED', createRow({ ...ended, provisionalExpiredBidId: 'bid' }), 'View ended auction'],
  ['CANCELLED', createRow({ status: 'CANCELLED' }), 'View auction'],
  ['ENDED', createRow(null), null],
  ['ENDED', createRow({ status: 'PAUSED' as 'ENDED' }), 'View ended auction'],
  ['ENDED', createRow({ status: null as unknown as 'ENDED' }), 'View ended auction'],
])('shows the badge "%s" and the matching link (%#)', (label, row, link) => {
  expect(bidBadge(row).label).toBe(label);
  expect(bidLinkLabel(row)).toBe(link);
});

test('a bid can be cancelled for 24 hours, while its auction is live', () => {
  const can = (row: ReturnType<typeof createRow>, hours: number) => isCancelable(row, noon + hours * HOUR);
  expect([can(createRow(live), 23.99), can(createRow(live), 24)]).toEqual([true, false]);
  // The auction ends before the 24 hours are over, so its end at hour 2 becomes the limit.
  const short = createRow({ ...live, endTime: hoursFromNoon(2) });
  expect([can(short, 1.99), can(short, 2)]).toEqual([true, false]);
  expect([can(createRow(ended), 1), can(createRow(live, { isArchived: true }), 1)]).toEqual([false, false]);
});
