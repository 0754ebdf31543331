/*
 * Turns auctions, cancellation requests and counts into the entries of two to-do lists, one for a
 * dealership and one for the personal dashboard. Provisional offers and unpaid fees get an entry
 * per auction, while tasks such as buyer offers or messages are summarized in one entry per kind.
 * The list helpers return arrays, empty if there's nothing to do, so the two builders can spread
 * them in order of urgency. The builders get the current time and all data as arguments and load
 * nothing themselves.
 */
import { formatWeekdayTime } from '@/core/formats';
import type { Auction } from '@/data/auctions/auctionsApi';
import { getProvisionalOfferDeadline, provisionalPending } from '@/data/auctions/provisionalOffer';
import { isWaitingForSeller } from '@/data/auctions/sellerAuctionStage';
import { vehicleName } from '@/data/listings/vehicleName';
import type { SaleCancellation } from '@/data/sales/saleCancellation';

export type AttentionKind =
  | 'verification'
  | 'cancellations'
  | 'provisional'
  | 'fee'
  | 'offers'
  | 'handovers'
  | 'handover'
  | 'incomingOffers'
  | 'counterOffers'
  | 'deliveryRequests'
  | 'messages';

/** An entry in a dashboard's to-do list. */
export interface AttentionItem {
  /**
   * Unique within a list: entries for a single auction add its id to the kind, as in `fee-a2`, and
   * the others use the kind alone.
   */
  key: string;
  kind: AttentionKind;
  title: string;
  detail: string;
  /** The auction's path on the website. Only set for the kinds "provisional" and "fee". */
  href?: string;
  urgent?: boolean;
  /** The deadline as a timestamp in milliseconds. */
  dueBy?: number;
  /** A timestamp in milliseconds. The entry is hidden from then on. */
  expiresAt?: number;
}

/**
 * The `||` operators also skip an empty string. A listing with only the title "Barn find" is
 * called "Barn find", and one without any details gets the fallback, such as "vehicle".
 */
const getVehicleName = ({ listing }: Auction, fallback: string): string =>
  vehicleName(listing) || listing?.title || fallback;

/** Returns an entry for each offer below the reserve that the seller can still accept or decline. */
function getProvisionalItems(
  auctions: readonly Auction[],
  now: number,
  fallback: string,
  detail: (deadline: string) => string,
): AttentionItem[] {
  // `flatMap` drops the auctions for which the callback returns `[]`, and adds a returned object
  // as one entry.
  return auctions.flatMap((auction) => {
    // This check has to come before the formatting below, because `toISOString` throws a
    // `RangeError` for an invalid date. If the listing or its bids are missing, the bid is passed
    // as `undefined`.
    if (!provisionalPending(auction, auction.listing?.bids?.[0], now)) return [];
    const { id } = auction;
    // An offer made on 2 July at 12:00 UTC has its deadline 72 hours later, on 5 July at 12:00
    // UTC. The text shows this as 13:00 UK time.
    const deadline = getProvisionalOfferDeadline(auction);
    return {
      key: `provisional-${id}`,
      kind: 'provisional',
      title: `Decide on the offer for your ${getVehicleName(auction, fallback)}`,
      detail: detail(`${formatWeekdayTime(new Date(deadline).toISOString())} UK time`),
      href: `/auctions/live/${id}`,
      urgent: true,
      dueBy: deadline,
      expiresAt: deadline,
    };
  });
}

/**
 * Returns at most one entry for a whole kind of task. `singular` is a complete title, while
 * `plural` gets the number in front: a count of 2 with "unread messages" gives "2 unread
 * messages", and 0 gives no entry. The kind is also the key, so a list can contain only one
 * summary of each kind.
 */
function summarize(
  kind: AttentionKind,
  count: number,
  singular: string,
  plural: string,
  detail: string,
): AttentionItem[] {
  return count > 0 ? [{ key: kind, kind, title: count === 1 ? singular : `${count} ${plural}`, detail }] : [];
}

/**
 * Copies the entries instead of changing them. An empty list stays empty, so the result of
 * `summarize` can be passed in directly.
 */
const markUrgent = (items: AttentionItem[]): AttentionItem[] =>
  items.map((item) => ({ ...item, urgent: true }));

/**
 * `viewer` may be missing, and such a request isn't counted. With two requests that the user can
 * respond to, one that they can't and one without `viewer`, the title starts with "2 requests".
 */
const getCancellationItems = (requests: readonly SaleCancellation[]): AttentionItem[] =>
  markUrgent(
    summarize(
      'cancellations',
      requests.filter(({ viewer }) => viewer?.canRespond).length,
      '1 request to cancel a sale is waiting for your reply',
      'requests to cancel a sale are waiting for your reply',
      'Agree, or decline and keep the sale.',
    ),
  );

/**
 * The lists share this one object, so changing it in one list would change it in the others.
 */
const verificationItem: AttentionItem = {
  key: 'verification',
  kind: 'verification',
  title: 'Your dealership isn’t verified yet',
  detail: 'See what’s missing, or check the progress of your application.',
  urgent: true,
};

/**
 * The data can be passed in regardless of permissions, since `buildAttentionItems` leaves out what
 * the flags don't allow. Verification, cancellation requests and messages don't depend on the
 * three `can…` flags.
 */
