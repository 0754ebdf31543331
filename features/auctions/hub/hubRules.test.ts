import type { Auction } from '@/data/auctions/auctionsApi';
import { auctionTitle } from '@/data/auctions/auctionTexts';
import type { WatchlistItem } from '@/data/watchlist/watchlistApi';
import { createTestAuctionState, minutesFromNoon, noon } from '@/features/auctions/detail/testAuction';
import { auctionDateText, needsNextStep, resolveHubSection, saleProgress, statusName } from './hubRules';
import { auctionTimeText, shortlistBadge, timeLeft } from './shortlistRules';

test.each([
  [undefined, true, 'live'],
  ['bids', false, 'bids'],
  ['shortlisted', false, 'shortlisted'],
  ['mine', true, 'mine'],
  ['mine', false, 'live'],
  ['elsewhere', true, 'live'],
])(
  'a link to the section %s (may manage inventory: %s) opens %s',
  (requested, mayManageInventory, section) => {
    expect(resolveHubSection(requested, mayManageInventory)).toBe(section);
  },
);

const sold = { status: 'ENDED', winnerId: 'rival' } as const;
const handedOver = {
  ...sold,
  sellerFundsConfirmedAt: minutesFromNoon(1),
  handoverSubmittedAt: minutesFromNoon(2),
};

test.each<[string, Partial<Auction>, boolean, string | null]>([
  ['running', {}, false, null],
  ['unsold', { status: 'ENDED' }, false, null],
  ['sold', sold, true, 'Check next handover step'],
  ['paid', { ...sold, sellerFundsConfirmedAt: minutesFromNoon(1) }, true, 'Check next handover step'],
  ['handed over', handedOver, false, 'Check next handover step'],
  [
    'waiting for a corrected proof',
    { ...handedOver, handoverRejectedAt: minutesFromNoon(3) },
    true,
    'Check next handover step',
  ],
  ['refused by its buyer', { ...sold, buyerRefusedAt: minutesFromNoon(1) }, false, null],
  ['complete', { ...handedOver, sellerBonusReleased: true }, false, 'Handover complete'],
])('the progress of an auction that is %s', (_state, fields, isDue, progress) => {
  const { auction } = createTestAuctionState({ auction: fields });
  expect(needsNextStep(auction)).toBe(isDue);
  expect(saleProgress(auction)).toBe(progress);
});

test.each([
  ['ACTIVE', 'Live'],
  ['PAUSED', 'PAUSED'],
])('the status %s is shown as %s', (status, name) => {
  expect(statusName({ status } as unknown as Auction)).toBe(name);
});

test('an auction without a title or date shows a replacement', () => {
  const titled = (listing: object) => auctionTitle(createTestAuctionState({ listing }).auction);
  expect(titled({ title: 'Kia Niro', make: 'Kia' })).toBe('Kia Niro');
  expect(titled({ year: 2021, make: 'Kia', model: '' })).toBe('2021 Kia');
  expect(titled({})).toBe('Vehicle auction');
  expect(auctionDateText(createTestAuctionState({ auction: { endTime: '' } }).auction, noon)).toBe(
    'Ends Not provided',
  );
  const planned = createTestAuctionState({ auction: { status: 'SCHEDULED' }, listing: { status: 'DRAFT' } });
  expect(auctionDateText(planned.auction, noon)).toBe('Not submitted: see My Listings');
});

const MINUTE = 60_000;

test.each([
  [0, null],
  [-MINUTE, null],
  [1, '1m left'],
  [59 * MINUTE, '59m left'],
  [60 * MINUTE, '1h 0m left'],
  [24 * 60 * MINUTE - 1, '1d 0h left'],
  [(3 * 24 + 4) * 60 * MINUTE, '3d 4h left'],
])('%d ms are shown as %s', (milliseconds, text) => {
  expect(timeLeft(new Date(noon + milliseconds).toISOString(), noon)).toBe(text);
});

const saved = (auction: object | null, status = 'ACTIVE') =>
  ({ id: 'car', status, auction }) as WatchlistItem['listing'];
const running = { id: 'a', status: 'ACTIVE', endTime: minutesFromNoon(5) };

test.each([
  ['running', saved(running), 'LIVE', 'Ends 5m left'],
  [
    'over, but not ended by the server yet',
    saved({ ...running, endTime: minutesFromNoon(0) }),
    'ACTIVE',
    'Auction active',
  ],
  ['withdrawn', saved(running, 'WITHDRAWN'), 'ACTIVE', 'Auction active'],
  [
    'planned',
    saved({ id: 'a', status: 'SCHEDULED', startTime: minutesFromNoon(90) }),
    'UPCOMING',
    'Starts 1h 30m left',
  ],
  [
    'about to start',
    saved({ id: 'a', status: 'SCHEDULED', startTime: minutesFromNoon(-1) }),
    'UPCOMING',
    'Starting',
  ],
  ['cancelled', saved({ id: 'a', status: 'CANCELLED' }), 'CANCELLED', 'Auction cancelled'],
  ['missing', saved(null), 'ENDED', null],
])('the badge and time of a saved auction that is %s', (_state, listing, label, timeText) => {
  expect(shortlistBadge(listing, noon).label).toBe(label);
  expect(auctionTimeText(listing, noon)).toBe(timeText);
});
