/*
 * Turns a notification's fields into a screen and its params. The resolver goes through its
 * sources in a fixed order, and the first that gives a screen wins: job ids, a screen named in the
 * notification, message rooms, auctions, the type, then the link. A job or room id that fails its
 * check leads on to the next source instead of ending the search. Values arrive unchecked, so job
 * and thread ids must match a pattern and named screens must be in a fixed list. Only the auction
 * step waits for a request.
 */
import { getOwnValue } from '@/core/getOwnValue';
import type { RouteTarget } from '@/core/navigationRef';
import type { AccountRole } from '@/core/session/accountMapping';
import { auctionToListingParam, getAuction } from '@/data/auctions/auctionsApi';
import { findDashboardPath, websiteTarget } from '@/navigation/links/websitePages';
import type { MainStackParamList } from '@/navigation/routeParams';

type NotificationFields = Record<string, unknown>;

/**
 * `params` is a plain object, so the compiler doesn't check it against the params that the screen
 * expects.
 */
interface NotificationTarget {
  screen: RouteTarget['name'];
  params?: object;
}

const createTarget = (screen: RouteTarget['name'], params?: object): NotificationTarget => ({
  screen,
  params,
});

/**
 * Accepts 1 to 128 letters, digits, underscores and hyphens. This refuses the empty string and
 * path characters, as in 'a/b' or '../pay'.
 */
const isId = (value: unknown): value is string =>
  typeof value === 'string' && /^[A-Za-z0-9_-]{1,128}$/.test(value);

/**
 * Returns functions that read a field from the notification. If the field is missing or `null`, they read it from
 * `data`.
 */
function createFieldReader(notification: NotificationFields) {
  const nested = (notification.data ?? {}) as NotificationFields;
  // An empty string counts as present: { link: '', data: { link: '/x' } } gives '', not '/x'.
  const value = (key: string) => notification[key] ?? nested[key];
  // Gives '' for anything that isn't a string, so callers can chain `||` and call string methods
  // without further checks.
  const text = (key: string) => {
    const found = value(key);
    return typeof found === 'string' ? found : '';
  };
  return { value, text };
}

/**
 * The screens that a notification can open by name, without an id. Notifications can be forged, so opening one of these
 * screens must not pay for, change or delete anything.
 */
