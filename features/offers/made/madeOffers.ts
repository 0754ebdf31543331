import { formatPounds } from '@/core/formats';
import type { DeliveryRequest } from '@/data/deliveries/deliveryRequestsApi';
import { type DealerCounterState, dealerCounterState } from '@/data/offers/counterRules';
import { agreedPrice, isNoLongerRespondable, type Offer, type OfferStatus } from '@/data/offers/offer';
import type { OfferNotice } from '@/data/offers/offerRules';
import type { MainStackParamList } from '@/navigation/routeParams';
import type { Tone } from '@/ui/Badge';

export type OutgoingOfferView = NonNullable<NonNullable<MainStackParamList['BuyerOffers']>['view']>;

const isCurrent = (status: OfferStatus) => status === 'PENDING' || status === 'COUNTERED';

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

/** Nothing for a view that a link has made up. */
export const findOfferView = (view?: OutgoingOfferView) =>
  OUTGOING_OFFER_VIEWS.find(({ value }) => value === view);

const matchesOutgoingOfferView = (status: OfferStatus, view: OutgoingOfferView): boolean =>
  findOfferView(view)?.includes(status) ?? false;

export const filterOutgoingOffers = (offers: readonly Offer[], view: OutgoingOfferView): Offer[] =>
  offers.filter(({ status }) => matchesOutgoingOfferView(status, view));

export const outgoingOfferEmptyMessage = (view: OutgoingOfferView): string | undefined =>
  findOfferView(view)?.empty;

/** An amount as the pages of the buyer write it: "£950.00". */
export const formatPoundsAndPence = (pounds: number): string => formatPounds(pounds, 'always');

const badges: Partial<Record<OfferStatus, { label: string; tone: Tone }>> = {
  COUNTERED: { label: 'COUNTER-OFFER', tone: 'current' },
  ACCEPTED: { label: 'ACCEPTED', tone: 'good' },
  REJECTED: { label: 'REJECTED', tone: 'over' },
  WITHDRAWN: { label: 'WITHDRAWN', tone: 'over' },
  CANCELLED: { label: 'CANCELLED', tone: 'over' },
};

/** How an offer shows to its buyer. A state that this app doesn't know yet looks like a new offer. */
export const madeOfferBadge = ({ status }: Offer) =>
  badges[status] ?? { label: 'PENDING', tone: 'waiting' as const };

/** Which answers to the seller's counter a card offers. Private people may try a late one: the marketplace decides. */
export function getCounterState(offer: Offer, isDealer: boolean, now: number): DealerCounterState {
  const state = dealerCounterState(isDealer ? offer : { ...offer, counterExpiresAt: null }, now);
  const canRespond = state.canRespond && offer.sellerCounterAmount !== null;
  return { ...state, canRespond, canCounter: state.canCounter && canRespond };
}

const createEndedNotice = (text: string): OfferNotice => ({
  tone: 'over',
  icon: 'close-circle-outline',
  text,
});

/** What a card says under the figures: what has come of the offer, or what it waits for. */
export function madeOfferNotice(offer: Offer, isDealer: boolean, now: number): OfferNotice | null {
  const { status, lastCounteredBy, sellerCounterAmount, listing } = offer;
  if (status === 'ACCEPTED') {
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
  // Only the buyer can decline what the seller has named last.
  if (status === 'REJECTED') {
    return createEndedNotice(
      `This offer was declined${lastCounteredBy === 'SELLER' ? '' : ' by the seller'}.`,
    );
  }
  if (status === 'WITHDRAWN') return createEndedNotice('You withdrew this offer.');
  if (status === 'CANCELLED') return createEndedNotice('This offer was cancelled.');
  if (isNoLongerRespondable(offer)) return createEndedNotice('This listing is no longer available.');
  if (status !== 'COUNTERED') return null;
  const { expired, canRespond, limitReached } = getCounterState(offer, isDealer, now);
  if (expired) return createEndedNotice('Counter has expired. Refresh your offers.');
  if (canRespond && limitReached) {
    return {
      tone: 'waiting',
      icon: 'lock-closed-outline',
      text: 'Counter limit reached — Accept or Decline.',
    };
  }
  if (lastCounteredBy === 'SELLER') return null;
  return {
    tone: 'planned',
    icon: 'time-outline',
    text: isDealer
      ? 'Awaiting seller’s response to your counter.'
      : 'Counter sent — awaiting seller response',
  };
}

/** The requests with this one as it stands now, or before all others where it's new. */
export const upsertDelivery = (sent: DeliveryRequest) => (requests: DeliveryRequest[]) => [
  sent,
  ...requests.filter(({ id }) => id !== sent.id),
];

/** Whether the buyer can ask the seller to bring the vehicle: not one that goes to somebody else. */
export const canRequestDelivery = ({ status, listing }: Offer): boolean =>
  listing?.deliveryAvailable === true && (status === 'ACCEPTED' || listing.status === 'ACTIVE');
