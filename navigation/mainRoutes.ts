import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { GatedScreen } from '@/navigation/gates/gatedScreen';
import type { MainRoutes } from './routeParams';

interface MainRoute extends GatedScreen {
  /** "slide_from_right" where nothing else is said. */
  animation?: NativeStackNavigationOptions['animation'];
}

/** Every screen outside the sign-in flow. The names are what the rest of the app, links and notifications use. */
export const MAIN_ROUTES: Record<keyof MainRoutes, MainRoute> = {
  Tabs: { screen: () => require('@/navigation/tabs/TabNavigator').TabNavigator, guest: true },
  VehicleDeepLink: {
    screen: () => require('@/features/vehicle/VehicleDeepLinkScreen').VehicleDeepLinkScreen,
    guest: true,
    animation: 'fade',
  },
  AuctionDeepLink: {
    screen: () => require('@/features/vehicle/AuctionDeepLinkScreen').AuctionDeepLinkScreen,
    animation: 'fade',
  },
  VehicleDetail: {
    screen: () => require('@/features/vehicle/VehicleDetailScreen').VehicleDetailScreen,
    guest: true,
    animation: 'slide_from_bottom',
  },
  LiveAuctionDetailed: {
    screen: () => require('@/features/auctions/AuctionDetailScreen').AuctionDetailScreen,
    animation: 'slide_from_bottom',
  },
  Messages: {
    screen: () => require('@/features/messaging/MessagesScreen').MessagesScreen,
    animation: 'slide_from_bottom',
  },
  ChatScreen: { screen: () => require('@/features/messaging/ChatScreen').ChatScreen },
  Compare: {
    screen: () => require('@/features/vehicle/CompareScreen').CompareScreen,
    guest: true,
    animation: 'slide_from_bottom',
  },
  Settings: {
    screen: () => require('@/features/account/SettingsScreen').SettingsScreen,
    animation: 'slide_from_bottom',
  },
  DealerAnalytics: {
    screen: () => require('@/features/earnings/DealerAnalyticsScreen').DealerAnalyticsScreen,
    dealer: 'VIEW_ANALYTICS',
    animation: 'slide_from_bottom',
  },
  DealerInventory: {
    screen: () => require('@/features/stock/DealerInventoryScreen').DealerInventoryScreen,
    dealer: 'VIEW_INVENTORY',
    animation: 'slide_from_bottom',
  },
  DealerLeads: {
    screen: () => require('@/features/dealer/DealerLeadsScreen').DealerLeadsScreen,
    dealer: 'MANAGE_CRM',
    animation: 'slide_from_bottom',
  },
  DealerKYC: {
    screen: () => require('@/features/dealer/DealerKYCScreen').DealerKYCScreen,
    dealer: 'MANAGE_KYC',
    allowUnverifiedOwner: true,
    animation: 'slide_from_bottom',
  },
  DealerTeam: {
    screen: () => require('@/features/dealer/DealerTeamScreen').DealerTeamScreen,
    dealer: 'MANAGE_TEAM',
    animation: 'slide_from_bottom',
  },
  DealerOnboarding: {
    screen: () => require('@/features/dealer/DealerOnboardingScreen').DealerOnboardingScreen,
    animation: 'slide_from_bottom',
  },
  DealerOffers: {
    screen: () => require('@/features/offers/DealerOffersScreen').DealerOffersScreen,
    dealer: 'MANAGE_OFFERS',
    animation: 'slide_from_bottom',
  },
  DealerSaved: { screen: () => require('@/features/browse/DealerSavedScreen').DealerSavedScreen },
  DealerMyOffers: {
    screen: () => require('@/features/offers/DealerMyOffersScreen').DealerMyOffersScreen,
    dealer: 'MANAGE_OFFERS',
    animation: 'slide_from_bottom',
  },
  DealerPurchases: {
    screen: () => require('@/features/purchases/DealerPurchasesScreen').DealerPurchasesScreen,
    dealer: 'VIEW_PURCHASES',
    animation: 'slide_from_bottom',
  },
  DealerPurchaseDetail: {
    screen: () => require('@/features/purchases/DealerPurchaseDetailScreen').DealerPurchaseDetailScreen,
    dealer: 'VIEW_PURCHASES',
  },
  DealerEarnings: {
    screen: () => require('@/features/earnings/DealerEarningsScreen').DealerEarningsScreen,
    dealer: 'VIEW_ANALYTICS',
    animation: 'slide_from_bottom',
  },
  FinancePreferences: { screen: () => require('@/features/finance/DealerFinanceScreen').DealerFinanceScreen },
  DealerFinance: {
    screen: () => require('@/features/finance/DealerFinanceScreen').DealerFinanceScreen,
    dealer: true,
    animation: 'slide_from_bottom',
  },
  Services: { screen: () => require('@/features/services/ServicesScreen').ServicesScreen, guest: true },
  CreateServiceJob: {
    screen: () => require('@/features/services/CreateServiceJobScreen').CreateServiceJobScreen,
  },
  CustomerServiceJobs: {
    screen: () => require('@/features/services/CustomerServiceJobsScreen').CustomerServiceJobsScreen,
  },
  CustomerServiceJobDetail: {
    screen: () =>
      require('@/features/services/CustomerServiceJobDetailScreen').CustomerServiceJobDetailScreen,
  },
  PartnerDashboard: {
    screen: () => require('@/features/services/PartnerDashboardScreen').PartnerDashboardScreen,
  },
  PartnerAgreementInfo: {
    screen: () => require('@/features/account/PartnerAgreementScreen').PartnerAgreementScreen,
  },
  ProviderCapabilities: {
    screen: () =>
      require('@/features/services/LegacyProviderRouteRedirectScreen').LegacyProviderRouteRedirectScreen,
    animation: 'none',
  },
  ProviderVerification: {
    screen: () =>
      require('@/features/services/LegacyProviderRouteRedirectScreen').LegacyProviderRouteRedirectScreen,
    animation: 'none',
  },
  ProviderMatching: {
    screen: () =>
      require('@/features/services/LegacyProviderRouteRedirectScreen').LegacyProviderRouteRedirectScreen,
    animation: 'none',
  },
  ProviderOverview: {
    screen: () => require('@/features/services/ProviderOverviewScreen').ProviderOverviewScreen,
  },
  ProviderJobs: { screen: () => require('@/features/services/ProviderJobsScreen').ProviderJobsScreen },
  ProviderJobDetail: {
    screen: () => require('@/features/services/ProviderJobDetailScreen').ProviderJobDetailScreen,
  },
  ProviderLeads: { screen: () => require('@/features/services/ProviderLeadsScreen').ProviderLeadsScreen },
  ProviderLeadDetail: {
    screen: () => require('@/features/services/ProviderLeadDetailScreen').ProviderLeadDetailScreen,
  },
  ProviderMessages: {
    screen: () => require('@/features/services/ProviderMessagesScreen').ProviderMessagesScreen,
  },
  Terms: { screen: () => require('@/features/content/TermsScreen').TermsScreen, guest: true },
  PrivacyPolicy: {
    screen: () => require('@/features/content/PrivacyPolicyScreen').PrivacyPolicyScreen,
    guest: true,
  },
  AuctionGuide: {
    screen: () => require('@/features/content/AuctionGuideScreen').AuctionGuideScreen,
    guest: true,
  },
  HowItWorks: { screen: () => require('@/features/content/HowItWorksScreen').HowItWorksScreen, guest: true },
  About: { screen: () => require('@/features/content/AboutScreen').AboutScreen, guest: true },
  Contact: { screen: () => require('@/features/content/ContactScreen').ContactScreen, guest: true },
  TraderPricing: { screen: () => require('@/features/content/TraderPricingScreen').TraderPricingScreen },
  Pricing: { screen: () => require('@/features/content/PricingScreen').PricingScreen, guest: true },
  Reviews: { screen: () => require('@/features/content/ReviewsScreen').ReviewsScreen, guest: true },
  Blog: { screen: () => require('@/features/content/BlogScreen').BlogScreen, guest: true },
  BlogArticle: {
    screen: () => require('@/features/content/BlogArticleScreen').BlogArticleScreen,
    guest: true,
  },
  BusinessSpotlight: {
    screen: () => require('@/features/content/BusinessSpotlightScreen').BusinessSpotlightScreen,
    guest: true,
  },
  CarBodyGuide: {
    screen: () => require('@/features/content/CarBodyGuideScreen').CarBodyGuideScreen,
    guest: true,
  },
  PartnerGuide: {
    screen: () => require('@/features/content/PartnerGuideScreen').PartnerGuideScreen,
    guest: true,
  },
  WarrantyTerms: {
    screen: () => require('@/features/content/WarrantyTermsScreen').WarrantyTermsScreen,
    guest: true,
  },
  CookiePolicy: {
    screen: () => require('@/features/content/CookiePolicyScreen').CookiePolicyScreen,
    guest: true,
  },
  Warranty: { screen: () => require('@/features/finance/WarrantyScreen').WarrantyScreen, guest: true },
  WarrantyOrder: {
    screen: () => require('@/features/finance/WarrantyOrderScreen').WarrantyOrderScreen,
    guest: true,
  },
  GuestEnquiries: { screen: () => require('@/features/messaging/GuestEnquiriesScreen').GuestEnquiriesScreen },
  WarrantyOrders: { screen: () => require('@/features/finance/WarrantyOrdersScreen').WarrantyOrdersScreen },
  Finance: { screen: () => require('@/features/finance/FinanceScreen').FinanceScreen, guest: true },
  AuctionComplete: {
    screen: () => require('@/features/auctions/AuctionCompleteScreen').AuctionCompleteScreen,
    animation: 'slide_from_bottom',
  },
  Notifications: { screen: () => require('@/features/messaging/NotificationsScreen').NotificationsScreen },
  NotificationSettings: {
    screen: () => require('@/features/messaging/NotificationSettingsScreen').NotificationSettingsScreen,
    animation: 'slide_from_bottom',
  },
  MyListingDashboard: {
    screen: () => require('@/features/stock/MyListingDashboardScreen').MyListingDashboardScreen,
    animation: 'slide_from_bottom',
  },
  PurchaseFlow: {
    screen: () => require('@/features/auctions/PurchaseFlowScreen').PurchaseFlowScreen,
    animation: 'slide_from_bottom',
  },
  DealerListingMethod: {
    screen: () => require('@/features/sell/DealerListingMethodScreen').DealerListingMethodScreen,
    dealer: 'MANAGE_INVENTORY',
  },
  SellLanding: {
    screen: () => require('@/features/sell/SellLandingScreen').SellLandingScreen,
    guest: true,
    animation: 'slide_from_bottom',
  },
  SellCarFlow: {
    screen: () => require('@/features/sell/SellCarFlowScreen').SellCarFlowScreen,
    animation: 'slide_from_bottom',
  },
  SellerListings: { screen: () => require('@/features/stock/SellerListingsScreen').SellerListingsScreen },
  MyCars: { screen: () => require('@/features/stock/MyCarsScreen').MyCarsScreen },
  SellerAuctions: {
    screen: () => require('@/features/auctions/own/SellerAuctionsScreen').SellerAuctionsScreen,
  },
  BuyerDashboard: {
    screen: () => require('@/navigation/dashboard/UnifiedDashboardScreen').BuyerDashboardScreen,
    animation: 'slide_from_bottom',
  },
  SellerDashboard: {
    screen: () => require('@/features/stock/SellerDashboardScreen').SellerDashboardScreen,
    animation: 'slide_from_bottom',
  },
  UnifiedDashboard: {
    screen: () => require('@/navigation/dashboard/UnifiedDashboardScreen').UnifiedDashboardScreen,
    animation: 'slide_from_bottom',
  },
  SellerOffers: { screen: () => require('@/features/offers/SellerOffersScreen').SellerOffersScreen },
  BuyerOffers: { screen: () => require('@/features/offers/BuyerOffersScreen').BuyerOffersScreen },
  Earnings: { screen: () => require('@/features/earnings/EarningsScreen').EarningsScreen },
  BuyerBids: { screen: () => require('@/features/auctions/own/BuyerBidsScreen').BuyerBidsScreen },
  BuyerPurchaseHistory: {
    screen: () => require('@/features/purchases/BuyerPurchaseHistoryScreen').BuyerPurchaseHistoryScreen,
  },
  BuyerDeliveryRequests: {
    screen: () => require('@/features/purchases/BuyerDeliveryRequestsScreen').BuyerDeliveryRequestsScreen,
  },
  SellerProfile: {
    screen: () => require('@/features/seller/SellerProfileScreen').SellerProfileScreen,
    guest: true,
  },
  SellerAllListings: {
    screen: () => require('@/features/seller/SellerAllListingsScreen').SellerAllListingsScreen,
    guest: true,
  },
  SellerPerformance: {
    screen: () => require('@/features/earnings/SellerPerformanceScreen').SellerPerformanceScreen,
  },
  PaymentHistory: { screen: () => require('@/features/earnings/PaymentHistoryScreen').PaymentHistoryScreen },
  SaleCancellations: {
    screen: () => require('@/features/purchases/SaleCancellationsScreen').SaleCancellationsScreen,
  },
  AcceptInvite: {
    screen: () => require('@/features/dealer/AcceptInviteScreen').AcceptInviteScreen,
    animation: 'slide_from_bottom',
  },
  AdminDashboard: {
    screen: () => require('@/features/admin/AdminDashboardScreen').AdminDashboardScreen,
    admin: true,
  },
  AdminAuctions: {
    screen: () => require('@/features/admin/AdminAuctionsScreen').AdminAuctionsScreen,
    admin: true,
  },
  AdminTransactions: {
    screen: () => require('@/features/admin/AdminTransactionsScreen').AdminTransactionsScreen,
    admin: true,
  },
  AdminListingsReview: {
    screen: () => require('@/features/admin/AdminListingsReviewScreen').AdminListingsReviewScreen,
    admin: true,
  },
  AdminDealerKyc: {
    screen: () => require('@/features/admin/AdminDealerKycScreen').AdminDealerKycScreen,
    admin: true,
  },
  AdminHandovers: {
    screen: () => require('@/features/admin/AdminHandoversScreen').AdminHandoversScreen,
    admin: true,
  },
  AdminAppInsights: {
    screen: () => require('@/features/admin/AdminAppInsightsScreen').AdminAppInsightsScreen,
    admin: true,
  },
  ReportProblem: {
    screen: () => require('@/features/account/ReportProblemScreen').ReportProblemScreen,
    guest: true,
  },
  AdminAccounts: {
    screen: () => require('@/features/admin/AdminAccountsScreen').AdminAccountsScreen,
    admin: true,
  },
  AdminAccountDetail: {
    screen: () => require('@/features/admin/AdminAccountDetailScreen').AdminAccountDetailScreen,
    admin: true,
  },
};