const ALLOWED_SCREENS: readonly string[] = [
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

/** Further screens that a notification can open by name, with the param for their id. */
const ALLOWED_SCREENS_WITH_ID: { [Name in keyof MainStackParamList]?: string } = {
  ChatScreen: 'threadId',
  CustomerServiceJobDetail: 'jobId',
  ProviderJobDetail: 'jobId',
};

function parseParams(params: unknown): NotificationFields {
  try {
    // Takes JSON text or an object. `Object` turns null and undefined into {}, so looking up a key
    // in the result can't throw. Text that can't be parsed, such as '{', gives {} too.
    return Object(typeof params === 'string' ? JSON.parse(params) : params);
  } catch {
    return {};
  }
}

/** Returns the allowed screen that the notification names, or `null`. Takes only the id from the params. */
function getNamedTarget(name: string, params: unknown): NotificationTarget | null {
  const screen = name as keyof MainStackParamList;
  if (ALLOWED_SCREENS.includes(screen)) return createTarget(screen);
  // The name can be any text. A plain lookup of 'constructor' would find the function that objects
  // inherit instead of a param name.
  const key = getOwnValue(ALLOWED_SCREENS_WITH_ID, screen);
  const id = key && parseParams(params)[key];
  return key && isId(id) ? createTarget(screen, { [key]: id }) : null;
}

/**
 * Reads the room up to the next & or #, in any letter case: '/messages?ROOM=r%2D1#x' gives 'r-1'.
 * Decoding can bring back slashes, so callers must check the result with `isId`.
 */
function getRoomIdFromLink(link: string): string {
  const room = /[?&]room=([^&#]*)/i.exec(link)?.[1] ?? '';
  try {
    return decodeURIComponent(room);
  } catch {
    // Decoding fails only on a malformed % sequence, so the raw text still holds a % and `isId`
    // refuses it.
    return room;
  }
}

async function getAuctionTarget(auctionId: string): Promise<NotificationTarget> {
  try {
    // The await has to stay inside the `try`. Any failed request then opens BuyerBids, whether the
    // auction is gone or the connection failed.
    return createTarget('LiveAuctionDetailed', {
      listing: auctionToListingParam(await getAuction(auctionId)),
    });
  } catch {
    return createTarget('BuyerBids');
  }
}

/** For some offer and delivery types, the screen depends on whether `link` is for the buyer or the seller. */
function getTargetByType(type: string, role: AccountRole, link: string): NotificationTarget | null {
  const isDealer = role === 'dealer';
  // A missing link counts as not buying, so an accepted offer without one opens the screen for
  // received offers, even for a buyer.
  const isBuying = /\/buyer\/|\/my-offers/.test(link);
  const offersMadeScreen = isDealer ? 'DealerMyOffers' : 'BuyerOffers';
  const offersReceivedScreen = isDealer ? 'DealerOffers' : 'SellerOffers';
  /** `BuyerOffers` has a view for each kind of closed offer. */
  const getClosedOfferTarget = (view: 'accepted' | 'rejected' | 'cancelled') =>
    isBuying && !isDealer
      ? createTarget(offersMadeScreen, { view })
      : createTarget(isBuying ? offersMadeScreen : offersReceivedScreen);
  switch (type) {
    case 'ACCOUNT_WELCOME':
      if (role === 'contractor') return createTarget('Services');
      return createTarget(
        isDealer || role === 'finance_partner' || role === 'insurance_partner'
          ? 'PartnerDashboard'
          : 'UnifiedDashboard',
      );
    // These types get here only without an auction id. With one, the resolver has already opened
    // the auction.
    case 'OUTBID':
    case 'BID_PLACED':
    case 'AUCTION_WON':
      return createTarget('BuyerBids');
    case 'OFFER_RECEIVED':
      return createTarget(offersReceivedScreen);
    case 'OFFER_COUNTERED':
      // Without a telling link, the role decides: dealers and sellers see the offers they
      // received, other roles the offers they made. A link with '/seller/' moves a buyer to
      // SellerOffers, and one with '/buyer/' moves a dealer to DealerMyOffers.
      return createTarget(
        isBuying || (!isDealer && role !== 'seller' && !link.includes('/seller/'))
          ? offersMadeScreen
          : offersReceivedScreen,
      );
    case 'OFFER_ACCEPTED':
    case 'DEAL_CLOSED':
      return getClosedOfferTarget('accepted');
    case 'OFFER_REJECTED':
      return getClosedOfferTarget('rejected');
    case 'OFFER_WITHDRAWN':
      return getClosedOfferTarget('cancelled');
    case 'LEAD_CALL':
      return createTarget('DealerLeads');
    case 'KYC_APPROVED':
    case 'KYC_REJECTED':
      return createTarget('DealerKYC');
    case 'LISTING_SUBMITTED':
    case 'LISTING_APPROVED':
    case 'LISTING_REJECTED':
    case 'LISTING_UNPUBLISHED':
      return createTarget(isDealer ? 'DealerInventory' : 'SellerListings');
    case 'DELIVERY_REQUESTED':
    case 'DELIVERY_ACCEPTED':
    case 'DELIVERY_DECLINED':
    case 'DELIVERY_EXPIRED':
      return createTarget(isBuying ? 'BuyerDeliveryRequests' : 'SellerOffers');
    case 'PAYOUT_FAILED':
      return createTarget('Settings');
    default:
      // Lets the resolver go on to the link.
      return null;
  }
}

function getTargetByLink(link: string, role: AccountRole): NotificationTarget | null {
  // The capture group makes `split` keep the text after the first ? or #:
  // '/dashboard/service/jobs?tab=mine' gives the path and 'tab=mine'. Without either sign, `query`
  // is undefined and the search params are empty.
  const [path = '', query] = link.split(/[?#](.*)/s);
  const findTarget = (page: string) =>
    websiteTarget({ path: page, query: new URLSearchParams(query), role }, 'notification');
  const lowerCaseLink = link.toLowerCase();

  const exactTarget = findTarget(path.replace(/\/$/, ''));
  if (exactTarget) return createTarget(exactTarget.name, exactTarget.params);
  if (lowerCaseLink.includes('messages')) {
    const threadId = getRoomIdFromLink(link);
    return isId(threadId) ? createTarget('ChatScreen', { threadId }) : createTarget('Messages');
  }
  // Looks for a dashboard page within the link once the whole path has failed, so a link to
  // '/Dashboard/Dealer/Inventory/7' still opens DealerInventory. The link's query is passed along
  // again.
  const page = findDashboardPath(lowerCaseLink);
  const found = page && findTarget(page);
  if (found) return createTarget(found.name, found.params);
  return lowerCaseLink.includes('settings') ? createTarget('Settings') : null;
}

/**
 * Returns the screen that a notification opens, or `null` if there is none. Accepts stored notifications and
 * push data.
 */
export async function resolveMobileNotificationTarget(
  notification: NotificationFields,
  role: AccountRole,
): Promise<NotificationTarget | null> {
  const { value, text } = createFieldReader(notification);
  const type = text('type');
  const link = text('link');
  const entity = text('entityType').toUpperCase();

  // `entityId` is used only if the entity is a job, because it can also be the id of something
  // else, such as an auction.
  const jobId = text('jobId') || (entity === 'SERVICE_JOB' ? text('entityId') : '');
  if (isId(jobId)) {
    if (['SERVICE_JOB_AVAILABLE', 'SERVICE_QUOTE_DECLINED', 'SERVICE_PAYOUT_RELEASED'].includes(type)) {
      return createTarget('ProviderJobDetail', { jobId });
    }
    if (['SERVICE_QUOTE_RECEIVED', 'SERVICE_JOB_COMPLETED'].includes(type)) {
      return createTarget('CustomerServiceJobDetail', { jobId });
    }
  }
  // Comes before the checks by type, so an allowed screen name wins over them. A name that isn't
  // allowed gives null, and the search goes on.
  const named = getNamedTarget(text('screen'), value('params'));
  if (named) return named;
  if (type === 'MESSAGE_RECEIVED' || type === 'NEW_MESSAGE') {
    const threadId = text('roomId') || getRoomIdFromLink(link);
    if (isId(threadId)) return createTarget('ChatScreen', { threadId });
  }
  // Must come before the auction check: the type starts with 'AUCTION_', so with an auction id it
  // would open the auction instead.
  if (type === 'AUCTION_WIN_EXPIRED') return createTarget('BuyerBids');
  const auctionId = text('auctionId') || (entity === 'AUCTION' ? text('entityId') : '');
  // An auction id alone isn't enough. An OFFER_ACCEPTED notification that carries one still opens
  // an offers screen, unless its entity is the auction.
  const isAboutAuction =
    entity === 'AUCTION' || type.startsWith('AUCTION_') || type === 'OUTBID' || type === 'BID_PLACED';
  if (auctionId && isAboutAuction) return getAuctionTarget(auctionId);
  return getTargetByType(type, role, link) ?? getTargetByLink(link, role);
}
