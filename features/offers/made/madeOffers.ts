/*
 * Holds the rules behind the buyer's list of made offers: which view an offer belongs to, its
 * badge and notice, whether a counter can be answered, and whether delivery can be requested. The
 * functions are pure: the caller passes in the time, and offers are copied rather than changed.
 * The views are driven by one table, which filtering and empty messages both read through
 * `findOfferView`. `madeOfferNotice` builds on `getCounterState`, so the notice follows the same
 * response rights as the buttons.
 */
import { formatPounds } from '@/core/formats';
import type { DeliveryRequest } from '@/data/deliveries/deliveryRequestsApi';
import { type DealerCounterState, dealerCounterState } from '@/data/offers/counterRules';
import { agreedPrice, isNoLongerRespondable, type Offer, type OfferStatus } from '@/data/offers/offer';
import type { OfferNotice } from '@/data/offers/offerRules';
import type { MainStackParamList } from '@/navigation/routeParams';
import type { Tone } from '@/ui/Badge';

/**
 * Derived from the route parameter, so a view can't be added to the table without the route
 * accepting it. Both the parameters and `view` are optional, hence the two `NonNullable`.
 */
export type OutgoingOfferView = NonNullable<NonNullable<MainStackParamList['BuyerOffers']>['view']>;

const isCurrent = (status: OfferStatus) => status === 'PENDING' || status === 'COUNTERED';

/**
 * The views overlap on purpose of their predicates: an ACCEPTED offer is in "history", "all" and
 * "accepted".
 */
export const OUTGOING_OFFER_VIEWS: readonly {
  value: OutgoingOfferView;
  label: string;
  heading: string;
  includes: (status: OfferStatus) => boolean;
  empty: string;
}[] = [
  {
    value: 'current',
    label: 'Current',
    heading: 'Current Offers',
    includes: isCurrent,
    empty: 'No current offers.',
  },
  {
    value: 'history',
    label: 'History',
    heading: 'Offer History',
    // Defined as the opposite of current, so each offer is in exactly one of these two views, even
    // if its status is unknown.
    includes: (status) => !isCurrent(status),
    empty: 'No closed offer history yet.',
  },
  {
    value: 'all',
    label: 'All',
    heading: 'All Offers',
    includes: () => true,
    empty: 'No outgoing offers.',
  },
  {
    value: 'accepted',
    label: 'Accepted',
    heading: 'Accepted Offers',
    includes: (status) => status === 'ACCEPTED',
    empty: 'No accepted offers yet.',
  },
  {
    value: 'rejected',
    label: 'Rejected',
    heading: 'Rejected Offers',
    includes: (status) => status === 'REJECTED',
    empty: 'No rejected offers.',
  },
  {
    value: 'cancelled',
    label: 'Cancelled',
    heading: 'Cancelled / Withdrawn Offers',
    includes: (status) => status === 'CANCELLED' || status === 'WITHDRAWN',
    empty: 'No cancelled or withdrawn offers.',
  },
];

/** Returns `undefined` for a missing view, and for an unknown one, which a link may contain. */
export const findOfferView = (view?: OutgoingOfferView) =>
  OUTGOING_OFFER_VIEWS.find(({ value }) => value === view);

/**
 * An unknown view matches no status, so its list is empty rather than unfiltered.
 */
const matchesOutgoingOfferView = (status: OfferStatus, view: OutgoingOfferView): boolean =>
  findOfferView(view)?.includes(status) ?? false;

export const filterOutgoingOffers = (offers: readonly Offer[], view: OutgoingOfferView): Offer[] =>
  offers.filter(({ status }) => matchesOutgoingOfferView(status, view));

export const outgoingOfferEmptyMessage = (view: OutgoingOfferView): string | undefined =>
  findOfferView(view)?.empty;

export const formatPoundsAndPence = (pounds: number): string => formatPounds(pounds, 'always');

/**
 * PENDING has no entry, because the fallback in `madeOfferBadge` covers it.
 */
const badges: Partial<Record<OfferStatus, { label: string; tone: Tone }>> = {
  COUNTERED: { label: 'COUNTER-OFFER', tone: 'current' },
  ACCEPTED: { label: 'ACCEPTED', tone: 'good' },
  REJECTED: { label: 'REJECTED', tone: 'over' },
  WITHDRAWN: { label: 'WITHDRAWN', tone: 'over' },
  CANCELLED: { label: 'CANCELLED', tone: 'over' },
};

