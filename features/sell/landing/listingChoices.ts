/*
 * Supplies the fixed texts, icons and colours for two ways of listing a vehicle, by auction or at
 * an asking price, and a numbered list of four step titles. Nothing is computed here. Both lists
 * are read-only to the type checker, and each entry keeps its exact literal values.
 */
import { Colors } from '@/ui/colors';

export const DEALER_LISTING_CHOICES = [
  {
    method: 'AUCTION',
    title: 'Auction',
    action: 'List for Auction',
    description:
      'Let verified motor dealers bid for your vehicle in real time. Live auctions include anti-snipe protection.',
    benefits: [
      'Free to list',
      'Real-time live bidding',
      'Anti-snipe protection',
      'Set your reserve price',
      'Connect with winner via chat',
    ],
    params: { listingType: 'AUCTION' },
    appearance: {
      icon: 'hammer-outline',
      actionIcon: 'hammer-outline',
      color: Colors.warning,
      onColor: Colors.bgCard,
      checkColor: Colors.warning,
    },
  },
  {
    method: 'CLASSIFIED',
    title: 'Retail Listing',
    action: 'Start Listing',
    description: 'Set your asking price and let buyers submit offers. You choose who to accept.',
    benefits: [
      'Starting from £1',
      'Registration lookup for motor vehicles',
      'Set your own asking price',
      'Reach retail buyers across the UK',
    ],
    params: { listingType: 'CLASSIFIED', badgeTier: 'BASIC' },
    appearance: {
      icon: 'pricetag-outline',
      actionIcon: 'arrow-forward',
      color: Colors.accent,
      onColor: Colors.onAccent,
      checkColor: Colors.success,
    },
  },
] as const;

/**
 * A union with one member per entry. Only the classified entry has `params.badgeTier`, so narrow
 * by `method` before reading it.
 */
export type ListingChoice = (typeof DEALER_LISTING_CHOICES)[number];

/**
 * The `index` values start at 1, so they are one higher than the array positions.
 */
export const DEALER_LISTING_STEPS = [
  { index: 1, title: 'Details' },
  { index: 2, title: 'Media' },
  { index: 3, title: 'Pricing' },
  { index: 4, title: 'Review' },
] as const;
