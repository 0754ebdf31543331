/** Loaded by `navigation/areas.ts`. Each screen's module runs when the screen first opens. */
export const screens = {
  // The `require` calls sit inside functions because top-level imports would run all the modules
  // at once. Metro resolves them at build time, so each path must be a literal string and can't be
  // built from the key.
  CreateServiceJobScreen: () => require('./CreateServiceJobScreen').CreateServiceJobScreen,
  CustomerServiceJobDetailScreen: () =>
    require('./CustomerServiceJobDetailScreen').CustomerServiceJobDetailScreen,
  CustomerServiceJobsScreen: () => require('./CustomerServiceJobsScreen').CustomerServiceJobsScreen,
  LegacyProviderRouteRedirectScreen: () =>
    require('./LegacyProviderRouteRedirectScreen').LegacyProviderRouteRedirectScreen,
  PartnerDashboardScreen: () => require('./PartnerDashboardScreen').PartnerDashboardScreen,
  ProviderJobDetailScreen: () => require('./ProviderJobDetailScreen').ProviderJobDetailScreen,
  ProviderJobsScreen: () => require('./ProviderJobsScreen').ProviderJobsScreen,
  // Comes from the same module as `ProviderLeadsScreen`. Whichever screen opens first runs that
  // module, and the other gets it from the module cache.
  ProviderLeadDetailScreen: () => require('./ProviderLeadsScreen').ProviderLeadDetailScreen,
  ProviderLeadsScreen: () => require('./ProviderLeadsScreen').ProviderLeadsScreen,
  ProviderMessagesScreen: () => require('./ProviderMessagesScreen').ProviderMessagesScreen,
  ProviderOverviewScreen: () => require('./ProviderOverviewScreen').ProviderOverviewScreen,
  ServicesScreen: () => require('./ServicesScreen').ServicesScreen,
};
