/** These screens are loaded as one file. `require` runs the module of a screen when it first opens. */
export const screens = {
  BuyerDashboardScreen: () => require('./UnifiedDashboardScreen').BuyerDashboardScreen,
  UnifiedDashboardScreen: () => require('./UnifiedDashboardScreen').UnifiedDashboardScreen,
};
