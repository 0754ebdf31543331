/** Loaded by `navigation/areas.ts`. Each screen's module runs when the screen first opens. */
export const screens = {
  BuyerDashboardScreen: () => require('./UnifiedDashboardScreen').BuyerDashboardScreen,
  UnifiedDashboardScreen: () => require('./UnifiedDashboardScreen').UnifiedDashboardScreen,
};
