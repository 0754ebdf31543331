/** The screens that the navigators open. They come in one file, and each is read when it is first opened. */
export const screens = {
  DealerAnalyticsScreen: () => require('./DealerAnalyticsScreen').DealerAnalyticsScreen,
  DealerEarningsScreen: () => require('./DealerEarningsScreen').DealerEarningsScreen,
  EarningsScreen: () => require('./EarningsScreen').EarningsScreen,
  PaymentHistoryScreen: () => require('./PaymentHistoryScreen').PaymentHistoryScreen,
  SellerPerformanceScreen: () => require('./SellerPerformanceScreen').SellerPerformanceScreen,
};
