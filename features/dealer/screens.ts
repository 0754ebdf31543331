/** The screens that the navigators open. They come in one file, and each is read when it is first opened. */
export const screens = {
  AcceptInviteScreen: () => require('./AcceptInviteScreen').AcceptInviteScreen,
  DealerKYCScreen: () => require('./DealerKYCScreen').DealerKYCScreen,
  DealerLeadsScreen: () => require('./DealerLeadsScreen').DealerLeadsScreen,
  DealerOnboardingScreen: () => require('./DealerOnboardingScreen').DealerOnboardingScreen,
  DealerProfileScreen: () => require('./DealerProfileScreen').DealerProfileScreen,
  DealerTeamScreen: () => require('./DealerTeamScreen').DealerTeamScreen,
};
