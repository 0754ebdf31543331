import type { ListingType } from '@/data/listings/apiListing';
import type { IconName } from '@/ui/icons';

export type SellStepName = 'DETAILS' | 'MEDIA' | 'PRICING' | 'AUCTION' | 'REVIEW';

export interface SellStep {
  name: SellStepName;
  icon: IconName;
  title: string;
  /** On the button that leads here. */
  lead: string;
  what: string;
  why: string;
}

const steps: Record<SellStepName, Omit<SellStep, 'name'>> = {
  DETAILS: {
    icon: 'car-outline',
    title: 'Vehicle Details',
    lead: '',
    what: 'Enter the registration, check DVLA/MOT data, then complete the condition, ownership and legal declarations.',
    why: 'Accurate details help buyers search and understand the car. Required fields are marked and highlighted if missed.',
  },
  MEDIA: {
    icon: 'camera-outline',
    title: 'Media & Damage',
    lead: 'NEXT · MEDIA',
    what: 'Add at least 10 clear photos, including exterior, interior and any damage.',
    why: 'Photos and disclosed faults help buyers judge the car before making offers or bids. A vehicle history check is optional.',
  },
  PRICING: {
    icon: 'cash-outline',
    title: 'Pricing',
    lead: 'NEXT · PRICING',
    what: 'Choose the public Retail asking price and optional minimum.',
    why: 'Buyers see the asking price, not the optional minimum offer floor.',
  },
  AUCTION: {
    icon: 'hammer-outline',
    title: 'Auction Schedule',
    lead: 'NEXT · AUCTION',
    what: 'Choose when bidding starts, set a hidden reserve and a minimum bid increment.',
    why: 'The reserve protects your minimum accepted price and the increment controls bidding steps.',
  },
  REVIEW: {
    icon: 'checkmark-circle-outline',
    title: 'Review & Publish',
    lead: 'REVIEW LISTING',
    what: 'Review each section and correct any details before publishing.',
    why: 'Accurate information reduces errors before listing review and any required Retail payment.',
  },
};

const auctionPricing = {
  what: 'Check the Auction valuation and confirm the market value.',
  why: 'This value sets the 70% opening-bid reference; you still control the reserve.',
};

const named = (name: SellStepName): SellStep => ({ name, ...steps[name] });

/** The steps of a sale. The order is the same for every kind of vehicle. */
export const SELL_STEPS: Record<ListingType, readonly SellStep[]> = {
  CLASSIFIED: (['DETAILS', 'MEDIA', 'PRICING', 'REVIEW'] as const).map(named),
  AUCTION: [
    named('DETAILS'),
    named('MEDIA'),
    { ...named('PRICING'), ...auctionPricing },
    named('AUCTION'),
    named('REVIEW'),
  ],
};

/** The step, and those beside it. */
export function getAdjacentSteps(listingType: ListingType, name: SellStepName) {
  const all = SELL_STEPS[listingType];
  // Somebody who leaves the auction's own step by changing to retail goes on with the review.
  const index = Math.max(
    0,
    all.findIndex((step) => step.name === name),
  );
  return {
    index,
    step: all[index] as SellStep,
    before: all[index - 1],
    next: all[index + 1],
    count: all.length,
  };
}
