import type { RouteTarget } from '@/core/navigationRef';
import { request, send } from '@/core/requests/request';
import type { Notification } from '@/data/notifications/notificationsApi';
import type { PartnerProfile } from '@/data/services/servicesApi';

/** Sent with a dismissal, so that the server knows which words the person has read. */
const DEALER_SERVICES_NOTICE_VERSION = 2;

/** The signed-in account, with what its owner has put aside. */
export type DealerAccount = Pick<PartnerProfile, 'id' | 'dealerProfile'> & {
  preferences?: { dealerServicesNoticeV1?: unknown } | null;
};

export const getDealerAccount = () => request<DealerAccount>('GET', '/users/me');

export const dismissServicesNotice = () =>
  send('PATCH', '/users/me/introduction', {
    action: 'services_dismissed',
    version: DEALER_SERVICES_NOTICE_VERSION,
  });

export const shouldShowDealerServicesNotice = (profile: DealerAccount, userId: string | undefined): boolean =>
  profile.id === userId && !!profile.dealerProfile && !profile.preferences?.dealerServicesNoticeV1;

/** The first news of an auction that ended without a sale, unless the person has read it. */
export const getUnsoldAuctionPrompt = (notifications: readonly Notification[]): Notification | null =>
  notifications.find(({ type, isRead }) => type === 'AUCTION_ENDED_NO_SALE' && !isRead) ?? null;

/** Where the vehicle can still be sold. */
export function unsoldAuctionTarget({ data }: Notification): RouteTarget {
  if (data?.retailAlreadyLive === true) return { name: 'DealerInventory' };
  const focusListingId = data?.listingId;
  return {
    name: 'SellerAuctions',
    ...(typeof focusListingId === 'string' && { params: { focusListingId } }),
  };
}
