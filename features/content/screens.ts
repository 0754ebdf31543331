/** Loaded by `navigation/areas.ts`. Each screen's module runs when the screen first opens. */
export const screens = {
  // The path is a literal inside the function because React Native's bundler finds modules by
  // reading `require` calls; a path put together at run time would not be found. Later calls get
  // the same component, since a module is evaluated once and then cached.
  AboutScreen: () => require('./pages/AboutScreen').AboutScreen,
  AuctionGuideScreen: () => require('./pages/AuctionGuideScreen').AuctionGuideScreen,
  // `require` gives an untyped value, so a misspelt export name passes the type check and yields
  // `undefined` when the screen opens. Some screens are next to this module and others in `pages`,
  // so moving one means changing its path here.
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
