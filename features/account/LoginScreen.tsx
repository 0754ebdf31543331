/*
 * Signs a user in by password or through an outside provider, or lets them go on as a guest.
 * `useForm` holds the fields, and `signIn` holds the busy state and the error, which the social
 * buttons also report to, so one banner serves both ways. A successful password sign-in has no
 * navigation here: the screen just calls the store's `login`.
 */
import { useNavigation } from '@react-navigation/native';
import { Platform, StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { useAuthStore } from '@/core/session/authStore';
import { AppText } from '@/ui/AppText';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { PageHeading } from '@/ui/PageHeading';
import { PrimaryCTA } from '@/ui/PrimaryCTA';
import { AuthLayout } from './form/AuthLayout';
import { PasswordField } from './form/PasswordField';
import { AuthLink } from './signIn/AuthLink';
import { EmailField } from './signIn/EmailField';
import { SocialSignIn } from './signIn/SocialSignIn';

export function LoginScreen() {
  const navigation = useNavigation();
  const isLoading = useAuthStore((state) => state.isLoading);
  const { values, getFieldProps } = useForm({
    initialValues: { email: '', password: '' },
    order: ['email', 'password'],
  });
  const { email, password } = values;
  const signIn = useAction({ fallbackMessage: 'An error occurred during sign in.' });
  // Busy while either the store or this screen's own action is at work, so a sign-in under way
  // elsewhere in the store blocks this form too.
  const loading = isLoading || signIn.busy;

  function submit() {
    // Enter in the password field gets here without the button, so the checks for empty fields and
    // a running attempt are repeated.
    if (!email || !password || loading) return;
    // Spaces around the email are dropped, but the password goes as typed, since a space may
    // belong to it.
    void signIn.run(() => useAuthStore.getState().login(email.trim(), password));
  }

  async function browseAsGuest() {
    const { setPostLoginRedirect, completeIntro } = useAuthStore.getState();
    // Forgets the page that asked for an account. Otherwise a sign-in later on could still lead to
    // it, long after the guest had turned it down.
    setPostLoginRedirect(null);
    await completeIntro();
    const root = navigation.getParent();
    // Goes back in the parent navigator, which leaves the sign-in screens as a whole. With nothing
    // to go back to, completing the intro is all that happens.
    if (root?.canGoBack()) root.goBack();
  }

  return (
    <AuthLayout error={signIn.error}>
      <PageHeading
        title="Welcome"
        accent="back."
        subtitle="Sign in to track bids, save listings, and get matched with cars before they go live."
      />
      {signIn.error ? <ErrorBanner message={signIn.error} /> : null}
      <EmailField {...getFieldProps('email')} />
      <PasswordField label="PASSWORD" {...getFieldProps('password')} onSubmitEditing={submit} />
      <View style={styles.row}>
        <AppText kind="note" style={styles.note}>
          {Platform.OS === 'web'
            ? 'You’ll stay signed in until you close this tab or sign out.'
            : 'You’ll stay signed in on this device until you sign out.'}
        </AppText>
        <AuthLink
          label="Forgot?"
          accessibilityLabel="Reset your password"
          onPress={() => navigation.navigate('ForgotPassword')}
        />
      </View>
      <PrimaryCTA
        hasChamfer
        label="SIGN IN"
        isLoading={loading}
        disabled={!email || !password}
        onPress={submit}
      />
      <SocialSignIn returnPath="auth/callback" onError={signIn.setError} />
      <View>
        <AuthLink
          prefix="New here?"
          label="Create an account"
          onPress={() => navigation.navigate('Signup')}
        />
        <AuthLink isSubtle label="Continue browsing without an account" onPress={browseAsGuest} />
      </View>
    </AuthLayout>
  );
}

/**
 * The note asks for 200 and the gap takes 16, so a row of 250 leaves 34 for the link. A wider link
 * wraps below the note.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 16, marginTop: -8 },
  note: { flexGrow: 1, flexShrink: 1, flexBasis: 200 },
});
