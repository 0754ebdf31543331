import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, Text, type TextInput, View } from 'react-native';
import { useAuthStore } from '@/core/authStore';
import { useAction } from '@/core/useAction';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { PrimaryCTA } from '@/ui/PrimaryCTA';
import { FontFamily, FontSize } from '@/ui/tokens';
import { AccountPage, AccountTitle } from './form/AccountPage';
import { PasswordField } from './form/PasswordField';
import { AccountLink } from './signIn/AccountLink';
import { EmailField } from './signIn/EmailField';
import { OutsideSignIn } from './signIn/OutsideSignIn';

export function LoginScreen() {
  const navigation = useNavigation();
  const isLoading = useAuthStore((state) => state.isLoading);
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const passwordInput = useRef<TextInput>(null);
  const signIn = useAction({ failure: 'An error occurred during sign in.' });
  const loading = isLoading || signIn.busy;

  function submit() {
    if (!email || !password || loading) return;
    void signIn.run(() => useAuthStore.getState().login(email.trim(), password));
  }

  async function browseAsGuest() {
    const { setPostLoginRedirect, completeIntro } = useAuthStore.getState();
    setPostLoginRedirect(null);
    await completeIntro();
    const root = navigation.getParent();
    if (root?.canGoBack()) root.goBack();
  }

  return (
    <AccountPage failure={signIn.error}>
      <AccountTitle
        title="Welcome "
        accent="back."
        subtitle="Sign in to track bids, save listings, and get matched with cars before they go live."
      />
      {signIn.error ? <ErrorBanner message={signIn.error} /> : null}
      <EmailField value={email} onChangeText={setEmail} next={passwordInput} />
      <PasswordField
        ref={passwordInput}
        label="PASSWORD"
        value={password}
        onChangeText={setPassword}
        onSubmitEditing={submit}
      />
      <View style={styles.row}>
        <Text style={styles.note}>You’ll stay signed in on this device until you sign out.</Text>
        <AccountLink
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
      <OutsideSignIn returnPath="auth/callback" onMessage={signIn.setError} />
      <View>
        <AccountLink
          lead="New here?"
          label="Create an account"
          onPress={() => navigation.navigate('Signup')}
        />
        <AccountLink quiet label="Continue browsing without an account" onPress={browseAsGuest} />
      </View>
    </AccountPage>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, marginTop: -8 },
  note: {
    flex: 1,
    fontFamily: FontFamily.regular,
    fontSize: FontSize.sm,
    lineHeight: 19,
    color: Colors.textMuted,
  },
});
