/** The screens that the navigators open. They come in one file, and each is read when it is first opened. */
export const screens = {
  BuyerOffersScreen: () => require('./BuyerOffersScreen').BuyerOffersScreen,
  DealerMyOffersScreen: () => require('./DealerMyOffersScreen').DealerMyOffersScreen,
  DealerOffersScreen: () => require('./DealerOffersScreen').DealerOffersScreen,
  SellerOffersScreen: () => require('./SellerOffersScreen').SellerOffersScreen,
};
