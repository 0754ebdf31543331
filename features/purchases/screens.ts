/** The screens that the navigators open. They come in one file, and each is read when it is first opened. */
export const screens = {
  BuyerDeliveryRequestsScreen: () => require('./BuyerDeliveryRequestsScreen').BuyerDeliveryRequestsScreen,
  BuyerPurchaseHistoryScreen: () => require('./BuyerPurchaseHistoryScreen').BuyerPurchaseHistoryScreen,
  DealerPurchaseDetailScreen: () => require('./DealerPurchaseDetailScreen').DealerPurchaseDetailScreen,
  DealerPurchasesScreen: () => require('./DealerPurchasesScreen').DealerPurchasesScreen,
  SaleCancellationsScreen: () => require('./SaleCancellationsScreen').SaleCancellationsScreen,
};
