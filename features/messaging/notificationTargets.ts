import { getOwnValue } from '@/core/getOwnValue';
import type { RouteTarget } from '@/core/navigationRef';
import type { AccountRole } from '@/core/session/accountMapping';
import { auctionToListingParam, getAuction } from '@/data/auctions/auctionsApi';
import { findDashboardPath, websiteTarget } from '@/navigation/links/websitePages';
import type { MainStackParamList } from '@/navigation/routeParams';

type Source = Record<string, unknown>;

interface NotificationTarget {
  screen: RouteTarget['name'];
  params?: object;
}

const target = (screen: RouteTarget['name'], params?: object): NotificationTarget => ({ screen, params });

const isId = (value: unknown): value is string =>
  typeof value === 'string' && /^[A-Za-z0-9_-]{1,128}$/.test(value);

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

/**
 * The screens that a notification may name. Anybody can forge one: none of these pays, deletes, or shows what isn't the
 * person's own.
 */
const NAMED: readonly string[] = [
  'BuyerBids',
  'BuyerDeliveryRequests',
  'BuyerOffers',
  'BuyerPurchaseHistory',
  'CustomerServiceJobs',
  'DealerInventory',
  'DealerKYC',
  'DealerLeads',
  'DealerMyOffers',
  'DealerOffers',
  'DealerPurchases',
  'Earnings',
  'GuestEnquiries',
  'Messages',
  'Notifications',
  'PartnerDashboard',
  'ProviderJobs',
  'ProviderLeads',
  'ProviderOverview',
  'SaleCancellations',
  'SellerAuctions',
  'SellerListings',
  'SellerOffers',
  'Services',
  'Settings',
  'UnifiedDashboard',
  'WarrantyOrders',
] satisfies (keyof MainStackParamList)[];

/** These need to know of which record. */
const NAMED_WITH_ID: { [Name in keyof MainStackParamList]?: string } = {
  ChatScreen: 'threadId',
  CustomerServiceJobDetail: 'jobId',
  ProviderJobDetail: 'jobId',
};

function readParams(params: unknown): Source {
  try {
    return Object(typeof params === 'string' ? JSON.parse(params) : params);
  } catch {
    return {};
  }
}

/** The screen that the notification names itself, with nothing but the id that it needs. */
function namedTarget(name: string, params: unknown): NotificationTarget | null {
  const screen = name as keyof MainStackParamList;
  if (NAMED.includes(screen)) return target(screen);
  const key = getOwnValue(NAMED_WITH_ID, screen);
  const id = key && readParams(params)[key];
  return key && isId(id) ? target(screen, { [key]: id }) : null;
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

/** The screens that belong to a kind of news. Its link says on which side of an offer the person stands. */
function targetOfType(type: string, role: AccountRole, link: string): NotificationTarget | null {
  const isDealer = role === 'dealer';
  const isBuying = /\/buyer\/|\/my-offers/.test(link);
  const made = isDealer ? 'DealerMyOffers' : 'BuyerOffers';
  const received = isDealer ? 'DealerOffers' : 'SellerOffers';
  /** It no longer stands among the buyer's open offers. */
  const closed = (view: 'accepted' | 'rejected' | 'cancelled') =>
    isBuying && !isDealer ? target(made, { view }) : target(isBuying ? made : received);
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
      return target(received);
    case 'OFFER_COUNTERED':
      return target(
        isBuying || (!isDealer && role !== 'seller' && !link.includes('/seller/')) ? made : received,
      );
    case 'OFFER_ACCEPTED':
    case 'DEAL_CLOSED':
      return closed('accepted');
    case 'OFFER_REJECTED':
      return closed('rejected');
    case 'OFFER_WITHDRAWN':
      return closed('cancelled');
    case 'LEAD_CALL':
      return target('DealerLeads');
    case 'KYC_APPROVED':
    case 'KYC_REJECTED':
      return target('DealerKYC');
    case 'LISTING_SUBMITTED':
    case 'LISTING_APPROVED':
    case 'LISTING_REJECTED':
    case 'LISTING_UNPUBLISHED':
      return target(isDealer ? 'DealerInventory' : 'SellerListings');
    case 'DELIVERY_REQUESTED':
    case 'DELIVERY_ACCEPTED':
    case 'DELIVERY_DECLINED':
    case 'DELIVERY_EXPIRED':
      return target(isBuying ? 'BuyerDeliveryRequests' : 'SellerOffers');
    case 'PAYOUT_FAILED':
      return target('Settings');
    default:
      return null;
  }
}

/** The screen behind a path of the website, which may have anything around it. */
function targetOfLink(link: string, role: AccountRole): NotificationTarget | null {
  const [path = '', query] = link.split(/[?#](.*)/s);
  const open = (page: string) =>
    websiteTarget({ path: page, query: new URLSearchParams(query), role }, 'news');
  const lower = link.toLowerCase();

  const service = open(path.replace(/\/$/, ''));
  if (service) return target(service.name, service.params);
  if (lower.includes('messages')) {
    const threadId = roomInLink(link);
    return isId(threadId) ? target('ChatScreen', { threadId }) : target('Messages');
  }
  const page = findDashboardPath(lower);
  const found = page && open(page);
  if (found) return target(found.name, found.params);
  return lower.includes('settings') ? target('Settings') : null;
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
  if (isId(jobId)) {
    if (['SERVICE_JOB_AVAILABLE', 'SERVICE_QUOTE_DECLINED', 'SERVICE_PAYOUT_RELEASED'].includes(type)) {
      return target('ProviderJobDetail', { jobId });
    }
    if (['SERVICE_QUOTE_RECEIVED', 'SERVICE_JOB_COMPLETED'].includes(type)) {
      return target('CustomerServiceJobDetail', { jobId });
    }
  }
  const named = namedTarget(text('screen'), value('params'));
  if (named) return named;
  if (type === 'MESSAGE_RECEIVED' || type === 'NEW_MESSAGE') {
    const threadId = text('roomId') || roomInLink(link);
    if (isId(threadId)) return target('ChatScreen', { threadId });
  }
  if (type === 'AUCTION_WIN_EXPIRED') return target('BuyerBids');
  const auctionId = text('auctionId') || (entity === 'AUCTION' ? text('entityId') : '');
  const isAboutAuction =
    entity === 'AUCTION' || type.startsWith('AUCTION_') || type === 'OUTBID' || type === 'BID_PLACED';
  if (auctionId && isAboutAuction) return auctionTarget(auctionId);
  return targetOfType(type, role, link) ?? targetOfLink(link, role);
}
