/*
 * Lists what a buyer should check before a purchase, each with an icon, an explanation and a
 * labelled link to a screen of the app. The screens are limited to three names, so a mistyped
 * destination doesn't compile.
 */
import type { IconName } from '@/ui/icons';

interface BuyerCheck {
  icon: IconName;
  colour: string;
  title: string;
  description: string;
  label: string;
  screen: 'Tabs' | 'HowItWorks' | 'Pricing';
  /**
   * Goes with `Tabs` only: it names the screen to open inside that navigator, here the search. The
   * type doesn't tie the two fields together, so keep them paired by hand.
   */
  params?: { screen: 'Search' };
}

export const REVIEW_BUYER_CHECKS: readonly BuyerCheck[] = [
  {
    icon: 'car-outline',
    colour: '#0284c7',
    title: 'Examine the individual vehicle',
    description:
      'Compare the listing with the car itself: its condition, mileage, specification and history. A listing is not an independent mechanical inspection.',
    label: 'Explore retail listings',
    screen: 'Tabs',
    params: { screen: 'Search' },
  },
  {
    icon: 'shield-checkmark-outline',
    colour: '#7c3aed',
    title: 'Understand verification',
    description:
      "Account and motor-trade checks make it safer to take part. They guarantee nothing about a vehicle's condition, its value or how a purchase turns out.",
    label: 'How the marketplace works',
    screen: 'HowItWorks',
  },
  {
    icon: 'card-outline',
    colour: '#059669',
    title: 'Know who receives the money',
    description:
      'You pay the seller directly for the vehicle. Velostra holds none of that money, and charges its own marketplace fees separately.',
    label: 'Understand marketplace fees',
    screen: 'Pricing',
  },
];
