/*
 * Checks the auction rules at their boundaries and the updaters that apply socket events to a
 * snapshot. Most cases pass overrides to `createTestAuctionState` and compare parts of the
 * resulting state: phase, permitted actions, outcome and bids. One test steps through 25 hours to
 * prove that `getStateChangeTimes` misses no change, and the socket tests apply updaters to a
 * shared snapshot. Times are offsets from `noon`, so the results don't depend on the real clock.
 */
import { getAuctionState, getStateChangeTimes } from './auctionRules';
import { eventUpdaters, toAuctionSnapshot } from './auctionSnapshot';
import { createTestAuctionState, minutesFromNoon, noon, viewers } from './testAuction';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

/**
 * Keeps the names whose flag is true, in the key order of `may`. The expected arrays below must
 * use that order, because `toEqual` compares arrays by position.
 */
const getAllowedActions = (options: Parameters<typeof createTestAuctionState>[0]) =>
  Object.entries(createTestAuctionState(options).may).flatMap(([action, isAllowed]) =>
    isAllowed ? [action] : [],
  );

// Both limits are inclusive: 300 seconds is already urgent and 180 already counts as anti-snipe.
// At 0 both flags drop, because they require open bidding.
test.each([
  [301, { isUrgent: false, antiSnipeActive: false, phase: 'biddingOpen' }],
  [300, { isUrgent: true, antiSnipeActive: false, phase: 'biddingOpen' }],
  [180, { isUrgent: true, antiSnipeActive: true, phase: 'biddingOpen' }],
  [0, { isUrgent: false, antiSnipeActive: false, phase: 'awaitingResult' }],
])('%d seconds before the end', (seconds, expected) => {
  expect(createTestAuctionState({ now: noon + HOUR - seconds * 1000 })).toMatchObject(expected);
});

/**
 * 1900 stays below the reserve, whereas the cases with 2000 meet it.
 */
const top = { bids: [['dealer', 1900] as [string, number]] };
const ended = {
  status: 'ENDED',
  provisionalOfferBidId: 'bid-0',
  provisionalOfferedAt: minutesFromNoon(0),
} as const;
const unsold = { status: 'DRAFT' } as const;
const won = { auction: { status: 'ENDED', winnerId: 'dealer' } as const, ...top };
const buyNow = { buyItNowPrice: '2500' };
/**
 * The request lapses at 12:30 exactly. The case with `now: noon + HOUR / 2` lands on that instant
 * and loses `replyToBuyItNow`.
 */
const requested = {
  ...buyNow,
  buyItNowPendingBuyerId: 'rival',
  buyItNowResponseDeadline: minutesFromNoon(30),
};

test.each<[string, Parameters<typeof createTestAuctionState>[0], string[]]>([
  ['a seller without bids', { viewer: viewers.seller }, ['closeAuction']],
  ['a seller below the reserve', { viewer: viewers.seller, ...top }, ['closeAuction', 'acceptBid']],
  ['a seller whose reserve is met', { viewer: viewers.seller, bids: [['dealer', 2000]] }, []],
  [
    'a sales agent of the selling dealership',
    { viewer: viewers.agent, listing: { sellerId: 'dealer' }, ...top },
    [],
  ],
  [
    'a seller with a Buy It Now request',
    { viewer: viewers.seller, auction: requested },
    ['closeAuction', 'replyToBuyItNow'],
  ],
  [
    'a seller with an expired Buy It Now request',
    { viewer: viewers.seller, auction: requested, now: noon + HOUR / 2 },
    ['closeAuction'],
  ],
  ['a dealer', { auction: buyNow }, ['buyItNow']],
  ['a dealer once the reserve is met', { auction: buyNow, bids: [['rival', 2000]] }, []],
  ['a dealer who sells the vehicle', { auction: buyNow, listing: { sellerId: 'dealer' } }, ['closeAuction']],
  ['a dealer after the end time', { auction: buyNow, now: noon + HOUR }, []],
  ['a winner', won, ['payBuyerFee']],
  ['a winner’s sales agent', { ...won, viewer: viewers.agent }, []],
  [
    'a winner who has paid',
    { ...won, auction: { ...won.auction, buyerFeePaid: true } },
    ['messageSeller', 'arrangeInspection'],
  ],
  [
    'a seller with a provisional offer',
    { viewer: viewers.seller, auction: ended, listing: unsold, ...top },
    ['acceptBid'],
  ],
  [
    'a seller whose provisional offer has expired',
    { viewer: viewers.seller, auction: ended, listing: unsold, ...top, now: noon + 72 * HOUR },
    [],
  ],
  [
    'a seller who has sold the vehicle elsewhere',
    { viewer: viewers.seller, auction: ended, listing: { status: 'SOLD' }, ...top },
    [],
  ],
])('the allowed actions of %s', (_, options, actions) => {
  expect(getAllowedActions(options)).toEqual(actions);
});

// The two "unsold" cases take different routes. In the first, a bid of 2100 met the reserve but
// there is no winner. In the second, 1900 is below the reserve; the refusal rules out "sold", and
// the fee deadline shows that there had been a sale.
test.each([
  ['won', won],
  ['sold', { ...won, viewer: viewers.rival }],
  ['provisional', { auction: ended, listing: unsold, ...top }],
  ['belowReserve', { auction: { status: 'ENDED' }, ...top }],
  ['noBids', { auction: { status: 'ENDED' } }],
  ['unsold', { auction: { status: 'ENDED' }, bids: [['dealer', 2100]] }],
  [
    'unsold',
    {
      ...won,
      auction: {
        ...won.auction,
        buyerFeeDeadlineAt: minutesFromNoon(72 * 60),
        buyerRefusedAt: minutesFromNoon(0),
      },
      viewer: viewers.seller,
    },
  ],
] as const)('the outcome is "%s"', (outcome, options) => {
  expect(
    createTestAuctionState(options as Parameters<typeof createTestAuctionState>[0]).auctionResult?.outcome,
  ).toBe(outcome);
});

