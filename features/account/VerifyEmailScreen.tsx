import { useEffect, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { readSession } from '@/core/authClient';
import { subscribeDeferredAuthChanges } from '@/core/authEvents';
import { useAuthStore } from '@/core/authStore';
import { Button } from '@/ui/Button';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Logo } from '@/ui/Logo';
import { Pressable } from '@/ui/Pressable';
import { FontFamily, FontSize, Radius, Spacing } from '@/ui/tokens';
import { WarningNote } from '@/ui/WarningNote';
import { ResendButton } from './signIn/ResendButton';
import { openSignInScreen } from './signIn/signInRoutes';

/** Holds the app until the address of a new account is confirmed. */
export function VerifyEmailScreen() {
  const { top, bottom } = useSafeAreaInsets();
  const email = useAuthStore((state) => state.user?.email);
  const [checking, setChecking] = useState(false);
  const [notVerified, setNotVerified] = useState(false);

  async function restore() {
    setChecking(true);
    await useAuthStore.getState().initializeAuth();
    setChecking(false);
  }

  // The link in the e-mail signs in; the auth store leaves that sign-in to this screen.
  useEffect(
    () => subscribeDeferredAuthChanges((event) => (event === 'SIGNED_IN' ? restore() : undefined)),
    [],
  );

  async function checkNow() {
    setNotVerified(false);
    setChecking(true);
    const session = await readSession().catch(() => null);
    if (session) await restore();
    else setNotVerified(true);
    setChecking(false);
  }

  function backToSignIn() {
    void useAuthStore.getState().logout();
    openSignInScreen();
  }

  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingTop: top + 24, paddingBottom: bottom + 24 }]}
    >
      <Logo />
      <View style={styles.badge}>
        <Ionicons name="mail-outline" size={44} color={Colors.accent} />
      </View>
      <Text role="heading" aria-level={1} style={styles.title}>
        Check your inbox
      </Text>
      <Text style={styles.body}>
        We sent a verification link to{'\n'}
        <Text style={styles.email}>{email || 'your email'}</Text>
      </Text>
      <Text style={styles.hint}>
        Click the link in that email to activate your account, then come back here — the app will continue
        automatically.
      </Text>
      {checking ? (
        <View role="status" style={styles.notice}>
          <ActivityIndicator size="small" color={Colors.accent} />
          <Text style={styles.body}>Checking…</Text>
        </View>
      ) : null}
      {notVerified && !checking ? (
        <WarningNote
          urgent
          icon="alert-circle-outline"
          text="Email not verified yet — click the link in your inbox first."
        />
      ) : null}
      <View style={styles.actions}>
        <Button fullWidth size="lg" label="I've verified — continue" disabled={checking} onPress={checkNow} />
        <ResendButton email={email} />
        <Pressable role="button" aria-label="Back to sign in" onPress={backToSignIn} style={styles.back}>
          <Ionicons name="arrow-back" size={18} color={Colors.textSecondary} />
          <Text style={styles.backLabel}>Back to sign in</Text>
        </Pressable>
      </View>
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
  badge: {
    width: 96,
    height: 96,
    marginTop: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
    backgroundColor: cardTint(Colors.accentAlpha12),
  },
  title: {
    fontFamily: FontFamily.extraBold,
    fontSize: FontSize['3xl'],
    color: Colors.textPrimary,
    textAlign: 'center',
  },
  body: {
    fontFamily: FontFamily.regular,
    fontSize: FontSize.md,
    lineHeight: 25,
    color: Colors.textSecondary,
    textAlign: 'center',
  },
  email: { fontFamily: FontFamily.semiBold, color: Colors.textPrimary },
  hint: {
    maxWidth: 420,
    fontFamily: FontFamily.regular,
    fontSize: FontSize.sm,
    lineHeight: 20,
    color: Colors.textMuted,
    textAlign: 'center',
  },
  notice: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  actions: { width: '100%', maxWidth: 420, marginTop: 8, gap: 12 },
  back: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  backLabel: { fontFamily: FontFamily.medium, fontSize: FontSize.base, color: Colors.textSecondary },
});
