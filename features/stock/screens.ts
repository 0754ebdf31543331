/** Loaded by `navigation/areas.ts`. Each screen's module runs when the screen first opens. */
export const screens = {
  DealerInventoryScreen: () => require('./DealerInventoryScreen').DealerInventoryScreen,
  MyCarsScreen: () => require('./MyCarsScreen').MyCarsScreen,
  MyListingDashboardScreen: () => require('./MyListingDashboardScreen').MyListingDashboardScreen,
  SellerDashboardScreen: () => require('./SellerDashboardScreen').SellerDashboardScreen,
  SellerListingsScreen: () => require('./SellerListingsScreen').SellerListingsScreen,
};
