/*
 * Declares, for each route of the main stack, which screen it shows, who may open it and how it
 * animates in. It is plain data: the imports are types that vanish at compile time, so loading the
 * table loads no screen module. Each entry pairs a `screen` with at most one of the access options
 * `guest`, `dealer` and `admin`, and entries with none of them carry no access option at all. The
 * menus navigate by these keys, for example `Tabs`, `Settings` and `AdminDashboard`, so renaming a
 * key also means changing its entry in `MainStackParamList` and the calls that use it.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { GatedScreenOptions } from '@/navigation/gates/gatedScreen';
import type { MainStackParamList } from './routeParams';

/**
 * Adds the transition to the options that a gated screen already has, so one object describes both
 * access and presentation. The type of `animation` is taken from the native stack's own options,
 * so a misspelt transition fails type checking here instead of being passed on to the navigator.
 * Leaving the field out is a choice too: `DealerPurchases` sets "slide_from_bottom", while
 * `DealerPurchaseDetail`, the page for one purchase, omits it and takes the default.
 */
interface MainRoute extends GatedScreenOptions {
  /** Defaults to "slide_from_right". */
  animation?: NativeStackNavigationOptions['animation'];
}

/**
 * The `Record` over the param list's keys makes the compiler reject a route that is missing here
 * and a key that has no params entry. `Tabs` is the one entry whose `screen` is a function: its
 * `require` runs when the function is called, not when this table loads. Several routes can share
 * a screen yet differ in access: `FinancePreferences` and `DealerFinance` both use
 * `DealerFinanceScreen`, but just the second sets `dealer`. That option is either `true` or a
 * permission name such as 'MANAGE_CRM'. `DealerKYC` alone adds `allowUnverifiedOwner`. The three
 * routes to the redirect screen use 'none', so they add no transition of their own.
 */
