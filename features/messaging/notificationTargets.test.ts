/*
 * Checks which screen a notification opens, and with which params. A table of cases covers the
 * order in which the resolver tries its sources: job ids, a named screen, message rooms, auctions,
 * the type and then the link. Each case goes through a helper that turns the result into a short
 * array, so expected values stay compact. The last test runs the same helper over the development
 * server's sample accounts. Auction requests are mocked throughout.
 */
import type { AccountRole } from '@/core/session/accountMapping';
import { getAuction } from '@/data/auctions/auctionsApi';
import { accountsIn } from '@/dev-server/accounts/records';
import { startDevServer } from '@/dev-server/devServer';
import { notificationsOf } from '@/dev-server/notifications/records';
import { resolveMobileNotificationTarget } from './notificationTargets';

// The factory replaces the whole module, so a listing here holds nothing but the auction's id.
// That is why the auction case expects { listing: { auctionId: 'a1' } }.
jest.mock('@/data/auctions/auctionsApi', () => ({
  getAuction: jest.fn(),
  auctionToListingParam: ({ id }: { id: string }) => ({ auctionId: id }),
}));

beforeEach(() => {
  // The id 'gone' drives the fallback to BuyerBids. Any other id counts as an existing auction,
  // including those in the sample data.
  jest.mocked(getAuction).mockImplementation(async (id) => {
    if (id === 'gone') throw new Error('Not found');
    return { id } as Awaited<ReturnType<typeof getAuction>>;
  });
});

type NotificationFields = Record<string, unknown>;
/**
 * Gives [screen] or [screen, params], and passes null through. A target without params becomes an
 * array of one, so a case also fails if unexpected params appear.
 */
const resolveTarget = async (notification: NotificationFields, role: AccountRole = 'buyer') => {
  const found = await resolveMobileNotificationTarget(notification, role);
  return found && [found.screen, ...(found.params ? [found.params] : [])];
};

/**
 * Rows without a role are resolved as a buyer. Some rows hold ids that must be refused: 'a/b' has
 * a slash, so the job's link decides, and '..%2Fpay' decodes to '../pay', so Messages opens
 * without a thread.
 */
