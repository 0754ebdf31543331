/** Loaded by `navigation/areas.ts`. Each screen's module runs when the screen first opens. */
export const screens = {
  DealerAnalyticsScreen: () => require('./DealerAnalyticsScreen').DealerAnalyticsScreen,
  DealerEarningsScreen: () => require('./DealerEarningsScreen').DealerEarningsScreen,
  EarningsScreen: () => require('./EarningsScreen').EarningsScreen,
  PaymentHistoryScreen: () => require('./PaymentHistoryScreen').PaymentHistoryScreen,
  SellerPerformanceScreen: () => require('./SellerPerformanceScreen').SellerPerformanceScreen,
};
