import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { useAuthStore } from '@/core/authStore';
import { useAction } from '@/core/useAction';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { Ionicons } from '@/ui/icons';
import { PrimaryCTA } from '@/ui/PrimaryCTA';
import { TextField } from '@/ui/TextField';
import { AccountPage, AccountTitle } from './form/AccountPage';
import { PasswordField } from './form/PasswordField';
import { AccountLink } from './signIn/AccountLink';
import { EmailField } from './signIn/EmailField';
import { OutsideSignIn } from './signIn/OutsideSignIn';
import { type AccountType, AccountTypeChoice } from './signUp/AccountTypeChoice';
import { ConsentRow } from './signUp/ConsentRow';
import { PasswordStrengthMeter } from './signUp/PasswordStrengthMeter';
import { canSignUp, isPasswordConfirmed, type SignUpForm } from './signUp/signUpRules';

const emptyForm: SignUpForm = {
  fullName: '',
  email: '',
  password: '',
  confirmation: '',
  acceptsTerms: false,
};

export function SignupScreen() {
  const navigation = useNavigation();
  const isLoading = useAuthStore((state) => state.isLoading);
  const [accountType, setAccountType] = useState<AccountType>('BUYER');
  const [form, setForm] = useState(emptyForm);
  const emailInput = useRef<TextInput>(null);
  const passwordInput = useRef<TextInput>(null);
  const confirmationInput = useRef<TextInput>(null);
  const signUp = useAction({ failure: 'An error occurred during account creation.' });
  const loading = isLoading || signUp.busy;
  const { fullName, email, password, confirmation, acceptsTerms } = form;
  const change = (fields: Partial<SignUpForm>) => setForm((current) => ({ ...current, ...fields }));

  function submit() {
    if (!canSignUp(form) || loading) return;
    void signUp.run(() => useAuthStore.getState().signup(email.trim(), password, fullName, accountType));
  }

  return (
    <AccountPage logo={false} failure={signUp.error} onBack={navigation.goBack}>
      <AccountTitle
        eyebrow="STEP 1 OF 3"
        title="Create your "
        accent="account."
        subtitle="Auction listing is free. Retail listing is £1. Choose the account that matches how you will use Velostra."
      />
      {signUp.error ? <ErrorBanner message={signUp.error} /> : null}
      <AccountTypeChoice value={accountType} onChange={setAccountType} />
      <TextField
        label="FULL NAME"
        icon="person-outline"
        placeholder="Hannah Whitmore"
        autoCapitalize="words"
        autoCorrect={false}
        autoComplete="name"
        value={fullName}
        onChangeText={(text) => change({ fullName: text })}
        next={emailInput}
      />
      <EmailField
        ref={emailInput}
        label="EMAIL ADDRESS"
        autoComplete="email"
        value={email}
        onChangeText={(text) => change({ email: text })}
        next={passwordInput}
      />
      <PasswordField
        ref={passwordInput}
        isNew
        label="PASSWORD"
        value={password}
        onChangeText={(text) => change({ password: text })}
        next={confirmationInput}
      />
      <PasswordStrengthMeter password={password} />
      <PasswordField
        ref={confirmationInput}
        isNew
        label="CONFIRM PASSWORD"
        value={confirmation}
        error={
          confirmation && !isPasswordConfirmed(password, confirmation) ? 'Passwords do not match' : undefined
        }
        onChangeText={(text) => change({ confirmation: text })}
        onSubmitEditing={submit}
      />
      <ConsentRow
        value={acceptsTerms}
        onChange={(value) => change({ acceptsTerms: value })}
        onOpenTerms={() => navigation.navigate('Terms')}
        onOpenPrivacy={() => navigation.navigate('PrivacyPolicy')}
      />
      <PrimaryCTA
        hasChamfer
        label="CONTINUE"
        icon={<Ionicons name="arrow-forward" size={18} color={Colors.onAccent} />}
        isLoading={loading}
        disabled={!canSignUp(form)}
        onPress={submit}
      />
      <OutsideSignIn
        returnPath={`auth/callback?role=${encodeURIComponent(accountType)}`}
        action="Continue with "
        noGooglePage="Could not get sign-in URL. Is Google enabled in Supabase?"
        onMessage={signUp.setError}
      />
      <AccountLink
        lead="Already have an account?"
        label="Sign in"
        onPress={() => navigation.navigate('Login')}
      />
    </AccountPage>
  );
}
