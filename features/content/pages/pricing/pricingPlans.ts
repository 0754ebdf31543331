/*
 * Holds the content of the pricing page: the plans, benefits, extras and questions, along with the
 * helpers that format a price, label a button and choose the number of columns. Amounts taken from
 * `PRICING` are formatted once, while the module loads, so a later change to that object doesn't
 * reach the texts. `PlanCard`, `AddOns` and `Benefits` render this data, and some of their styling
 * relies on its form, such as the notation of a colour.
 */
import { formatPounds } from '@/core/formats';
import { PRICING } from '@/data/pricing';
import { Colors } from '@/ui/colors';
import type { IconName } from '@/ui/icons';

const { listing, marketplace, hpiReport, featuredBoost } = PRICING;
const { durationHours, sellerReward } = marketplace.auction;

/** For example, "£1" or "£9.99". */
export const formatShortPrice = (amount: number): string => formatPounds(amount, 'asGiven');

export interface PricingPlan {
  /**
   * More than a key: `PlanCard` gives `auction` the filled button, and `planButtonLabel` builds
   * visible text from the other ids.
   */
  id: 'auction' | 'basic' | 'standard' | 'premium';
  title: string;
  subtitle: string;
  /**
   * Text for display, not for sums: the auction plan has "Free" here.
   */
  price: string;
  /** For example, "one-off". May be empty. */
  period: string;
  icon: IconName;
  /** The colour of the title and its icon. */
  label: string;
  /** The colour of the ticks. */
  check: string;
  border: string;
  /**
   * Standard uses 2 and the other plans 1, which makes its card stand out in a row.
   */
  borderWidth: number;
  /** The colour of the gradient at the top of the card, and of the background of the icon. */
  tint: string;
  /** The colour of the line above the features. */
  rule: string;
  /**
   * `PlanCard` shows a badge only if it has both this text and `badgeIcon`. Set `badgeColor` too,
   * or the pill has no background behind its light-on-colour text.
   */
  badge?: string;
  badgeColor?: string;
  badgeIcon?: IconName;
  features: readonly string[];
}

/**
 * The order here is the order in which the tests expect the plans. The template strings are
 * evaluated as the module loads, so `formatShortPrice` has to be declared above this array.
 */
export const PRICING_PLANS: readonly PricingPlan[] = [
  {
    id: 'auction',
    title: 'Auction seller',
    subtitle: '£0 seller listing fee',
    price: 'Free',
    period: '',
    icon: 'hammer-outline',
    label: Colors.errorLight,
    check: Colors.errorLight,
    border: Colors.accentAlpha40,
    borderWidth: 1,
    tint: Colors.accentAlpha12,
    rule: Colors.border,
    features: [
      `${durationHours}-hour live auction`,
      'Verified motor traders can bid',
      'Live bidding and anti-snipe protection',
      `${formatShortPrice(sellerReward)} reward after successful approved handover`,
    ],
  },
  {
    id: 'basic',
    title: 'Basic retail',
    subtitle: 'Advertised until sold',
    price: formatShortPrice(listing.basic.price),
    period: 'one-off',
    icon: 'pricetag-outline',
    label: Colors.textSecondary,
    check: Colors.success,
    border: Colors.border,
    borderWidth: 1,
    tint: Colors.whiteAlpha04,
    rule: Colors.border,
    features: [
      'Public marketplace listing',
      'Offers and buyer chat',
      'Vehicle history checks remain optional',
      'Featured Boost available separately',
    ],
  },
  {
    id: 'standard',
    title: 'Standard retail',
    subtitle: 'Includes a vehicle history report',
    price: formatShortPrice(listing.standard.price),
    period: 'one-off',
    icon: 'car-outline',
    label: Colors.infoLight,
    check: Colors.infoLight,
    border: Colors.infoBlue,
    borderWidth: 2,
    tint: Colors.infoBlueAlpha14,
    rule: Colors.infoBlueAlpha25,
    badge: 'HISTORY REPORT INCLUDED',
    badgeColor: '#1D4ED8',
    badgeIcon: 'checkmark-circle',
    features: [
      'Everything in Basic',
      'Vehicle history report included',
      'Standard package badge',
      'Featured Boost still optional',
    ],
  },
  {
    id: 'premium',
    title: 'Premium retail',
    subtitle: 'Vehicle history report + 28-day Featured Boost included',
    price: formatShortPrice(listing.premium.price),
    period: 'one-off',
    icon: 'ribbon-outline',
    label: Colors.warningLight,
    check: Colors.warningLight,
    border: Colors.warningAlpha30,
    borderWidth: 1,
    tint: Colors.warningAlpha12,
    rule: Colors.warningAlpha25,
    badge: 'BEST VALUE · REPORT + BOOST',
    badgeColor: '#A14A06',
    badgeIcon: 'star',
    features: [
      'Everything in Standard',
      'Vehicle history report included',
      'Premium listing badge and presentation',
      'Featured Boost included for 28 days',
    ],
  },
];

