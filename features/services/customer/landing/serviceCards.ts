/*
 * Holds the static content of the services landing page: the service cards and the steps of a
 * request. The cards carry texts and a destination but no behaviour; `landingRules` combines them
 * with the availability state, and `ServiceCardView` renders the result.
 */
import type { ServiceType } from '@/data/services/serviceRecords';
import type { IconName } from '@/ui/icons';

/** `#business-partnerships` is a section of `ServicesScreen`. The others open screens. */
export type CardPath =
  | '/auctions/how-it-works'
  | '/services/delivery/new'
  | '/services/inspection/new'
  | '/services/finance'
  | '/services/warranty'
  | '#business-partnerships';

/**
 * One card, whose texts are also used for accessibility.
 */
export interface ServiceCard {
  path: CardPath;
  title: string;
  /**
   * Also read out as the accessibility hint when the service is available, unless a guest has to
   * sign in first.
   */
  desc: string;
  detail: string;
  /**
   * Shown as the action line when the card is available, and used as the button's accessible name
   * even when it isn't. It should therefore make sense without the title.
   */
  cta: string;
  icon: IconName;
  /** The service that must be available. */
  flag?: ServiceType;
}

/**
 * The order matters to `landingRules.test.ts`, which takes cards by position. Auctions and
 * business partnerships have no `flag`, so they stay enabled whatever the availability. Of the
 * flagged cards, transport and inspection ask guests to sign in, while finance and warranty keep
 * their own `cta` for them.
 */
export const SERVICE_CARDS: readonly ServiceCard[] = [
  {
    path: '/auctions/how-it-works',
    title: 'Vehicle auctions',
    desc: 'Sell your vehicle through a free dealer auction, or browse live auctions as a verified motor trader.',
    detail: 'Free seller listing · Verified dealer bidding',
    cta: 'Explore auctions',
    icon: 'hammer-outline',
  },
  {
    path: '/services/delivery/new',
    title: 'Vehicle transport',
    desc: 'Arrange delivery, collection or recovery for one vehicle or several. Compare fixed-price quotes from approved transport providers.',
    detail: 'Delivery · Collection · Recovery',
    cta: 'Get transport quotes',
    icon: 'car-outline',
    flag: 'DELIVERY',
  },
  {
    path: '/services/inspection/new',
    title: 'Vehicle inspections',
    desc: 'Request an independent vehicle inspection and compare quotes from approved inspection businesses.',
    detail: 'Pre-purchase and condition checks',
    cta: 'Request an inspection',
    icon: 'search-outline',
    flag: 'INSPECTION',
  },
  {
    path: '/services/finance',
    title: 'Vehicle finance',
    desc: 'Start from a participating vehicle listing and continue your application with the selected finance provider. Subject to status and approval.',
    detail: 'Finance application with a selected partner',
    cta: 'Explore finance',
    icon: 'cash-outline',
    flag: 'FINANCE',
  },
  {
    path: '/services/warranty',
    title: 'Vehicle warranty',
    desc: 'Choose available cover, see your warranty quote and order online. Cover is confirmed after issuance.',
    detail: 'Vehicle-specific cover options',
    cta: 'Get a warranty quote',
    icon: 'shield-checkmark-outline',
    flag: 'WARRANTY',
  },
  {
    path: '#business-partnerships',
    title: 'Business partnerships',
    desc: 'Join Velostra as a motor trader or service provider, or discuss a specialist integration with our team.',
    detail: 'One Partner Account for eligible trading and paid services',
    cta: 'Explore partnerships',
    icon: 'business-outline',
  },
];

/**
 * `StepsSection` numbers these by position and uses each title as a React key, so titles must be
 * unique and shouldn't contain a number.
 */
export const SERVICE_REQUEST_STEPS = [
  {
    title: 'Request a service',
    text: 'Tell us about your vehicle, location and the work you need.',
  },
  {
    title: 'Compare and choose',
    text: 'Approved providers may send fixed-price quotes. Review the scope and price before accepting.',
  },
  {
    title: 'Pay and track',
    text: 'Pay for the service through Velostra, track progress and review completion under the service payment terms.',
  },
];
