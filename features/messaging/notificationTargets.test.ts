import type { AccountRole } from '@/core/accountMapping';
import { getAuction } from '@/data/auctions/auctionsApi';
import { resolveMobileNotificationTarget } from './notificationTargets';

jest.mock('@/data/auctions/auctionsApi', () => ({
  getAuction: jest.fn(),
  auctionToListingParam: ({ id }: { id: string }) => ({ auctionId: id }),
}));

const cases: [news: string, role: AccountRole, record: Record<string, unknown>, opens: unknown][] = [
  [
    'a job by its entity, in any case',
    'buyer',
    { type: 'SERVICE_QUOTE_RECEIVED', entityType: 'service_job', entityId: 'j1' },
    ['CustomerServiceJobDetail', { jobId: 'j1' }],
  ],
  [
    'a job id that is a path, left to the link',
    'contractor',
    { type: 'SERVICE_JOB_AVAILABLE', jobId: 'a/b', link: '/dashboard/service/jobs/' },
    ['ProviderJobs', { initialTab: 'open' }],
  ],
  [
    'a screen with its params as text',
    'buyer',
    { data: { screen: 'ProviderLeads', params: '{"a":1}' } },
    ['ProviderLeads', { a: 1 }],
  ],
  ['broken params', 'buyer', { screen: 'ProviderLeads', params: '{' }, ['ProviderLeads', undefined]],
  [
    'a message by the room in its link',
    'buyer',
    { type: 'NEW_MESSAGE', link: '/messages?ROOM=a%20b#x' },
    ['ChatScreen', { threadId: 'a b' }],
  ],
  ['an expired win', 'dealer', { type: 'AUCTION_WIN_EXPIRED', auctionId: 'a1' }, ['BuyerBids', undefined]],
  [
    'an auction',
    'dealer',
    { type: 'OUTBID', auctionId: 'a1' },
    ['LiveAuctionDetailed', { listing: { auctionId: 'a1' } }],
  ],
  [
    'an auction that is gone',
    'dealer',
    { type: 'AUCTION_ENDED', auctionId: 'gone' },
    ['BuyerBids', undefined],
  ],
  [
    'a dealer’s accepted offer as a buyer',
    'dealer',
    { type: 'OFFER_ACCEPTED', link: '/buyer/offers' },
    ['DealerMyOffers', undefined],
  ],
  ['a seller’s accepted offer', 'seller', { type: 'OFFER_ACCEPTED' }, ['SellerOffers', undefined]],
  ['a welcome', 'contractor', { type: 'ACCOUNT_WELCOME' }, ['Services', undefined]],
  [
    'the jobs of one’s own',
    'contractor',
    { link: '/dashboard/service/jobs?tab=mine' },
    ['ProviderJobs', { initialTab: 'assigned' }],
  ],
  ['nothing known', 'buyer', { type: 'SOMETHING_NEW' }, null],
];

test.each(cases)('%s (%s)', async (_news, role, record, opens) => {
  jest.mocked(getAuction).mockImplementation(async (id) => {
    if (id === 'gone') throw new Error('Not found');
    return { id } as Awaited<ReturnType<typeof getAuction>>;
  });
  const found = await resolveMobileNotificationTarget(record, role);
  expect(found && [found.screen, found.params]).toEqual(opens);
});
