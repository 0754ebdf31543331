/** Loaded by `navigation/areas.ts`. Each screen's module runs when the screen first opens. */
export const screens = {
  BuyerDeliveryRequestsScreen: () => require('./BuyerDeliveryRequestsScreen').BuyerDeliveryRequestsScreen,
  BuyerPurchaseHistoryScreen: () => require('./BuyerPurchaseHistoryScreen').BuyerPurchaseHistoryScreen,
  DealerPurchaseDetailScreen: () => require('./DealerPurchaseDetailScreen').DealerPurchaseDetailScreen,
  DealerPurchasesScreen: () => require('./DealerPurchasesScreen').DealerPurchasesScreen,
  SaleCancellationsScreen: () => require('./SaleCancellationsScreen').SaleCancellationsScreen,
};