/** An unknown status, which a newer server may send, shows as "PENDING". */
export const madeOfferBadge = ({ status }: Offer) =>
  badges[status] ?? { label: 'PENDING', tone: 'waiting' as const };

/** On `BuyerOffersScreen`, users may try to respond to an expired counter: the server decides. */
export function getCounterState(offer: Offer, isDealer: boolean, now: number): DealerCounterState {
  // For private buyers, the rules get a copy of the offer without its expiry, so the time can't
  // take away the right to respond. The original offer keeps its expiry for display.
  const state = dealerCounterState(isDealer ? offer : { ...offer, counterExpiresAt: null }, now);
  // Without a seller's price there is nothing to accept. `canCounter` is narrowed below for the
  // same reason, while the other fields of the state pass through unchanged.
  const canRespond = state.canRespond && offer.sellerCounterAmount !== null;
  return { ...state, canRespond, canCounter: state.canCounter && canRespond };
}

const createEndedNotice = (text: string): OfferNotice => ({
  tone: 'over',
  icon: 'close-circle-outline',
  text,
});

/**
 * The order of the checks matters. Closed statuses come first, so an accepted offer on a SOLD
 * listing reads "Purchase completed." and not "no longer available". Listing availability comes
 * before the counter checks, because a counter on a withdrawn listing needs no advice about
 * answering it.
 */
export function madeOfferNotice(offer: Offer, isDealer: boolean, now: number): OfferNotice | null {
  const { status, lastCounteredBy, sellerCounterAmount, listing } = offer;
  if (status === 'ACCEPTED') {
    // A seller's counter means that the price was negotiated. An offer of 8000 accepted directly
    // is "Your offer of £8,000.00"; after a counter of 9500 it is "Your negotiated price of
    // £9,500.00".
    const priceName = sellerCounterAmount === null ? 'offer' : 'negotiated price';
    return {
      tone: 'good',
      icon: 'checkmark-circle-outline',
      text:
        listing?.status === 'SOLD'
          ? 'Purchase completed.'
          : `Your ${priceName} of ${formatPoundsAndPence(agreedPrice(offer))} was accepted! Arrange payment and collection with the seller; once paid, either of you can complete the sale.`,
    };
  }
  // After a seller's counter, it may have been the buyer who declined.
  if (status === 'REJECTED') {
    return createEndedNotice(
      `This offer was declined${lastCounteredBy === 'SELLER' ? '' : ' by the seller'}.`,
    );
  }
  if (status === 'WITHDRAWN') return createEndedNotice('You withdrew this offer.');
  if (status === 'CANCELLED') return createEndedNotice('This offer was cancelled.');
  if (isNoLongerRespondable(offer)) return createEndedNotice('This listing is no longer available.');
  // Pending offers and unknown statuses get no notice while the listing is available.
  if (status !== 'COUNTERED') return null;
  const { expired, canRespond, limitReached } = getCounterState(offer, isDealer, now);
  // Must come before the limit check: a dealer can't accept or decline an expired counter.
  if (expired) return createEndedNotice('Counter has expired. Refresh your offers.');
  // `canRespond` is required because the text tells the buyer to use Accept or Decline, which the
  // card shows only then.
  if (canRespond && limitReached) {
    return {
      tone: 'waiting',
      icon: 'lock-closed-outline',
      text: 'Counter limit reached — Accept or Decline.',
    };
  }
  // A seller's counter needs no further explanation. Below this line, the buyer is the one who
  // waits.
  if (lastCounteredBy === 'SELLER') return null;
  return {
    tone: 'planned',
    icon: 'time-outline',
    text: isDealer
      ? 'Awaiting seller’s response to your counter.'
      : 'Counter sent — awaiting seller response',
  };
}

/**
 * Returns an updater for the list. The sent request goes first and replaces an entry with the same
 * id: sending a new B to [A, B] gives [B, A]. An unknown id is simply added.
 */
export const upsertDelivery = (sent: DeliveryRequest) => (requests: DeliveryRequest[]) => [
  sent,
  ...requests.filter(({ id }) => id !== sent.id),
];

/** Once the vehicle is reserved, only the buyer with the accepted offer can request delivery. */
export const canRequestDelivery = ({ status, listing }: Offer): boolean =>
  listing?.deliveryAvailable === true && (status === 'ACCEPTED' || listing.status === 'ACTIVE');
