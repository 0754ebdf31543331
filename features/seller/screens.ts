/** Loaded by `navigation/areas.ts`. Each screen's module runs when the screen first opens. */
export const screens = {
  SellerAllListingsScreen: () => require('./SellerAllListingsScreen').SellerAllListingsScreen,
  SellerProfileScreen: () => require('./SellerProfileScreen').SellerProfileScreen,
};
