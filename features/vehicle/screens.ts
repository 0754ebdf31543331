/** Loaded by `navigation/areas.ts`. Each screen's module runs when the screen first opens. */
export const screens = {
  AuctionDeepLinkScreen: () => require('./AuctionDeepLinkScreen').AuctionDeepLinkScreen,
  CompareScreen: () => require('./CompareScreen').CompareScreen,
  VehicleDeepLinkScreen: () => require('./VehicleDeepLinkScreen').VehicleDeepLinkScreen,
  VehicleDetailScreen: () => require('./VehicleDetailScreen').VehicleDetailScreen,
};
