/** The screens that the navigators open. They come in one file, and each is read when it is first opened. */
export const screens = {
  AuctionDeepLinkScreen: () => require('./AuctionDeepLinkScreen').AuctionDeepLinkScreen,
  CompareScreen: () => require('./CompareScreen').CompareScreen,
  VehicleDeepLinkScreen: () => require('./VehicleDeepLinkScreen').VehicleDeepLinkScreen,
  VehicleDetailScreen: () => require('./VehicleDetailScreen').VehicleDetailScreen,
};
