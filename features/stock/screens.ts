/** The screens that the navigators open. They come in one file, and each is read when it is first opened. */
export const screens = {
  DealerInventoryScreen: () => require('./DealerInventoryScreen').DealerInventoryScreen,
  MyCarsScreen: () => require('./MyCarsScreen').MyCarsScreen,
  MyListingDashboardScreen: () => require('./MyListingDashboardScreen').MyListingDashboardScreen,
  SellerDashboardScreen: () => require('./SellerDashboardScreen').SellerDashboardScreen,
  SellerListingsScreen: () => require('./SellerListingsScreen').SellerListingsScreen,
};