test('a bidder is leading or outbid, and other viewers are neither', () => {
  const bids: [string, number][] = [
    ['rival', 900],
    ['dealer', 800],
  ];
  expect(createTestAuctionState({ bids }).ownBidStatus).toBe('outbid');
  expect(createTestAuctionState({ bids, viewer: viewers.rival }).ownBidStatus).toBe('leading');
  expect(createTestAuctionState({ bids, viewer: viewers.buyer }).ownBidStatus).toBeNull();
});

test('a bid can be cancelled for 24 hours', () => {
  // The end time is almost seven days away, so bidding is still open when the 24 hours run out.
  // Otherwise the list would be empty for another reason.
  const options = {
    auction: { endTime: minutesFromNoon(10_000) },
    bids: [['dealer', 900]] as [string, number][],
  };
  const placed = noon - 10 * MINUTE;
  expect(createTestAuctionState({ ...options, now: placed + 24 * HOUR - 1 }).cancellableOwnBids).toHaveLength(
    1,
  );
  expect(createTestAuctionState({ ...options, now: placed + 24 * HOUR }).cancellableOwnBids).toEqual([]);
});

test('without new data, the state only changes at the times from `getStateChangeTimes`', () => {
  // An offer made 4310 minutes before noon reaches 72 hours, or 4320 minutes, at 12:10, which puts
  // its expiry inside the period that the loop covers.
  const { auction } = createTestAuctionState({
    auction: { ...requested, provisionalOfferBidId: 'bid-0', provisionalOfferedAt: minutesFromNoon(-4310) },
    ...top,
  });
  const snapshot = toAuctionSnapshot(auction);
  const changeTimes = getStateChangeTimes(snapshot, viewers.owner);
  for (let now = noon; now <= noon + 25 * HOUR; now += MINUTE / 4) {
    // The state computed at the last change must equal the state at `now`. If no change time has
    // passed, 0 stands in as an instant before them.
    const lastChange = Math.max(0, ...changeTimes.filter((time) => time <= now));
    // Urgency and requests need an active auction, while `auctionResult` needs an ended one, so
    // both statuses are tried at each step.
    for (const status of ['ACTIVE', 'ENDED'] as const) {
      const laterSnapshot = { ...snapshot, auction: { ...auction, status } };
      expect(getAuctionState(laterSnapshot, viewers.owner, lastChange)).toEqual(
        getAuctionState(laterSnapshot, viewers.owner, now),
      );
    }
  }
});

describe('socket events', () => {
  const { auction } = createTestAuctionState({ auction: requested, ...top });
  const snapshot = toAuctionSnapshot(auction);
  const bid = {
    auctionId: 'auction',
    bidId: 'new',
    amount: 1950,
    bidderId: 'rival',
    timestamp: minutesFromNoon(1),
  };

  test('a repeated event doesn’t add its bid twice', () => {
    const update = eventUpdaters['bid:new'](bid);
    const updated = update(snapshot);
    // The event carries a bidder id but no name, hence the `??` initials. The new row comes first
    // as the higher bid, 1950 against 1900.
    expect(updated.bidRows.map(({ id, initials }) => [id, initials])).toEqual([
      ['new', '??'],
      ['bid-0', 'PN'],
    ]);
    // `toBe` compares identity: a duplicate must return the same array, not an equal copy.
    expect(update(updated).bidRows).toBe(updated.bidRows);
  });

  test('an older event doesn’t move the end time back', () => {
    const extended = eventUpdaters['bid:new']({ ...bid, newEndTime: minutesFromNoon(63) })(snapshot);
    expect(extended.auction.endTime).toBe(minutesFromNoon(63));
    expect(
      eventUpdaters['bid:new']({ ...bid, newEndTime: minutesFromNoon(62) })(extended).auction.endTime,
    ).toBe(minutesFromNoon(63));
  });

  // Cancelling clears the buyer and the deadline together. An extension moves the deadline from
  // 12:30 to 12:40 and keeps the buyer.
  test('a bid can cancel a Buy It Now request or extend its deadline', () => {
    const { auction: ended } = eventUpdaters['bid:new']({ ...bid, buyItNowCancelled: true })(snapshot);
    expect(ended).toMatchObject({ buyItNowPendingBuyerId: null, buyItNowResponseDeadline: null });
    const { auction: extended } = eventUpdaters['bid:new']({
      ...bid,
      buyItNowResponseDeadline: minutesFromNoon(40),
    })(snapshot);
    expect(extended).toMatchObject({
      buyItNowPendingBuyerId: 'rival',
      buyItNowResponseDeadline: minutesFromNoon(40),
    });
  });

  test('a late start event doesn’t reopen an ended auction', () => {
    const endedSnapshot = { ...snapshot, auction: { ...auction, status: 'ENDED' as const } };
    expect(eventUpdaters['auction:started']({ auctionId: 'auction' })(endedSnapshot).auction.status).toBe(
      'ENDED',
    );
  });
});
