/** Loaded by `navigation/areas.ts`. Each screen's module runs when the screen first opens. */
export const screens = {
  // Each entry is a function, so `require` waits until it's called. The paths must stay literal
  // text, because Metro resolves them while bundling, and each module must export its component
  // under the name used as the key.
  AdminAccountDetailScreen: () => require('./AdminAccountDetailScreen').AdminAccountDetailScreen,
  AdminAccountsScreen: () => require('./AdminAccountsScreen').AdminAccountsScreen,
  AdminAppInsightsScreen: () => require('./AdminAppInsightsScreen').AdminAppInsightsScreen,
  AdminAuctionsScreen: () => require('./AdminAuctionsScreen').AdminAuctionsScreen,
  AdminDashboardScreen: () => require('./AdminDashboardScreen').AdminDashboardScreen,
  AdminDealerKycScreen: () => require('./AdminDealerKycScreen').AdminDealerKycScreen,
  AdminHandoversScreen: () => require('./AdminHandoversScreen').AdminHandoversScreen,
  AdminListingsReviewScreen: () => require('./AdminListingsReviewScreen').AdminListingsReviewScreen,
  AdminTransactionsScreen: () => require('./AdminTransactionsScreen').AdminTransactionsScreen,
};
