/** The screens that the navigators open. They come in one file, and each is read when it is first opened. */
export const screens = {
  DealerFinanceScreen: () => require('./DealerFinanceScreen').DealerFinanceScreen,
  FinanceScreen: () => require('./FinanceScreen').FinanceScreen,
  LegacyPartnerDashboardScreen: () => require('./LegacyPartnerDashboardScreen').LegacyPartnerDashboardScreen,
  WarrantyOrderScreen: () => require('./WarrantyOrderScreen').WarrantyOrderScreen,
  WarrantyOrdersScreen: () => require('./WarrantyOrdersScreen').WarrantyOrdersScreen,
  WarrantyScreen: () => require('./WarrantyScreen').WarrantyScreen,
};
