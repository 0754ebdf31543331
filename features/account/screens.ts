/** Loaded by `navigation/areas.ts`. Each screen's module runs when the screen first opens. */
export const screens = {
  // Metro resolves `require` from literal paths, so these can't be built from the key. The result
  // is untyped: after renaming a screen, its key, path and property have to be updated by hand, as
  // the compiler doesn't report a wrong name.
  ForgotPasswordScreen: () => require('./ForgotPasswordScreen').ForgotPasswordScreen,
  LoginScreen: () => require('./LoginScreen').LoginScreen,
  OnboardingScreen: () => require('./OnboardingScreen').OnboardingScreen,
  PartnerAgreementScreen: () => require('./PartnerAgreementScreen').PartnerAgreementScreen,
  PostSignupOnboardingScreen: () => require('./PostSignupOnboardingScreen').PostSignupOnboardingScreen,
  ReportProblemScreen: () => require('./ReportProblemScreen').ReportProblemScreen,
  ResetPasswordScreen: () => require('./ResetPasswordScreen').ResetPasswordScreen,
  SettingsScreen: () => require('./SettingsScreen').SettingsScreen,
  SignupScreen: () => require('./SignupScreen').SignupScreen,
  VerifyEmailScreen: () => require('./VerifyEmailScreen').VerifyEmailScreen,
};
