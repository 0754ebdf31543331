/*
 * Lists the routes and tabs that guests may open. The sets are built from typed route names, so a
 * misspelled entry fails to compile, but are exported as sets of strings, so any route name can be
 * looked up.
 */
import type { MainRoutes, TabRoutes } from '@/navigation/routeParams';

/** Screens that open without an account. */
export const GUEST_ROUTES: ReadonlySet<string> = new Set<keyof MainRoutes | 'Search'>([
  'Tabs',
  'VehicleDetail',
  'VehicleDeepLink',
  'Search',
  'Compare',
  'Services',
  'Terms',
  'PrivacyPolicy',
  'HowItWorks',
  'AuctionGuide',
  'About',
  'Contact',
  'ReportProblem',
  'Pricing',
  'Reviews',
  'Warranty',
  'WarrantyOrder',
  'Finance',
  'Blog',
  'BlogArticle',
  'BusinessSpotlight',
  'CarBodyGuide',
  'PartnerGuide',
  'WarrantyTerms',
  'CookiePolicy',
  'SellLanding',
  'SellerProfile',
  'SellerAllListings',
]);

export const GUEST_TABS: ReadonlySet<string> = new Set<keyof TabRoutes>(['Home', 'Search', 'Live']);
