/*
 * Holds the dealer hub's rules for two prompts: the notice about dealer services and the one about
 * an unsold auction. The notice is decided from the account that `getDealerAccount` loads, and its
 * dismissal is saved on the server.
 */
import type { RouteTarget } from '@/core/navigationRef';
import { request, send } from '@/core/requests/request';
import type { Notification } from '@/data/notifications/notificationsApi';
import type { PartnerProfile } from '@/data/services/servicesApi';

/** Tells the server which version of the notice the user has dismissed. */
const DEALER_SERVICES_NOTICE_VERSION = 2;

export type DealerAccount = Pick<PartnerProfile, 'id' | 'dealerProfile'> & {
  preferences?: { dealerServicesNoticeV1?: unknown } | null;
};

export const getDealerAccount = () => request<DealerAccount>('GET', '/users/me');

export const dismissServicesNotice = () =>
  send('PATCH', '/users/me/introduction', {
    action: 'services_dismissed',
    version: DEALER_SERVICES_NOTICE_VERSION,
  });

/**
 * The ID comparison rejects a profile that belongs to another account, and an unknown user ID.
 * Staff have no `dealerProfile`, so they don't see the notice.
 */
export const shouldShowDealerServicesNotice = (profile: DealerAccount, userId: string | undefined): boolean =>
  profile.id === userId && !!profile.dealerProfile && !profile.preferences?.dealerServicesNoticeV1;

export const getUnsoldAuctionPrompt = (notifications: readonly Notification[]): Notification | null =>
  notifications.find(({ type, isRead }) => type === 'AUCTION_ENDED_NO_SALE' && !isRead) ?? null;

/**
 * Missing data, or an ID that isn't a string, still opens "SellerAuctions", just without a focused
 * listing.
 */
export function unsoldAuctionTarget({ data }: Notification): RouteTarget {
  if (data?.retailAlreadyLive === true) return { name: 'DealerInventory' };
  const focusListingId = data?.listingId;
  return {
    name: 'SellerAuctions',
    ...(typeof focusListingId === 'string' && { params: { focusListingId } }),
  };
}
