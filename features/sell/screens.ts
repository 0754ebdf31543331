/** Loaded by `navigation/areas.ts`. Each screen's module runs when the screen first opens. */
export const screens = {
  DealerListingMethodScreen: () => require('./DealerListingMethodScreen').DealerListingMethodScreen,
  SellCarFlowScreen: () => require('./SellCarFlowScreen').SellCarFlowScreen,
  SellLandingScreen: () => require('./SellLandingScreen').SellLandingScreen,
};
