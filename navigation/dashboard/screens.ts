/** The screens that the navigators open. They come in one file, and each is read when it is first opened. */
export const screens = {
  BuyerDashboardScreen: () => require('./UnifiedDashboardScreen').BuyerDashboardScreen,
  UnifiedDashboardScreen: () => require('./UnifiedDashboardScreen').UnifiedDashboardScreen,
};
