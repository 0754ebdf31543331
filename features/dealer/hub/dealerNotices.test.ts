/*
 * Checks the three pure decisions in `dealerNotices`: who sees the services notice, which
 * notification becomes the prompt, and where that prompt leads. No server is needed, as plain
 * objects stand in for accounts and notifications.
 */
import type { Notification } from '@/data/notifications/notificationsApi';
import {
  type DealerAccount,
  getUnsoldAuctionPrompt,
  shouldShowDealerServicesNotice,
  unsoldAuctionTarget,
} from './dealerNotices';

/**
 * By default an unread notification about an unsold auction, so each test names only the fields
 * that matter to it.
 */
const createNotification = (fields: object) =>
  ({ type: 'AUCTION_ENDED_NO_SALE', isRead: false, ...fields }) as Notification;

test.each<[string, DealerAccount, boolean]>([
  ['a dealership’s owner', { id: 'me', dealerProfile: {} }, true],
  [
    'an owner who has dismissed it',
    { id: 'me', dealerProfile: {}, preferences: { dealerServicesNoticeV1: { at: 'x' } } },
    false,
  ],
  ['staff', { id: 'me', dealerProfile: null }, false],
  ['another user', { id: 'other', dealerProfile: {} }, false],
])('decides whether to show the services notice to %s', (_, profile, isShown) => {
  expect(shouldShowDealerServicesNotice(profile, 'me')).toBe(isShown);
});

test('shows the first unread notification about an unsold vehicle', () => {
  const notifications = [
    createNotification({ id: 'sold', type: 'AUCTION_ENDED' }),
    createNotification({ id: 'read', isRead: true }),
    createNotification({ id: 'first' }),
    createNotification({ id: 'second' }),
  ];
  expect(getUnsoldAuctionPrompt(notifications)?.id).toBe('first');
  // The first two entries each fail one condition: "sold" has another type and "read" is already
  // read.
  expect(getUnsoldAuctionPrompt(notifications.slice(0, 2))).toBeNull();
});

// The notification's data is matched strictly: the string "true" doesn't count as live, and the
// number 7 isn't passed on as a listing ID.
test.each([
  [{ retailAlreadyLive: true, listingId: 'v1' }, { name: 'DealerInventory' }],
  [
    { retailAlreadyLive: 'true', listingId: 'v1' },
    { name: 'SellerAuctions', params: { focusListingId: 'v1' } },
  ],
  [{ listingId: 7 }, { name: 'SellerAuctions' }],
  [null, { name: 'SellerAuctions' }],
])('%j opens %j', (data, target) => {
  expect(unsoldAuctionTarget(createNotification({ data }))).toEqual(target);
});
