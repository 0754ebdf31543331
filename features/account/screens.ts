/** The screens that the navigators open. They come in one file, and each is read when it is first opened. */
export const screens = {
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
