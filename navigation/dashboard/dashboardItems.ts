/*
 * Builds the card lists for the personal and dealer dashboards, and supplies the section colours
 * and card widths used to draw them. The lists are put together once, when the module loads, by
 * filtering the role menus and adding cards that are defined only here. Permissions aren't checked
 * at this point; a card merely carries the permission it needs. Widths depend on the window and
 * font scale passed in, so they must be computed again when either changes.
 */
import { Colors } from '@/ui/colors';
import { MAX_PAGE_WIDTH } from '@/ui/pageColumn';
import type { DashboardMode } from './dashboardPreferences';
import { type DashboardMenuItem, DEALER_ITEMS, PERSONAL_ITEMS } from './roleMenus';

const ownPages = PERSONAL_ITEMS.filter(({ id }) => id !== 'user-dashboard');
/**
 * Taken out of the menu so that this card can sit between 'Buy Cars' and 'Selling Overview'; the
 * remaining pages keep their menu order.
 */
const myCars = ownPages.filter(({ id }) => id === 'user-cars');
const otherPages = ownPages.filter(({ id }) => id !== 'user-cars');

/** The cards of each dashboard, without the one that opens the dashboard itself. */
export const DASHBOARD_ITEMS: Record<DashboardMode, readonly DashboardMenuItem[]> = {
  personal: [
    {
      id: 'sell-car',
      section: 'Selling',
      label: 'Sell a Car',
      icon: 'add-circle-outline',
      requiredPermission: 'MANAGE_INVENTORY',
      stackScreen: 'SellLanding',
    },
    {
      id: 'browse-cars',
      section: 'Buying',
      label: 'Buy Cars',
      icon: 'search-outline',
      tabName: 'Search',
    },
    ...myCars,
    {
      id: 'selling-overview',
      section: 'Selling',
      label: 'Selling Overview',
      icon: 'speedometer-outline',
      stackScreen: 'SellerDashboard',
    },
    ...otherPages,
  ],
  dealer: [
    {
      id: 'add-vehicle',
      section: 'Sell',
      label: 'Add Vehicle',
      icon: 'add-circle-outline',
      requiredPermission: 'MANAGE_INVENTORY',
      stackScreen: 'DealerListingMethod',
    },
    ...DEALER_ITEMS.filter(({ id }) => id !== 'dealer-home'),
  ],
};

const colors: Record<string, string> = {
  Sell: Colors.dashboardSell,
  Selling: Colors.dashboardSell,
  Buy: Colors.dashboardBuy,
  Buying: Colors.dashboardBuy,
  Business: Colors.dashboardBusiness,
  Services: Colors.dashboardServices,
};

/**
 * Sections without an entry, such as 'Account', get the account colour.
 */
export const sectionColor = (section: string): string => colors[section] ?? Colors.dashboardAccount;

export const DASHBOARD_MARGIN = 20;
export const CARD_GAP = 16;

function dashboardColumns(windowWidth: number, fontScale: number): number {
  // Large text is tested before wide windows, so a window of 1400 at font scale 1.3 still has one
  // column.
  if (fontScale >= 1.3 || windowWidth < 360) return 1;
  return windowWidth >= 1280 ? 3 : 2;
}

export function getDashboardCardWidth(windowWidth: number, fontScale: number): number {
  const columns = dashboardColumns(windowWidth, fontScale);
  const pageWidth = Math.min(windowWidth, MAX_PAGE_WIDTH);
  // For a window of 400 at scale 1, below the maximum page width, two columns give (400 - 40 - 16)
  // / 2 = 172.
  return (pageWidth - 2 * DASHBOARD_MARGIN - (columns - 1) * CARD_GAP) / columns;
}
