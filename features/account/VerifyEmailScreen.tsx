import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getAccessToken, getSession } from '@/core/session/authClient';
import { subscribeDeferredAuthChanges } from '@/core/session/authEvents';
import { useAuthStore } from '@/core/session/authStore';
import { saveRedirect } from '@/core/session/storedRedirect';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { Logo } from '@/ui/Logo';
import { Pressable } from '@/ui/Pressable';
import { RoundIcon } from '@/ui/RoundIcon';
import { StatusNote } from '@/ui/StatusNote';
import { FontFamily, Spacing } from '@/ui/tokens';
import { openSignInScreen } from './signIn/openSignInScreen';
import { ResendButton } from './signIn/ResendButton';

/** Blocks the app after a sign-up or sign-in with an email address that isn't confirmed yet. */
export function VerifyEmailScreen() {
  const email = useAuthStore((state) => state.user?.email);
  const [checking, setChecking] = useState(false);
  const [notVerified, setNotVerified] = useState(false);
  const [isConfirmed, setConfirmed] = useState(false);

  async function restoreSession() {
    setChecking(true);
    await useAuthStore.getState().initializeAuth();
    setChecking(false);
  }

  const handleSignedIn = useEffectEvent(restoreSession);
  // The link in the email signs the user in. While the email address is unconfirmed, the auth store's listener ignores
  // `SIGNED_IN`.
  useEffect(
    () =>
      subscribeDeferredAuthChanges(async (event, session) => {
        if (event !== 'SIGNED_IN') return;
        if (await getAccessToken()) return handleSignedIn();
        // In browsers, the link opens in another tab, and only that tab has the session. The sign-in service
        // returns email addresses in lower case.
        const expectedEmail = useAuthStore.getState().user?.email.toLowerCase();
        if (session?.user.email === expectedEmail) setConfirmed(true);
      }),
    [],
  );

  useEffect(() => {
    if (useAuthStore.getState().postLoginRedirect) void saveRedirect();
  }, []);

  async function checkVerification() {
    setNotVerified(false);
    setChecking(true);
    const session = await getSession().catch(() => null);
    if (session) await restoreSession();
    else setNotVerified(true);
    setChecking(false);
  }

  function returnToSignIn() {
    void useAuthStore.getState().logout();
    openSignInScreen();
  }

  if (isConfirmed) {
    return (
      <StatusPage icon="checkmark-circle-outline" title="Your email is confirmed">
        <AppText style={styles.centredText}>
          Continue in the tab your link opened, or sign in here as{'\n'}
          <Text style={styles.email}>{email}</Text>
        </AppText>
        <View style={styles.actions}>
          <Button fullWidth size="lg" label="Sign in" onPress={returnToSignIn} />
        </View>
      </StatusPage>
    );
  }
  return (
    <StatusPage icon="mail-outline" title="Check your inbox">
      <AppText style={styles.centredText}>
        We sent a verification link to{'\n'}
        <Text style={styles.email}>{email || 'your email'}</Text>
      </AppText>
      <AppText kind="note" style={styles.centredText}>
        Click the link in that email to activate your account, then come back here — the app will continue
        automatically.
      </AppText>
      {checking ? (
        <View role="status" style={styles.notice}>
          <ActivityIndicator size="small" color={Colors.accent} />
          <AppText>Checking…</AppText>
        </View>
      ) : null}
      {notVerified && !checking ? (
        <StatusNote
          tone="waiting"
          isAlert
          icon="alert-circle-outline"
          text="Email not verified yet — click the link in your inbox first."
        />
      ) : null}
      <View style={styles.actions}>
        <Button
          fullWidth
          size="lg"
          label="I've verified — continue"
          disabled={checking}
          onPress={checkVerification}
        />
        <ResendButton email={email} />
        <AppText kind="note" style={styles.centredText}>
          No email, or confirmed on another device? Go back and sign in.
        </AppText>
        <Pressable role="button" aria-label="Back to sign in" onPress={returnToSignIn} style={styles.back}>
          <Ionicons name="arrow-back" size={18} color={Colors.textSecondary} />
          <AppText>Back to sign in</AppText>
        </Pressable>
      </View>
    </StatusPage>
  );
}

function StatusPage({ icon, title, children }: { icon: IconName; title: string; children: ReactNode }) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingTop: top + 24, paddingBottom: bottom + 24 }]}
    >
      <Logo />
      <RoundIcon icon={icon} size={96} />
      <AppText kind="pageTitle" style={styles.centredText}>
        {title}
      </AppText>
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    paddingHorizontal: Spacing.screenH,
  },
  centredText: { width: '100%', maxWidth: 420, textAlign: 'center' },
  email: { fontFamily: FontFamily.semiBold, color: Colors.textPrimary },
  notice: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  actions: { width: '100%', maxWidth: 420, marginTop: 8, gap: 12 },
  back: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
});
