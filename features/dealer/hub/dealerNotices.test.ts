import type { Notification } from '@/data/notifications/notificationsApi';
import {
  type DealerAccount,
  getUnsoldAuctionPrompt,
  shouldShowDealerServicesNotice,
  unsoldAuctionTarget,
} from './dealerNotices';

const createNotification = (fields: object) =>
  ({ type: 'AUCTION_ENDED_NO_SALE', isRead: false, ...fields }) as Notification;

test.each<[string, DealerAccount, boolean]>([
  ['a dealership’s owner', { id: 'me', dealerProfile: {} }, true],
  [
    'whoever has put it aside',
    { id: 'me', dealerProfile: {}, preferences: { dealerServicesNoticeV1: { at: 'x' } } },
    false,
  ],
  ['staff', { id: 'me', dealerProfile: null }, false],
  ['somebody else', { id: 'other', dealerProfile: {} }, false],
])('the services notice for %s', (_, profile, isShown) => {
  expect(shouldShowDealerServicesNotice(profile, 'me')).toBe(isShown);
});

test('the first unread news of an unsold vehicle is shown', () => {
  const notifications = [
    createNotification({ id: 'sold', type: 'AUCTION_ENDED' }),
    createNotification({ id: 'read', isRead: true }),
    createNotification({ id: 'first' }),
    createNotification({ id: 'second' }),
  ];
  expect(getUnsoldAuctionPrompt(notifications)?.id).toBe('first');
  expect(getUnsoldAuctionPrompt(notifications.slice(0, 2))).toBeNull();
});

test.each([
  [{ retailAlreadyLive: true, listingId: 'v1' }, { name: 'DealerInventory' }],
  [
    { retailAlreadyLive: 'true', listingId: 'v1' },
    { name: 'SellerAuctions', params: { focusListingId: 'v1' } },
  ],
  [{ listingId: 7 }, { name: 'SellerAuctions' }],
  [null, { name: 'SellerAuctions' }],
])('%j leads to %j', (data, target) => {
  expect(unsoldAuctionTarget(createNotification({ data }))).toEqual(target);
});
