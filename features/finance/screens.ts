/** Loaded by `navigation/areas.ts`. Each screen's module runs when the screen first opens. */
export const screens = {
  DealerFinanceScreen: () => require('./DealerFinanceScreen').DealerFinanceScreen,
  FinanceScreen: () => require('./FinanceScreen').FinanceScreen,
  LegacyPartnerDashboardScreen: () => require('./LegacyPartnerDashboardScreen').LegacyPartnerDashboardScreen,
  WarrantyOrderScreen: () => require('./WarrantyOrderScreen').WarrantyOrderScreen,
  WarrantyOrdersScreen: () => require('./WarrantyOrdersScreen').WarrantyOrdersScreen,
  WarrantyScreen: () => require('./WarrantyScreen').WarrantyScreen,
};
