/*
 * Builds the content of the site menu as plain data: groups that either lead straight to a target
 * or hold entries that do. A target names a tab or a main stack screen, and its type is derived
 * from the navigators' param lists, so an unknown name or missing required params fail to compile.
 * Only the dealer mode changes the result of `buildSiteGroups`, while the footer links are
 * constant.
 */
import type { MainStackParamList, TabParamList } from '@/navigation/routeParams';
import type { IconName } from '@/ui/icons';

/**
 * Indexing the mapped type by its own keys turns it into a union with one member per tab. This
 * ties the params to the name: `initialSection` is accepted for `DealerBuyBid`, but not for
 * `Live`.
 */
type TabTarget = {
  [Name in keyof TabParamList]: { tab: Name; tabParams?: TabParamList[Name] };
}[keyof TabParamList];
/**
 * `params` may be left out only where the route accepts `undefined`. `Compare` therefore needs
 * none, while `CreateServiceJob` doesn't compile without its `serviceType`.
 */
type ScreenTarget = {
  [Name in keyof MainStackParamList]: undefined extends MainStackParamList[Name]
    ? { screen: Name; params?: MainStackParamList[Name] }
    : { screen: Name; params: MainStackParamList[Name] };
}[keyof MainStackParamList];

/**
 * The two kinds share no key, so checking for `tab` or `screen` is enough to tell them apart.
 */
export type SiteMenuTarget = TabTarget | ScreenTarget;

/**
 * `desc` and `badge` are optional, and the entries of the "trade" group have neither, so code that
 * shows an entry must cope without them.
 */
export interface SiteMenuEntry {
  id: string;
  label: string;
  desc?: string;
  icon: IconName;
  badge?: string;
  target: SiteMenuTarget;
}

/**
 * A group has either a target or entries, and one with both or neither doesn't compile. The
 * `undefined` fields let code read either property before it knows the kind, and testing one
 * narrows the other.
 */
export type SiteMenuGroup = { id: string; label: string } & (
  | { target: SiteMenuTarget; entries?: undefined }
  | { entries: SiteMenuEntry[]; target?: undefined }
);

/** With `dealerMode`, Home and auctions open the dealer's own tabs. */
export function buildSiteGroups(dealerMode: boolean): SiteMenuGroup[] {
  // Shared by the auction entries under "buy" and "trade", so both lead to the same place in
  // either mode.
  const auctions: SiteMenuTarget = dealerMode
    ? { tab: 'DealerBuyBid', tabParams: { initialSection: 'live' } }
    : { tab: 'Live' };
  // The ids don't depend on the mode: "home" stays "home" while its target changes from `Home` to
  // `DealerHome`. The targets are fixed when the list is built, so a change of mode needs a new
  // call.
  return [
    { id: 'home', label: 'Home', target: { tab: dealerMode ? 'DealerHome' : 'Home' } },
    {
      id: 'buy',
      label: 'Buy Cars',
      entries: [
        {
          id: 'buy-retail',
          label: 'Retail Listings',
          desc: 'Cars advertised for retail buyers.',
          icon: 'car-outline',
          target: { tab: 'Search' },
        },
        {
          id: 'buy-auctions',
          label: 'Live Auctions',
          desc: 'KYC-approved dealer access only.',
          icon: 'gavel',
          badge: 'VERIFIED DEALERS',
          target: auctions,
        },
      ],
    },
    {
      id: 'sell',
      label: 'Sell Cars',
      entries: [
        {
          id: 'sell-retail',
          label: 'Retail Listing',
          desc: 'Advertise directly to retail buyers from £1.',
          icon: 'car-outline',
          target: { screen: 'SellLanding' },
        },
        {
          id: 'sell-auction',
          label: 'Auction Listing',
          desc: 'List free and let verified dealers bid.',
          icon: 'gavel',
          target: { screen: 'SellLanding' },
        },
      ],
    },
    { id: 'valuation', label: 'Get Valuation', target: { screen: 'SellLanding' } },
    {
      id: 'trade',
      label: 'Brevanta',
      entries: [
        {
          id: 'trade-overview',
          label: 'Brevanta Overview',
          icon: 'grid-outline',
          target: { screen: 'Services' },
        },
        {
          id: 'trade-auctions',
          label: 'Vehicle Auctions',
          icon: 'gavel',
          target: auctions,
        },
        {
          id: 'trade-transport',
          label: 'Vehicle Transport',
          icon: 'car-sport-outline',
          target: { screen: 'CreateServiceJob', params: { serviceType: 'DELIVERY' } },
        },
        {
          id: 'trade-inspections',
          label: 'Vehicle Inspections',
          icon: 'construct-outline',
          target: { screen: 'CreateServiceJob', params: { serviceType: 'INSPECTION' } },
        },
        {
          id: 'trade-finance',
          label: 'Vehicle Finance',
          icon: 'cash-outline',
          target: { screen: 'Finance' },
        },
        {
          id: 'trade-warranty',
          label: 'Vehicle Warranty',
          icon: 'shield-checkmark-outline',
          target: { screen: 'Warranty' },
        },
      ],
    },
    { id: 'compare', label: 'Compare', target: { screen: 'Compare' } },
    { id: 'pricing', label: 'Pricing', target: { screen: 'Pricing' } },
    { id: 'about', label: 'About', target: { screen: 'About' } },
  ];
}

/**
 * The narrower `ScreenTarget` keeps tabs out of the footer, so `target.screen` can be read without
 * a check.
 */
export const SITE_FOOTER_LINKS: readonly { label: string; target: ScreenTarget }[] = [
  { label: 'Guides', target: { screen: 'Blog' } },
  { label: 'Business Spotlight', target: { screen: 'BusinessSpotlight' } },
  { label: 'Partner Accounts', target: { screen: 'PartnerGuide' } },
  { label: 'How It Works', target: { screen: 'HowItWorks' } },
  { label: 'Reviews', target: { screen: 'Reviews' } },
  { label: 'Contact', target: { screen: 'Contact' } },
  { label: 'Terms', target: { screen: 'Terms' } },
  { label: 'Privacy', target: { screen: 'PrivacyPolicy' } },
  { label: 'Report a problem', target: { screen: 'ReportProblem' } },
];
