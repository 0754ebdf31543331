/** The screens that the navigators open. They come in one file, and each is read when it is first opened. */
export const screens = {
  AboutScreen: () => require('./pages/AboutScreen').AboutScreen,
  AuctionGuideScreen: () => require('./pages/AuctionGuideScreen').AuctionGuideScreen,
  BlogArticleScreen: () => require('./BlogArticleScreen').BlogArticleScreen,
  BlogScreen: () => require('./BlogScreen').BlogScreen,
  BusinessSpotlightScreen: () => require('./BusinessSpotlightScreen').BusinessSpotlightScreen,
  CarBodyGuideScreen: () => require('./pages/CarBodyGuideScreen').CarBodyGuideScreen,
  ContactScreen: () => require('./pages/ContactScreen').ContactScreen,
  CookiePolicyScreen: () => require('./CookiePolicyScreen').CookiePolicyScreen,
  HowItWorksScreen: () => require('./pages/HowItWorksScreen').HowItWorksScreen,
  PartnerGuideScreen: () => require('./PartnerGuideScreen').PartnerGuideScreen,
  PricingScreen: () => require('./pages/PricingScreen').PricingScreen,
  PrivacyPolicyScreen: () => require('./PrivacyPolicyScreen').PrivacyPolicyScreen,
  ReviewsScreen: () => require('./pages/ReviewsScreen').ReviewsScreen,
  TermsScreen: () => require('./TermsScreen').TermsScreen,
  TraderPricingScreen: () => require('./pages/TraderPricingScreen').TraderPricingScreen,
  WarrantyTermsScreen: () => require('./WarrantyTermsScreen').WarrantyTermsScreen,
};
