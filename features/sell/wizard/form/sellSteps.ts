/*
 * Defines the pages of the sell wizard and their order for each listing type. `steps` holds the
 * shared texts, `toStep` adds the name, and `SELL_STEPS` arranges the results: four steps for
 * retail, five for an auction, which also rewords its pricing step. `getAdjacentSteps` finds a
 * step's place in that order and its neighbours.
 */
import type { ListingType } from '@/data/listings/apiListing';
import type { IconName } from '@/ui/icons';

export type SellStepName = 'DETAILS' | 'MEDIA' | 'PRICING' | 'AUCTION' | 'REVIEW';

export interface SellStep {
  name: SellStepName;
  icon: IconName;
  title: string;
  /** The label of the button that continues to this step. */
  nextLabel: string;
  instructions: string;
  reason: string;
}

/**
 * A new step name fails to compile until it has an entry here, but it joins an order only once it
 * is added to `SELL_STEPS`.
 */
const steps: Record<SellStepName, Omit<SellStep, 'name'>> = {
  DETAILS: {
    icon: 'car-outline',
    title: 'Vehicle Details',
    nextLabel: '',
    instructions:
      'Enter the registration, check DVLA/MOT data, then complete the condition, ownership and legal declarations.',
    reason:
      'Accurate details help buyers search and understand the car. Required fields are marked and highlighted if missed.',
  },
  MEDIA: {
    icon: 'camera-outline',
    title: 'Media & Damage',
    nextLabel: 'NEXT · MEDIA',
    instructions: 'Add at least 10 clear photos, including exterior, interior and any damage.',
    reason:
      'Photos and disclosed faults help buyers judge the car before making offers or bids. A vehicle history check is optional.',
  },
  PRICING: {
    icon: 'cash-outline',
    title: 'Pricing',
    nextLabel: 'NEXT · PRICING',
    instructions: 'Choose the public Retail asking price and optional minimum.',
    reason: 'Buyers see the asking price, not the optional minimum offer floor.',
  },
  AUCTION: {
    icon: 'hammer-outline',
    title: 'Auction Schedule',
    nextLabel: 'NEXT · AUCTION',
    instructions: 'Choose when bidding starts, set a hidden reserve and a minimum bid increment.',
    reason: 'The reserve protects your minimum accepted price and the increment controls bidding steps.',
  },
  REVIEW: {
    icon: 'checkmark-circle-outline',
    title: 'Review & Publish',
    nextLabel: 'REVIEW LISTING',
    instructions: 'Review each section and correct any details before publishing.',
    reason: 'Accurate information reduces errors before listing review and any required Retail payment.',
  },
};

/**
 * Spread after the shared texts, so these two replace them while icon, title and button label stay
 * the same.
 */
const auctionPricing = {
  instructions: 'Check the Auction valuation and confirm the market value.',
  reason: 'This value sets the 70% opening-bid reference; you still control the reserve.',
};

const toStep = (name: SellStepName): SellStep => ({ name, ...steps[name] });

export const SELL_STEPS: Record<ListingType, readonly SellStep[]> = {
  CLASSIFIED: (['DETAILS', 'MEDIA', 'PRICING', 'REVIEW'] as const).map(toStep),
  AUCTION: [
    toStep('DETAILS'),
    toStep('MEDIA'),
    { ...toStep('PRICING'), ...auctionPricing },
    toStep('AUCTION'),
    toStep('REVIEW'),
  ],
};

/**
 * For an auction, PRICING gives index 2 of 5, with MEDIA before and AUCTION after. In a retail
 * listing AUCTION is not found, so -1 becomes 0 and the result is DETAILS with MEDIA next.
 */
export function getAdjacentSteps(listingType: ListingType, name: SellStepName) {
  const all = SELL_STEPS[listingType];
  // Retail listings have no auction step: fall back to the first step.
  const index = Math.max(
    0,
    all.findIndex((step) => step.name === name),
  );
  // `previous` is undefined on the first step and `next` on the last, as the index then falls
  // outside the array; callers must allow for both.
  return {
    index,
    step: all[index] as SellStep,
    previous: all[index - 1],
    next: all[index + 1],
    count: all.length,
  };
}
