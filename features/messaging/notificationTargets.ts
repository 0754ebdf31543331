import type { AccountRole } from '@/core/accountMapping';
import { auctionToListingParam, getAuction } from '@/data/auctions/auctionsApi';
import type { MainRoutes } from '@/navigation/routeParams';

type Source = Record<string, unknown>;

export interface NotificationTarget {
  screen: string;
  params?: object;
}

const ID = /^[A-Za-z0-9_-]+$/;

const target = (screen: keyof MainRoutes, params?: object): NotificationTarget => ({ screen, params });

/** A key stands on the record itself or on its nested data. An empty text there is a value, too. */
function reader(record: Source) {
  const nested = (record.data ?? {}) as Source;
  const value = (key: string) => record[key] ?? nested[key];
  const text = (key: string) => {
    const found = value(key);
    return typeof found === 'string' ? found : '';
  };
  return { value, text };
}

function readParams(params: unknown): object | undefined {
  let read = params;
  if (typeof params === 'string') {
    try {
      read = JSON.parse(params);
    } catch {
      return undefined;
    }
  }
  return typeof read === 'object' && read !== null ? read : undefined;
}

function roomInLink(link: string): string {
  const room = /[?&]room=([^&#]*)/i.exec(link)?.[1] ?? '';
  try {
    return decodeURIComponent(room);
  } catch {
    return room;
  }
}

async function auctionTarget(auctionId: string): Promise<NotificationTarget> {
  try {
    return target('LiveAuctionDetailed', { listing: auctionToListingParam(await getAuction(auctionId)) });
  } catch {
    return target('BuyerBids');
  }
}

/** The screens that belong to a kind of news, whatever its link says. */
function targetOfType(type: string, role: AccountRole, link: string): NotificationTarget | null {
  const isDealer = role === 'dealer';
  const asBuyer = link.includes('/buyer/');
  switch (type) {
    case 'ACCOUNT_WELCOME':
      if (role === 'contractor') return target('Services');
      return target(
        isDealer || role === 'finance_partner' || role === 'insurance_partner'
          ? 'PartnerDashboard'
          : 'UnifiedDashboard',
      );
    case 'OUTBID':
    case 'BID_PLACED':
    case 'AUCTION_WON':
      return target('BuyerBids');
    case 'OFFER_RECEIVED':
    case 'OFFER_COUNTERED':
      return target(isDealer ? 'DealerOffers' : role === 'seller' ? 'SellerOffers' : 'BuyerOffers');
    case 'OFFER_ACCEPTED':
    case 'OFFER_REJECTED':
    case 'OFFER_WITHDRAWN':
    case 'DEAL_CLOSED':
      if (asBuyer) return target(isDealer ? 'DealerMyOffers' : 'BuyerOffers');
      return target(isDealer ? 'DealerOffers' : 'SellerOffers');
    case 'KYC_APPROVED':
    case 'KYC_REJECTED':
      return target('DealerKYC');
    case 'LISTING_SUBMITTED':
    case 'LISTING_APPROVED':
    case 'LISTING_REJECTED':
      return target(isDealer ? 'DealerInventory' : 'SellerListings');
    case 'DELIVERY_REQUESTED':
    case 'DELIVERY_ACCEPTED':
    case 'DELIVERY_DECLINED':
    case 'DELIVERY_EXPIRED':
      return target(asBuyer ? 'BuyerDeliveryRequests' : 'SellerOffers');
    case 'PAYOUT_FAILED':
      return target('Settings');
    default:
      return null;
  }
}

/** The screen behind a path of the website. */
function targetOfLink(link: string, role: AccountRole): NotificationTarget | null {
  if (!link) return null;
  const isDealer = role === 'dealer';
  const path = link.replace(/[?#].*$/s, '').replace(/\/$/, '');
  const providerJob = /^\/dashboard\/service\/jobs\/([A-Za-z0-9_-]+)$/.exec(path)?.[1];
  if (providerJob) return target('ProviderJobDetail', { jobId: providerJob });
  const customerJob = /^\/services\/jobs\/([A-Za-z0-9_-]+)$/.exec(path)?.[1];
  if (customerJob) return target('CustomerServiceJobDetail', { jobId: customerJob });
  if (path === '/dashboard/service/jobs') {
    return target('ProviderJobs', { initialTab: /[?&]tab=mine(&|$)/.test(link) ? 'assigned' : 'open' });
  }
  if (path === '/services/jobs') return target('CustomerServiceJobs');
  if (path === '/dashboard/service') return target('ProviderOverview');
  if (path === '/dashboard/service/capabilities' || path === '/dashboard/partner') {
    return target('PartnerDashboard');
  }

  const lower = link.toLowerCase();
  const room = roomInLink(link);
  const contains: [part: string, name: keyof MainRoutes, params?: object][] = [
    ['messages', room ? 'ChatScreen' : 'Messages', room ? { threadId: room } : undefined],
    ['dashboard/dealer/auctions/won', 'BuyerBids'],
    ['dashboard/dealer/offers', 'DealerOffers'],
    ['dashboard/dealer/my-offers', 'DealerMyOffers'],
    ['dashboard/buyer/offers', isDealer ? 'DealerMyOffers' : 'BuyerOffers'],
    ['dashboard/seller/offers', isDealer ? 'DealerOffers' : 'SellerOffers'],
    ['dashboard/dealer/inventory', 'DealerInventory'],
    ['dashboard/seller/inventory', isDealer ? 'DealerInventory' : 'SellerListings'],
    ['dashboard/seller/listings', isDealer ? 'DealerInventory' : 'SellerListings'],
    ['dashboard/buyer/delivery', 'BuyerDeliveryRequests'],
    ['dashboard/dealer/kyc', 'DealerKYC'],
    ['settings', 'Settings'],
  ];
  const found = contains.find(([part]) => lower.includes(part));
  return found ? target(found[1], found[2]) : null;
}

/** The screen that a notification opens: a stored one, or the data of a push. Null when nothing fits. */
export async function resolveMobileNotificationTarget(
  notification: Source,
  role: AccountRole,
): Promise<NotificationTarget | null> {
  const { value, text } = reader(notification);
  const type = text('type');
  const link = text('link');
  const entity = text('entityType').toUpperCase();

  const jobId = text('jobId') || (entity === 'SERVICE_JOB' ? text('entityId') : '');
  if (ID.test(jobId)) {
    if (['SERVICE_JOB_AVAILABLE', 'SERVICE_QUOTE_DECLINED', 'SERVICE_PAYOUT_RELEASED'].includes(type)) {
      return target('ProviderJobDetail', { jobId });
    }
    if (['SERVICE_QUOTE_RECEIVED', 'SERVICE_JOB_COMPLETED'].includes(type)) {
      return target('CustomerServiceJobDetail', { jobId });
    }
  }
  if (text('screen')) return { screen: text('screen'), params: readParams(value('params')) };
  if (type === 'MESSAGE_RECEIVED' || type === 'NEW_MESSAGE') {
    const room = text('roomId') || roomInLink(link);
    if (room) return target('ChatScreen', { threadId: room });
  }
  if (type === 'AUCTION_WIN_EXPIRED') return target('BuyerBids');
  const auctionId = text('auctionId') || (entity === 'AUCTION' ? text('entityId') : '');
  const isAboutAuction =
    entity === 'AUCTION' || type.startsWith('AUCTION_') || type === 'OUTBID' || type === 'BID_PLACED';
  if (auctionId && isAboutAuction) return auctionTarget(auctionId);
  return targetOfType(type, role, link) ?? targetOfLink(link, role);
}
