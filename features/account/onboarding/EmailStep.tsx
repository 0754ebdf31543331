/*
 * Holds the user at this onboarding step until their email address is confirmed. The main button
 * refreshes the Supabase session and reads the confirmation time from the fresh user: `onDone`
 * runs if that time is set, and otherwise the user sees a message and can press again. The resend
 * button has its own action state, so a resend and a check don't overwrite one another's busy flag
 * or error.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { withTimeout } from '@/core/requests/timeouts';
import { supabase } from '@/core/session/authClient';
import { useAuthStore } from '@/core/session/authStore';
import { resendConfirmation } from '@/features/account/signIn/resendConfirmation';
import { useCountdown } from '@/features/account/signIn/useCountdown';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { PageHeading } from '@/ui/PageHeading';
import { PrimaryCTA } from '@/ui/PrimaryCTA';
import { StatusNote } from '@/ui/StatusNote';

const RESEND_COOLDOWN = 30;
const CHECK_TIMEOUT = 10_000;
const NOT_CONFIRMED_MESSAGE =
  "We couldn't confirm your email yet. Please open the verification link, then try again.";

export function EmailStep({ onDone }: { onDone: () => void }) {
  const email = useAuthStore((state) => state.user?.email);
  const check = useAction();

  const checkVerification = () =>
    check.run(async () => {
      // The stored session may be older than the click on the link, so it is refreshed before the
      // check. A failed or timed-out refresh becomes null here and ends in the same message as an
      // unconfirmed address.
      const response = await withTimeout(CHECK_TIMEOUT, supabase.auth.refreshSession()).catch(() => null);
      // With a null response the whole optional chain gives undefined, so this throws and `onDone`
      // isn't reached.
      if (response?.error || !response?.data.user?.email_confirmed_at) throw new Error(NOT_CONFIRMED_MESSAGE);
      onDone();
    });

  return (
    <>
      <PageHeading
        title="Verify your"
        accent="email."
        subtitle={`We sent a confirmation email to ${email || 'your address'}. Check your inbox and click the link.`}
      />
      <Card padded style={styles.emailCard}>
        <Ionicons name="mail-outline" size={20} color={Colors.accent} />
        <AppText kind="rowTitle" style={styles.email}>
          {email || '—'}
        </AppText>
      </Card>
      <ResendEmail email={email} />
      {check.error ? (
        <StatusNote tone="waiting" isAlert icon="alert-circle-outline" text={check.error} />
      ) : null}
      <PrimaryCTA
        hasChamfer
        label="I'VE VERIFIED MY EMAIL"
        icon={<Ionicons name="checkmark" size={18} color={Colors.onAccent} />}
        isLoading={check.busy}
        onPress={checkVerification}
      />
    </>
  );
}

/** The cooldown starts even after a failed request. */
function ResendEmail({ email }: { email?: string }) {
  const { busy, run } = useAction();
  const [isSent, setSent] = useState(false);
  const [secondsLeft, startCountdown] = useCountdown();

  const resend = () =>
    run(async () => {
      // Returning before the countdown leaves the button usable, as nothing was sent.
      if (!email) return;
      // Both outcomes are handled in this `then`, so a rejection doesn't leave the callback before
      // the countdown starts. It also sets `isSent` back to false after an earlier success, which
      // keeps "Sent!" off the button.
      await resendConfirmation(email).then(
        () => setSent(true),
        () => setSent(false),
      );
      startCountdown(RESEND_COOLDOWN);
    });

  // After a successful send the button reads "Sent!" while `secondsLeft` is exactly 30, then
  // "Resend in 29s" and so on, and "Resend email" at 0.
  const label = secondsLeft > 0 ? `Resend in ${secondsLeft}s` : 'Resend email';
  return (
    <Button
      fullWidth
      variant="outline"
      label={isSent && secondsLeft === RESEND_COOLDOWN ? 'Sent!' : label}
      disabled={busy || secondsLeft > 0}
      onPress={resend}
    />
  );
}

const styles = StyleSheet.create({
  emailCard: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  email: { flex: 1 },
});