const cases: [title: string, notification: NotificationFields, opens: unknown, role?: AccountRole][] = [
  [
    'a job by its entity, in lower case',
    { type: 'SERVICE_QUOTE_RECEIVED', entityType: 'service_job', entityId: 'j1' },
    ['CustomerServiceJobDetail', { jobId: 'j1' }],
  ],
  [
    'the link if the job id is invalid',
    { type: 'SERVICE_JOB_AVAILABLE', jobId: 'a/b', link: '/dashboard/service/jobs/' },
    ['ProviderJobs', { initialTab: 'open' }],
  ],
  [
    'a provider’s own jobs',
    { link: '/dashboard/service/jobs?tab=mine' },
    ['ProviderJobs', { initialTab: 'assigned' }],
  ],
  [
    'a dashboard page if the path continues',
    { link: 'https://velostra.test/Dashboard/Dealer/Inventory/7' },
    ['DealerInventory'],
  ],
  ['a page that notifications can’t open', { link: '/dashboard/dealer/team' }, null],
  ['a job by its link', { link: '/services/jobs/j2' }, ['CustomerServiceJobDetail', { jobId: 'j2' }]],
  [
    'a message by the room in its link',
    { type: 'NEW_MESSAGE', link: '/messages?ROOM=r%2D1#x' },
    ['ChatScreen', { threadId: 'r-1' }],
  ],
  ['a message without a valid room', { type: 'NEW_MESSAGE', link: '/messages?room=..%2Fpay' }, ['Messages']],
  ['an expired win', { type: 'AUCTION_WIN_EXPIRED', auctionId: 'a1' }, ['BuyerBids']],
  [
    'an auction',
    { data: { type: 'OUTBID', auctionId: 'a1' } },
    ['LiveAuctionDetailed', { listing: { auctionId: 'a1' } }],
  ],
  ['an auction that no longer exists', { type: 'AUCTION_ENDED', auctionId: 'gone' }, ['BuyerBids']],
  ['a welcome to a service provider', { type: 'ACCOUNT_WELCOME' }, ['Services'], 'contractor'],
  ['an unknown type', { type: 'SOMETHING_NEW' }, null],

  ['an offer', { type: 'OFFER_RECEIVED' }, ['SellerOffers'], 'buyer'],
  ['an offer to a dealer', { type: 'OFFER_RECEIVED' }, ['DealerOffers'], 'dealer'],
  ['a counter-offer', { type: 'OFFER_COUNTERED' }, ['BuyerOffers'], 'buyer'],
  [
    'a counter-offer with a link for neither buyers nor sellers',
    { type: 'OFFER_COUNTERED', link: '/dashboard/user?tab=bids' },
    ['BuyerOffers'],
  ],
  [
    'a counter-offer to a seller',
    { type: 'OFFER_COUNTERED', link: '/dashboard/seller/offers' },
    ['SellerOffers'],
    'buyer',
  ],
  [
    'a counter-offer to a dealer who is buying',
    { type: 'OFFER_COUNTERED', link: '/dashboard/buyer/offers' },
    ['DealerMyOffers'],
    'dealer',
  ],
  ['an accepted offer', { type: 'OFFER_ACCEPTED', link: '/buyer/offers' }, ['DealerMyOffers'], 'dealer'],
  [
    'a buyer’s accepted offer',
    { type: 'OFFER_ACCEPTED', link: '/dashboard/buyer/offers' },
    ['BuyerOffers', { view: 'accepted' }],
    'buyer',
  ],
  ['an offer accepted by the seller', { type: 'OFFER_ACCEPTED' }, ['SellerOffers'], 'seller'],
  [
    'a buyer’s withdrawn offer',
    { type: 'OFFER_WITHDRAWN', link: '/dashboard/buyer/offers' },
    ['BuyerOffers', { view: 'cancelled' }],
    'buyer',
  ],

  [
    'a screen by its name',
    { data: { screen: 'SaleCancellations', params: { a: 1 } } },
    ['SaleCancellations'],
  ],
  [
    'a named screen with its id, but no other params',
    { screen: 'ChatScreen', params: '{"threadId":"r1","draft":"Pay me"}' },
    ['ChatScreen', { threadId: 'r1' }],
  ],
  ['a named screen without its id', { screen: 'ChatScreen', params: '{' }, null],
  [
    'the type if the named screen isn’t allowed',
    { type: 'OFFER_ACCEPTED', screen: 'PurchaseFlow', params: { paymentType: 'COMMISSION', buyerFee: 900 } },
    ['SellerOffers'],
  ],
  ['the name of a built-in object property', { screen: 'constructor' }, null],
];

// The rest parameter keeps the function's length at 0. With four named parameters, Jest would pass
// its `done` callback as the role in rows of three.
test.each(cases)('resolves %s', async (...[, notification, opens, role]) => {
  expect(await resolveTarget(notification, role)).toEqual(opens);
});

test('every notification in the sample data opens a screen', async () => {
  const devServer = await startDevServer();
  // Collected rather than asserted one by one, so a failure lists each notification that opens
  // nothing.
  const withoutTarget: NotificationFields[] = [];
  for (const { id, role } of accountsIn(devServer.state).values()) {
    for (const notification of notificationsOf(devServer.state, id)) {
      // The resolver compares roles with lower-case names such as 'dealer', so the account's role
      // is converted first.
      if (!(await resolveTarget({ ...notification }, role.toLowerCase() as AccountRole)))
        withoutTarget.push({ ...notification });
    }
  }
  // Closed before the assertion, so that a failed assertion doesn't leave the server running.
  await devServer.close();
  expect(withoutTarget).toEqual([]);
});