interface DealerChecks {
  /** Whether the dealership is unverified and the user owns it. */
  needsVerification: boolean;
  /**
   * Required for the entries about provisional offers and handovers.
   */
  canManageInventory: boolean;
  /**
   * Required for the entries about unpaid buyer fees.
   */
  canViewPurchases: boolean;
  canManageOffers: boolean;
  cancellations: readonly SaleCancellation[];
  myAuctions: readonly Auction[];
  wonAuctions: readonly Auction[];
  pendingOffers: number;
  unreadMessages: number;
  /**
   * A timestamp in milliseconds. It decides which provisional offers have expired, but fee
   * deadlines aren't compared with it.
   */
  now: number;
}

/**
 * Builds a dealership's to-do list, most urgent first. `AttentionPanel` then moves entries with a deadline to
 * the top.
 */
export function buildAttentionItems(checks: DealerChecks): AttentionItem[] {
  const { canManageInventory, canViewPurchases, canManageOffers, now } = checks;
  // Two kinds of entries are taken from this list, so emptying it removes both the provisional
  // offers and the handovers.
  const myAuctions = canManageInventory ? checks.myAuctions : [];
  const wonAuctions = canViewPurchases ? checks.wonAuctions : [];
  // Requiring a deadline here means that the `?? ''` fallbacks below never take effect and only
  // satisfy the type checker. An unpaid fee stays in the list after its deadline has passed.
  const unpaidAuctions = wonAuctions.filter(
    ({ status, buyerFeePaid, buyerRefusedAt, buyerFeeDeadlineAt }) =>
      status === 'ENDED' && !buyerFeePaid && !buyerRefusedAt && buyerFeeDeadlineAt,
  );
  // The order of these spreads is the order of the list. For example, a provisional offer comes
  // before an unpaid fee, and both come before the summaries of buyer offers, handovers and
  // messages.
  return [
    ...(checks.needsVerification ? [verificationItem] : []),
    ...getCancellationItems(checks.cancellations),
    ...getProvisionalItems(
      myAuctions,
      now,
      'vehicle',
      (deadline) =>
        `The highest bid was below your reserve. Accept or decline before ${deadline}, or it expires.`,
    ),
    ...unpaidAuctions.map(
      (auction): AttentionItem => ({
        key: `fee-${auction.id}`,
        kind: 'fee',
        title: `Pay the £125 buyer fee for the ${getVehicleName(auction, 'vehicle')}`,
        detail: `You won this auction. Pay by ${formatWeekdayTime(auction.buyerFeeDeadlineAt ?? '')} UK time to keep the vehicle and unlock the seller's contact details.`,
        href: `/auctions/live/${auction.id}`,
        urgent: true,
        dueBy: Date.parse(auction.buyerFeeDeadlineAt ?? ''),
      }),
    ),
    ...summarize(
      'offers',
      canManageOffers ? checks.pendingOffers : 0,
      '1 buyer offer is waiting for your reply',
      'buyer offers are waiting for your reply',
      'Accept, decline or counter each offer.',
    ),
    ...summarize(
      'handovers',
      myAuctions.filter(isWaitingForSeller).length,
      '1 sold auction needs your next step',
      'sold auctions need your next step',
      'Confirm payment, hand the vehicle over, then upload the handover proof.',
    ),
    ...summarize(
      'messages',
      checks.unreadMessages,
      '1 unread message',
      'unread messages',
      'Customers and Velostra support.',
    ),
  ];
}

/**
 * Unlike `DealerChecks`, this has no permission flags. Offers, delivery requests and messages
 * arrive as finished counts, while handovers are counted from `myAuctions`.
 */
interface UserChecks {
  now: number;
  cancellations: readonly SaleCancellation[];
  myAuctions: readonly Auction[];
  incomingOffers: number;
  counterOffersAwaitingMe: number;
  pendingDeliveryRequests: number;
  unreadMessages: number;
}

/**
 * Builds the to-do list of the personal dashboard, most urgent first. `AttentionPanel` then moves entries with a
 * deadline to the top.
 */
export const buildUserAttentionItems = (checks: UserChecks): AttentionItem[] => [
  ...getCancellationItems(checks.cancellations),
  ...getProvisionalItems(
    checks.myAuctions,
    checks.now,
    'car',
    (deadline) =>
      `Your auction ended below your reserve. Accept or decline the highest offer before ${deadline}, or it expires.`,
  ),
  ...markUrgent(
    summarize(
      'handover',
      checks.myAuctions.filter(isWaitingForSeller).length,
      'Your sold car needs your next step',
      'sold cars need your next step',
      'Confirm the buyer has paid you, hand the car over, then upload the handover photo to receive your £100 bonus.',
    ),
  ),
  ...summarize(
    'incomingOffers',
    checks.incomingOffers,
    '1 buyer offer is waiting for your reply',
    'buyer offers are waiting for your reply',
    'Accept, decline or make a counter-offer.',
  ),
  ...summarize(
    'counterOffers',
    checks.counterOffersAwaitingMe,
    'A seller replied to your offer with a new price',
    'sellers replied to your offers with a new price',
    'Accept the new price, decline it or change your offer.',
  ),
  ...summarize(
    'deliveryRequests',
    checks.pendingDeliveryRequests,
    '1 buyer asked you about delivery',
    'buyers asked you about delivery',
    'Accept or decline each delivery request.',
  ),
  ...summarize(
    'messages',
    checks.unreadMessages,
    '1 unread message',
    'unread messages',
    'From buyers, sellers and Velostra support.',
  ),
];