export const MAIN_ROUTES: Record<keyof MainStackParamList, MainRoute> = {
  Tabs: { screen: () => require('@/navigation/tabs/TabNavigator').TabNavigator, guest: true },
  VehicleDeepLink: {
    screen: 'vehicle/VehicleDeepLinkScreen',
    guest: true,
    animation: 'fade',
  },
  AuctionDeepLink: {
    screen: 'vehicle/AuctionDeepLinkScreen',
    animation: 'fade',
  },
  VehicleDetail: {
    screen: 'vehicle/VehicleDetailScreen',
    guest: true,
    animation: 'slide_from_bottom',
  },
  LiveAuctionDetailed: {
    screen: 'auctions/AuctionDetailScreen',
    animation: 'slide_from_bottom',
  },
  Messages: {
    screen: 'messaging/MessagesScreen',
    animation: 'slide_from_bottom',
  },
  ChatScreen: { screen: 'messaging/ChatScreen' },
  Compare: {
    screen: 'vehicle/CompareScreen',
    guest: true,
    animation: 'slide_from_bottom',
  },
  Settings: {
    screen: 'account/SettingsScreen',
    animation: 'slide_from_bottom',
  },
  DealerAnalytics: {
    screen: 'earnings/DealerAnalyticsScreen',
    dealer: 'VIEW_ANALYTICS',
    animation: 'slide_from_bottom',
  },
  DealerInventory: {
    screen: 'stock/DealerInventoryScreen',
    dealer: 'VIEW_INVENTORY',
    animation: 'slide_from_bottom',
  },
  DealerLeads: {
    screen: 'dealer/DealerLeadsScreen',
    dealer: 'MANAGE_CRM',
    animation: 'slide_from_bottom',
  },
  DealerKYC: {
    screen: 'dealer/DealerKYCScreen',
    dealer: 'MANAGE_KYC',
    allowUnverifiedOwner: true,
    animation: 'slide_from_bottom',
  },
  DealerTeam: {
    screen: 'dealer/DealerTeamScreen',
    dealer: 'MANAGE_TEAM',
    animation: 'slide_from_bottom',
  },
  DealerOnboarding: {
    screen: 'dealer/DealerOnboardingScreen',
    animation: 'slide_from_bottom',
  },
  DealerOffers: {
    screen: 'offers/DealerOffersScreen',
    dealer: 'MANAGE_OFFERS',
    animation: 'slide_from_bottom',
  },
  DealerSaved: { screen: 'browse/DealerSavedScreen' },
  DealerMyOffers: {
    screen: 'offers/DealerMyOffersScreen',
    dealer: 'MANAGE_OFFERS',
    animation: 'slide_from_bottom',
  },
  DealerPurchases: {
    screen: 'purchases/DealerPurchasesScreen',
    dealer: 'VIEW_PURCHASES',
    animation: 'slide_from_bottom',
  },
  DealerPurchaseDetail: {
    screen: 'purchases/DealerPurchaseDetailScreen',
    dealer: 'VIEW_PURCHASES',
  },
  DealerEarnings: {
    screen: 'earnings/DealerEarningsScreen',
    dealer: 'VIEW_ANALYTICS',
    animation: 'slide_from_bottom',
  },
  FinancePreferences: { screen: 'finance/DealerFinanceScreen' },
  DealerFinance: {
    screen: 'finance/DealerFinanceScreen',
    dealer: true,
    animation: 'slide_from_bottom',
  },
  Services: { screen: 'services/ServicesScreen', guest: true },
  CreateServiceJob: {
    screen: 'services/CreateServiceJobScreen',
  },
  CustomerServiceJobs: {
    screen: 'services/CustomerServiceJobsScreen',
  },
  CustomerServiceJobDetail: {
    screen: 'services/CustomerServiceJobDetailScreen',
  },
  PartnerDashboard: {
    screen: 'services/PartnerDashboardScreen',
  },
  PartnerAgreementInfo: {
    screen: 'account/PartnerAgreementScreen',
  },
  ProviderCapabilities: {
    screen: 'services/LegacyProviderRouteRedirectScreen',
    animation: 'none',
  },
  ProviderVerification: {
    screen: 'services/LegacyProviderRouteRedirectScreen',
    animation: 'none',
  },
  ProviderMatching: {
    screen: 'services/LegacyProviderRouteRedirectScreen',
    animation: 'none',
  },
  ProviderOverview: {
    screen: 'services/ProviderOverviewScreen',
  },
  ProviderJobs: { screen: 'services/ProviderJobsScreen' },
  ProviderJobDetail: {
    screen: 'services/ProviderJobDetailScreen',
  },
  ProviderLeads: { screen: 'services/ProviderLeadsScreen' },
  ProviderLeadDetail: {
    screen: 'services/ProviderLeadDetailScreen',
  },
  ProviderMessages: {
    screen: 'services/ProviderMessagesScreen',
  },
  Terms: { screen: 'content/TermsScreen', guest: true },
  PrivacyPolicy: {
    screen: 'content/PrivacyPolicyScreen',
    guest: true,
  },
  AuctionGuide: {
    screen: 'content/AuctionGuideScreen',
    guest: true,
  },
  HowItWorks: { screen: 'content/HowItWorksScreen', guest: true },
  About: { screen: 'content/AboutScreen', guest: true },
  Contact: { screen: 'content/ContactScreen', guest: true },
  TraderPricing: { screen: 'content/TraderPricingScreen' },
  Pricing: { screen: 'content/PricingScreen', guest: true },
  Reviews: { screen: 'content/ReviewsScreen', guest: true },
  Blog: { screen: 'content/BlogScreen', guest: true },
  BlogArticle: {
    screen: 'content/BlogArticleScreen',
    guest: true,
  },
  BusinessSpotlight: {
    screen: 'content/BusinessSpotlightScreen',
    guest: true,
  },
  CarBodyGuide: {
    screen: 'content/CarBodyGuideScreen',
    guest: true,
  },
  PartnerGuide: {
    screen: 'content/PartnerGuideScreen',
    guest: true,
  },
  WarrantyTerms: {
    screen: 'content/WarrantyTermsScreen',
    guest: true,
  },
  CookiePolicy: {
    screen: 'content/CookiePolicyScreen',
    guest: true,
  },
  Warranty: { screen: 'finance/WarrantyScreen', guest: true },
  WarrantyOrder: {
    screen: 'finance/WarrantyOrderScreen',
    guest: true,
  },
  GuestEnquiries: { screen: 'messaging/GuestEnquiriesScreen' },
  WarrantyOrders: { screen: 'finance/WarrantyOrdersScreen' },
  Finance: { screen: 'finance/FinanceScreen', guest: true },
  AuctionComplete: {
    screen: 'auctions/AuctionCompleteScreen',
    animation: 'slide_from_bottom',
  },
  Notifications: { screen: 'messaging/NotificationsScreen' },
  NotificationSettings: {
    screen: 'messaging/NotificationSettingsScreen',
    animation: 'slide_from_bottom',
  },
  MyListingDashboard: {
    screen: 'stock/MyListingDashboardScreen',
    animation: 'slide_from_bottom',
  },
  PurchaseFlow: {
    screen: 'auctions/PurchaseFlowScreen',
    animation: 'slide_from_bottom',
  },
  DealerListingMethod: {
    screen: 'sell/DealerListingMethodScreen',
    dealer: 'MANAGE_INVENTORY',
  },
  SellLanding: {
    screen: 'sell/SellLandingScreen',
    guest: true,
    animation: 'slide_from_bottom',
  },
  SellCarFlow: {
    screen: 'sell/SellCarFlowScreen',
    animation: 'slide_from_bottom',
  },
  SellerListings: { screen: 'stock/SellerListingsScreen' },
  MyCars: { screen: 'stock/MyCarsScreen' },
  SellerAuctions: {
    screen: 'auctions/SellerAuctionsScreen',
  },
  BuyerDashboard: {
    screen: 'dashboard/BuyerDashboardScreen',
    animation: 'slide_from_bottom',
  },
  SellerDashboard: {
    screen: 'stock/SellerDashboardScreen',
    animation: 'slide_from_bottom',
  },
  UnifiedDashboard: {
    screen: 'dashboard/UnifiedDashboardScreen',
    animation: 'slide_from_bottom',
  },
  SellerOffers: { screen: 'offers/SellerOffersScreen' },
  BuyerOffers: { screen: 'offers/BuyerOffersScreen' },
  Earnings: { screen: 'earnings/EarningsScreen' },
  BuyerBids: { screen: 'auctions/BuyerBidsScreen' },
  BuyerPurchaseHistory: {
    screen: 'purchases/BuyerPurchaseHistoryScreen',
  },
  BuyerDeliveryRequests: {
    screen: 'purchases/BuyerDeliveryRequestsScreen',
  },
  SellerProfile: {
    screen: 'seller/SellerProfileScreen',
    guest: true,
  },
  SellerAllListings: {
    screen: 'seller/SellerAllListingsScreen',
    guest: true,
  },
  SellerPerformance: {
    screen: 'earnings/SellerPerformanceScreen',
  },
  PaymentHistory: { screen: 'earnings/PaymentHistoryScreen' },
  SaleCancellations: {
    screen: 'purchases/SaleCancellationsScreen',
  },
  AcceptInvite: {
    screen: 'dealer/AcceptInviteScreen',
    animation: 'slide_from_bottom',
  },
  AdminDashboard: {
    screen: 'admin/AdminDashboardScreen',
    admin: true,
  },
  AdminAuctions: {
    screen: 'admin/AdminAuctionsScreen',
    admin: true,
  },
  AdminTransactions: {
    screen: 'admin/AdminTransactionsScreen',
    admin: true,
  },
  AdminListingsReview: {
    screen: 'admin/AdminListingsReviewScreen',
    admin: true,
  },
  AdminDealerKyc: {
    screen: 'admin/AdminDealerKycScreen',
    admin: true,
  },
  AdminHandovers: {
    screen: 'admin/AdminHandoversScreen',
    admin: true,
  },
  AdminAppInsights: {
    screen: 'admin/AdminAppInsightsScreen',
    admin: true,
  },
  ReportProblem: {
    screen: 'account/ReportProblemScreen',
    guest: true,
  },
  AdminAccounts: {
    screen: 'admin/AdminAccountsScreen',
    admin: true,
  },
  AdminAccountDetail: {
    screen: 'admin/AdminAccountDetailScreen',
    admin: true,
  },
};
