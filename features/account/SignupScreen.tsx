import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { useAuthStore } from '@/core/session/authStore';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FormLockContext } from '@/ui/formLock';
import { Ionicons } from '@/ui/icons';
import { PageHeading } from '@/ui/PageHeading';
import { PrimaryCTA } from '@/ui/PrimaryCTA';
import { TextField } from '@/ui/TextField';
import { AuthLayout } from './form/AuthLayout';
import { authFieldStyle } from './form/authFieldStyle';
import { PasswordField } from './form/PasswordField';
import { getPasswordErrors } from './form/passwordRules';
import { AuthLink } from './signIn/AuthLink';
import { EmailField } from './signIn/EmailField';
import { SocialSignIn } from './signIn/SocialSignIn';
import { type AccountType, AccountTypeChoice } from './signUp/AccountTypeChoice';
import { ConsentRow } from './signUp/ConsentRow';
import { PasswordStrengthMeter } from './signUp/PasswordStrengthMeter';
import { canSignUp, type SignUpForm } from './signUp/signUpRules';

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
  const { values, set, getFieldProps } = useForm({
    initialValues: emptyForm,
    order: ['fullName', 'email', 'password', 'confirmation'],
  });
  const signUp = useAction({ fallbackMessage: 'An error occurred during account creation.' });
  const loading = isLoading || signUp.busy;
  const { fullName, email, password, confirmation, acceptsTerms } = values;
  const errors = getPasswordErrors(password, confirmation);

  function submit() {
    if (!canSignUp(values) || loading) return;
    void signUp.run(() => useAuthStore.getState().signup(email.trim(), password, fullName, accountType));
  }

  return (
    <AuthLayout hasLogo={false} error={signUp.error} onBack={navigation.goBack}>
      <PageHeading
        eyebrow="STEP 1 OF 3"
        title="Create your"
        accent="account."
        subtitle="Auction listing is free. Retail listing is £1. Choose the account that matches how you will use Velostra."
      />
      {signUp.error ? <ErrorBanner message={signUp.error} /> : null}
      <FormLockContext value={signUp.busy}>
        <AccountTypeChoice value={accountType} onChange={setAccountType} />
        <TextField
          label="FULL NAME"
          icon="person-outline"
          placeholder="Hannah Whitmore"
          autoCapitalize="words"
          autoCorrect={false}
          autoComplete="name"
          style={authFieldStyle}
          {...getFieldProps('fullName')}
        />
        <EmailField label="EMAIL ADDRESS" autoComplete="email" {...getFieldProps('email')} />
        <PasswordField isNew label="PASSWORD" {...getFieldProps('password')} error={errors.password} />
        <PasswordStrengthMeter password={password} />
        <PasswordField
          isNew
          label="CONFIRM PASSWORD"
          {...getFieldProps('confirmation')}
          error={errors.confirmation}
          onSubmitEditing={submit}
        />
        <ConsentRow
          value={acceptsTerms}
          onChange={(value) => set({ acceptsTerms: value })}
          onOpenTerms={() => navigation.navigate('Terms')}
          onOpenPrivacy={() => navigation.navigate('PrivacyPolicy')}
        />
      </FormLockContext>
      <PrimaryCTA
        hasChamfer
        label="CONTINUE"
        icon={<Ionicons name="arrow-forward" size={18} color={Colors.onAccent} />}
        isLoading={loading}
        disabled={!canSignUp(values)}
        onPress={submit}
      />
      <SocialSignIn
        returnPath={`auth/callback?role=${encodeURIComponent(accountType)}`}
        labelPrefix="Continue with "
        googleErrorMessage="Could not get sign-in URL. Is Google enabled in Supabase?"
        onError={signUp.setError}
      />
      <AuthLink
        prefix="Already have an account?"
        label="Sign in"
        onPress={() => navigation.navigate('Login')}
      />
    </AuthLayout>
  );
}
