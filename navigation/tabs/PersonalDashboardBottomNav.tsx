/*
 * Picks the seller's or the buyer's links for the personal dashboard and passes them to
 * `PageTabs`. Both lists share the same first and last link.
 */
import type { AccountRole } from '@/core/session/accountMapping';
import { type PageTab, PageTabs } from './PageTabs';

const home: PageTab = { label: 'Home', icon: 'grid-outline', route: 'Profile' };
const messages: PageTab = { label: 'Messages', icon: 'chatbubble-outline', route: 'Messages' };

const sellerTabs: readonly PageTab[] = [
  home,
  { label: 'My cars', icon: 'car-outline', route: 'MyCars' },
  { label: 'Offers Received', icon: 'pricetag-outline', route: 'SellerOffers' },
  messages,
];
const buyerTabs: readonly PageTab[] = [
  home,
  { label: 'My Offers', icon: 'hammer-outline', route: 'BuyerOffers' },
  { label: 'Purchases', icon: 'receipt-outline', route: 'BuyerPurchaseHistory' },
  messages,
];

/**
 * Only `seller` is tested, so any other role gets the buyer's links. The tab bar passes only
 * `seller` or `buyer`.
 */
const getPersonalDashboardTabs = (role: AccountRole): readonly PageTab[] =>
  role === 'seller' ? sellerTabs : buyerTabs;

/** Replaces the tab bar on the dashboard of private users. */
export const PersonalDashboardBottomNav = ({
  role,
  ...tabsProps
}: {
  role: AccountRole;
  activeRoute: string;
}) => <PageTabs {...tabsProps} tabs={getPersonalDashboardTabs(role)} />;