/** Large text needs a whole row for each plan. */
export function planColumns(width: number, fontScale: number): 1 | 2 | 4 {
  // The font scale is checked first, so it overrides any width. A scale of exactly 1.2 still
  // allows several columns: 768 wide at 1.2 gives 2, but 1600 wide at 1.21 gives 1.
  if (fontScale > 1.2 || width < 768) return 1;
  // Three columns are never used, as four plans would leave one alone in the last row.
  return width < 1280 ? 2 : 4;
}

/**
 * Capitalises the id, so "basic" becomes "B" + "asic" and the label "Choose Basic". Renaming an id
 * therefore changes what the user reads.
 */
export const planButtonLabel = ({ id }: Pick<PricingPlan, 'id'>): string =>
  id === 'auction' ? 'Start Free Auction' : `Choose ${id.charAt(0).toUpperCase()}${id.slice(1)}`;

/**
 * `Benefits` uses the title as the key of a row, so titles must be unique.
 */
export const BENEFITS: readonly { icon: IconName; title: string; caption: string }[] = [
  { icon: 'people-outline', title: 'Retail buyers pay £0', caption: 'No Velostra buyer fee' },
  {
    icon: 'shield-checkmark-outline',
    title: 'Vehicle history report option',
    caption: 'Included in Standard & Premium',
  },
  { icon: 'bag-outline', title: 'Direct vehicle payment', caption: 'Buyer pays seller directly' },
  { icon: 'bar-chart-outline', title: 'No subscriptions', caption: 'Simple one-off listing fees' },
];

/**
 * Where a text spells out an amount or a number of days, it doesn't follow `PRICING`, unlike
 * `price` and `duration`. Change both together.
 */
export const ADD_ONS: readonly {
  icon: IconName;
  /**
   * Must be a hex colour of six digits, because `AddOns` appends two more for the alpha. A colour
   * name or a short form such as `#fff` would give an invalid tint.
   */
  color: string;
  title: string;
  text: string;
  price: string;
  /**
   * Shown below the price. Left out for an extra that doesn't run for a period, and then `AddOns`
   * renders no caption.
   */
  duration?: string;
}[] = [
  {
    icon: 'shield',
    color: '#3b82f6',
    title: 'Vehicle History Check',
    text: 'Optional for Auction and Basic Retail. Included with Standard and Premium Retail.',
    price: formatShortPrice(hpiReport.price),
  },
  {
    icon: 'flash-outline',
    color: '#f59e0b',
    title: 'Featured Boost',
    text: '£25 for 28 days when purchased separately. Premium already includes the first 28-day Featured Boost.',
    price: formatShortPrice(featuredBoost.price),
    duration: `${featuredBoost.durationDays} DAYS`,
  },
];

/**
 * The answers take their prices from `PRICING`, but the "£100" in the last question and the "24
 * hours" of an auction are written out and need editing by hand. The test of amounts reads these
 * texts as well.
 */
export const PRICING_FAQ = [
  {
    question: 'What retail listing packages can I choose?',
    answer: `Basic costs ${formatShortPrice(listing.basic.price)}, Standard ${formatShortPrice(listing.standard.price)} and Premium ${formatShortPrice(listing.premium.price)}, each paid once. Standard includes a vehicle history report. Premium has all that Standard has, and a 28-day Featured Boost.`,
  },
  {
    question: 'How much does it cost to put my car into auction?',
    answer: 'Nothing. Auctions run for 24 hours, and verified motor traders can bid on your car.',
  },
  {
    question: 'Is a vehicle history check compulsory?',
    answer:
      'No. You can choose Basic without a report, buy a report separately, or choose Standard or Premium, which include one.',
  },
  {
    question: 'Does Velostra charge retail buyers?',
    answer: 'No. There is no Velostra buyer fee on retail purchases.',
  },
  {
    question: 'Does Velostra handle the vehicle purchase money?',
    answer:
      'No. Buyers pay sellers directly. Velostra collects only its own platform fees and the optional extras that you choose.',
  },
  {
    question: 'How does the £100 auction seller reward work?',
    answer: `After a successful auction sale, you upload the handover photo. Once the handover is approved, your reward of ${formatShortPrice(sellerReward)} is released.`,
  },
];
