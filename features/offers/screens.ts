/** Loaded by `navigation/areas.ts`. Each screen's module runs when the screen first opens. */
export const screens = {
  BuyerOffersScreen: () => require('./BuyerOffersScreen').BuyerOffersScreen,
  DealerMyOffersScreen: () => require('./DealerMyOffersScreen').DealerMyOffersScreen,
  DealerOffersScreen: () => require('./DealerOffersScreen').DealerOffersScreen,
  SellerOffersScreen: () => require('./SellerOffersScreen').SellerOffersScreen,
};
