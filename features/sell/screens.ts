/** The screens that the navigators open. They come in one file, and each is read when it is first opened. */
export const screens = {
  DealerListingMethodScreen: () => require('./DealerListingMethodScreen').DealerListingMethodScreen,
  SellCarFlowScreen: () => require('./SellCarFlowScreen').SellCarFlowScreen,
  SellLandingScreen: () => require('./SellLandingScreen').SellLandingScreen,
};
