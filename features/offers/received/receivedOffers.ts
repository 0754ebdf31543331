/*
 * Turns parsed offers into what the seller's views show, without keeping state or changing the
 * offers. `isDealerOfferRespondable` decides what needs a reply, both for a group's `pendingCount`
 * and for the dealership's pending metric, so the two agree. Groups follow the order of the input,
 * so sorting with `sortListingFirst` before `groupOffers` puts the selected vehicle's group on
 * top.
 */
import { formatPounds } from '@/core/formats';
import {
  isDealerOfferRespondable,
  isNoLongerRespondable,
  type Offer,
  type OfferStatus,
} from '@/data/offers/offer';
import type { OfferNotice } from '@/data/offers/offerRules';
import type { Tone } from '@/ui/Badge';
import type { IconName } from '@/ui/icons';

/**
 * PENDING is absent on purpose of the lookup below: a status without a tone gets the pending label
 * and the waiting tone.
 */
const tones: Partial<Record<OfferStatus, Tone>> = {
  ACCEPTED: 'good',
  REJECTED: 'over',
  COUNTERED: 'planned',
  WITHDRAWN: 'over',
  CANCELLED: 'over',
};

/** The label is "PENDING" for an unknown status, which a newer server may send. */
export function receivedOfferBadge({ status }: Offer): { label: string; tone: Tone } {
  const tone = tones[status];
  return tone ? { label: status, tone } : { label: 'PENDING', tone: 'waiting' };
}

/**
 * The check for an unavailable vehicle comes first, so it replaces the counter text on a countered
 * offer.
 */
export function receivedOfferNotice(offer: Offer): OfferNotice | null {
  const { status, lastCounteredBy, buyerCounterAmount, sellerCounterAmount } = offer;
  if (isNoLongerRespondable(offer)) {
    return {
      tone: 'over',
      icon: 'close-circle-outline',
      text: 'This vehicle isn’t for sale right now, so you can’t reply to this offer.',
    };
  }
  if (status !== 'COUNTERED') return null;
  // The leading space belongs to the result, so a null amount leaves no gap: 9000 gives "BUYER
  // COUNTERED — £9,000", and null gives "BUYER COUNTERED".
  const formatAfter = (mark: string, amount: number | null) =>
    amount === null ? '' : ` ${mark} ${formatPounds(amount, 'asGiven')}`;
  // Any value other than BUYER, null included, reads as the seller's own counter.
  return lastCounteredBy === 'BUYER'
    ? {
        tone: 'waiting',
        icon: 'return-up-back-outline',
        text: `BUYER COUNTERED${formatAfter('—', buyerCounterAmount)}`,
      }
    : {
        tone: 'planned',
        icon: 'time-outline',
        text: `Counter sent${formatAfter('·', sellerCounterAmount)} — awaiting buyer response`,
      };
}

export interface OfferGroup {
  key: string;
  title: string;
  photo: string | null;
  offers: Offer[];
  /** The number of offers that need a reply from the seller. */
  pendingCount: number;
}

/**
 * Two filters keep the original order within each part and build a new array, leaving the input as
 * it was.
 */
export const sortListingFirst = (listingId: string | undefined, offers: readonly Offer[]): Offer[] => {
  const isForListing = (offer: Offer) => offer.listingId === listingId;
  return [...offers.filter(isForListing), ...offers.filter((offer) => !isForListing(offer))];
};

export function groupOffers(offers: readonly Offer[]): OfferGroup[] {
  const groups = new Map<string, OfferGroup>();
  for (const offer of offers) {
    // Without a listing id, the offer's own id is the key. Otherwise unrelated offers would fall
    // into one group.
    const key = offer.listingId ?? offer.id;
    const { title, images } = offer.listing ?? {};
    // Title and photo come from the first offer with this key. Later offers don't fill in missing
    // ones.
    const group = groups.get(key) ?? {
      key,
      title: title ?? 'Vehicle',
      photo: images?.[0] ?? null,
      offers: [],
      pendingCount: 0,
    };
    group.offers.push(offer);
    if (isDealerOfferRespondable(offer)) group.pendingCount += 1;
    // Setting an existing key again keeps its place in the map, so groups stay in order of first
    // appearance.
    groups.set(key, group);
  }
  return [...groups.values()];
}

/** Returns `null` if there are offers. `listingCount` is `null` if the listings aren't loaded. */
export function sellerOffersEmptyState(
  listingCount: number | null,
  offerCount: number,
): { title: string; description: string; noListings?: true } | null {
  if (offerCount > 0) return null;
  // The strict comparison keeps 0 apart from null, which falls through to the neutral text at the
  // end.
  if (listingCount === 0) {
    return { title: 'No listings to receive offers for.', description: '', noListings: true };
  }
  return listingCount
    ? {
        title: 'No offers yet',
        description: 'When a buyer makes an offer on one of your cars, it will appear here.',
      }
    : {
        title: 'No offers received',
        description: 'Offers from buyers on your listings will appear here.',
      };
}

interface DealerOfferMetric {
  key: 'pending' | 'accepted' | 'total';
  label: string;
  count: number;
  hint: string;
  icon: IconName;
  tone: Tone;
}

/**
 * The first two counts needn't add up to the total: rejected offers, for example, appear only in
 * the last.
 */
export function getDealerOfferMetrics(offers: readonly Offer[]): DealerOfferMetric[] {
  return [
    {
      key: 'pending',
      label: 'Pending Offers',
      count: offers.filter(isDealerOfferRespondable).length,
      hint: 'Action Required',
      icon: 'time-outline',
      tone: 'waiting',
    },
    {
      key: 'accepted',
      label: 'Accepted',
      count: offers.filter(({ status }) => status === 'ACCEPTED').length,
      hint: 'Closed',
      icon: 'trophy',
      tone: 'good',
    },
    {
      key: 'total',
      label: 'Total Received',
      count: offers.length,
      hint: '',
      icon: 'pricetag-outline',
      tone: 'planned',
    },
  ];
}
