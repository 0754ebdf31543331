/** The screens that the navigators open. They come in one file, and each is read when it is first opened. */
export const screens = {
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
