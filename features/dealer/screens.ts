/** Loaded by `navigation/areas.ts`. Each screen's module runs when the screen first opens. */
export const screens = {
  AcceptInviteScreen: () => require('./AcceptInviteScreen').AcceptInviteScreen,
  DealerKYCScreen: () => require('./DealerKYCScreen').DealerKYCScreen,
  DealerLeadsScreen: () => require('./DealerLeadsScreen').DealerLeadsScreen,
  DealerOnboardingScreen: () => require('./DealerOnboardingScreen').DealerOnboardingScreen,
  DealerProfileScreen: () => require('./DealerProfileScreen').DealerProfileScreen,
  DealerTeamScreen: () => require('./DealerTeamScreen').DealerTeamScreen,
};
