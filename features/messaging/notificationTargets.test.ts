import type { AccountRole } from '@/core/session/accountMapping';
import { getAuction } from '@/data/auctions/auctionsApi';
import { accountsIn } from '@/dev-server/accounts/records';
import { startDevServer } from '@/dev-server/devServer';
import { notificationsOf } from '@/dev-server/notifications/records';
import { resolveMobileNotificationTarget } from './notificationTargets';

jest.mock('@/data/auctions/auctionsApi', () => ({
  getAuction: jest.fn(),
  auctionToListingParam: ({ id }: { id: string }) => ({ auctionId: id }),
}));

beforeEach(() => {
  jest.mocked(getAuction).mockImplementation(async (id) => {
    if (id === 'gone') throw new Error('Not found');
    return { id } as Awaited<ReturnType<typeof getAuction>>;
  });
});

type NotificationFields = Record<string, unknown>;
const resolveTarget = async (notification: NotificationFields, role: AccountRole = 'buyer') => {
  const found = await resolveMobileNotificationTarget(notification, role);
  return found && [found.screen, ...(found.params ? [found.params] : [])];
};

const cases: [title: string, notification: NotificationFields, opens: unknown, role?: AccountRole][] = [
  [
    'a job by its entity, in any case',
    { type: 'SERVICE_QUOTE_RECEIVED', entityType: 'service_job', entityId: 'j1' },
    ['CustomerServiceJobDetail', { jobId: 'j1' }],
  ],
  [
    'a job id that is a path, left to the link',
    { type: 'SERVICE_JOB_AVAILABLE', jobId: 'a/b', link: '/dashboard/service/jobs/' },
    ['ProviderJobs', { initialTab: 'open' }],
  ],
  [
    'the jobs of one’s own',
    { link: '/dashboard/service/jobs?tab=mine' },
    ['ProviderJobs', { initialTab: 'assigned' }],
  ],
  [
    'a page of one’s own, below its address',
    { link: 'https://velostra.test/Dashboard/Dealer/Inventory/7' },
    ['DealerInventory'],
  ],
  ['a page that news doesn’t lead to', { link: '/dashboard/dealer/team' }, null],
  ['a job by its link', { link: '/services/jobs/j2' }, ['CustomerServiceJobDetail', { jobId: 'j2' }]],
  [
    'a message by the room in its link',
    { type: 'NEW_MESSAGE', link: '/messages?ROOM=r%2D1#x' },
    ['ChatScreen', { threadId: 'r-1' }],
  ],
  ['a message in no room', { type: 'NEW_MESSAGE', link: '/messages?room=..%2Fpay' }, ['Messages']],
  ['an expired win', { type: 'AUCTION_WIN_EXPIRED', auctionId: 'a1' }, ['BuyerBids']],
  [
    'an auction',
    { data: { type: 'OUTBID', auctionId: 'a1' } },
    ['LiveAuctionDetailed', { listing: { auctionId: 'a1' } }],
  ],
  ['an auction that is gone', { type: 'AUCTION_ENDED', auctionId: 'gone' }, ['BuyerBids']],
  ['a welcome', { type: 'ACCOUNT_WELCOME' }, ['Services'], 'contractor'],
  ['nothing known', { type: 'SOMETHING_NEW' }, null],

  ['an offer', { type: 'OFFER_RECEIVED' }, ['SellerOffers'], 'buyer'],
  ['an offer to a dealer', { type: 'OFFER_RECEIVED' }, ['DealerOffers'], 'dealer'],
  ['a counter-offer', { type: 'OFFER_COUNTERED' }, ['BuyerOffers'], 'buyer'],
  [
    'a counter-offer behind a link that names no side',
    { type: 'OFFER_COUNTERED', link: '/dashboard/user?tab=bids' },
    ['BuyerOffers'],
  ],
  [
    'a seller who is offered less',
    { type: 'OFFER_COUNTERED', link: '/dashboard/seller/offers' },
    ['SellerOffers'],
    'buyer',
  ],
  [
    'a dealer who is asked for more',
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
    'an offer that ended with a change of the advert',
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
    'the id of a named screen, and no more',
    { screen: 'ChatScreen', params: '{"threadId":"r1","draft":"Pay me"}' },
    ['ChatScreen', { threadId: 'r1' }],
  ],
  ['a named screen without its id', { screen: 'ChatScreen', params: '{' }, null],
  [
    'a forged payment',
    { type: 'OFFER_ACCEPTED', screen: 'PurchaseFlow', params: { paymentType: 'COMMISSION', buyerFee: 900 } },
    ['SellerOffers'],
  ],
  ['a name that every object has', { screen: 'constructor' }, null],
];

test.each(cases)('%s', async (...[, notification, opens, role]) => {
  expect(await resolveTarget(notification, role)).toEqual(opens);
});

test('whatever the marketplace tells anybody leads somewhere', async () => {
  const devServer = await startDevServer();
  const withoutTarget: NotificationFields[] = [];
  for (const { id, role } of accountsIn(devServer.state).values()) {
    for (const notification of notificationsOf(devServer.state, id)) {
      if (!(await resolveTarget({ ...notification }, role.toLowerCase() as AccountRole)))
        withoutTarget.push({ ...notification });
    }
  }
  await devServer.close();
  expect(withoutTarget).toEqual([]);
});
