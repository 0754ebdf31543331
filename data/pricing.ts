import type { BadgeTier } from '@/data/listings/apiListing';

/** Fees and rewards in pounds. When you change an amount, also search for it in texts, for example for "£125". */
export const PRICING = {
  marketplace: {
    auction: { sellerListingFee: 0, buyerFee: 125, sellerReward: 100, durationHours: 24 },
    retail: { sellerListingFee: 1, buyerFee: 0, durationLabel: 'Until sold' },
  },
  listing: {
    basic: {
      price: 1,
      label: 'Basic',
      description: '£1 one-off · advertised until sold',
      includesHpi: false,
    },
    standard: {
      price: 10,
      label: 'Standard',
      description: '£10 one-off · vehicle history report included',
      includesHpi: true,
    },
    premium: {
      price: 25,
      label: 'Premium',
      description: '£25 one-off · Vehicle history report + 28-day Featured Boost included',
      includesHpi: true,
      includesFeaturedBoost: true,
    },
  },
  hpiReport: {
    price: 9.99,
    label: 'Vehicle History Check',
    description: 'Optional add-on for eligible listings',
  },
  featuredBoost: {
    price: 25,
    durationDays: 28,
    label: 'Featured Boost',
    description: '£25 for 28 days · included with Premium',
  },
} as const;

/** Free packages have no entry. */
export const LISTING_FEE_BY_TIER: Partial<Record<BadgeTier, number>> = {
  BASIC: PRICING.listing.basic.price,
  STANDARD: PRICING.listing.standard.price,
  PREMIUM: PRICING.listing.premium.price,
};

/** A one-off fee in pounds. */
export const DEALER_VERIFICATION_FEE = 1;

/**
 * The platform's share of what a customer pays for a delivery, recovery or inspection. When you change it, also search
 * for "9%" and "91%" in texts.
 */
export const PLATFORM_FEE_PERCENT = 9;
