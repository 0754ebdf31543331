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

const RESEND_PAUSE = 30;
const CHECK_WAIT = 10_000;
const NOT_CONFIRMED =
  "We couldn't confirm your email yet. Please open the verification link, then try again.";

export function EmailStep({ onDone }: { onDone: () => void }) {
  const email = useAuthStore((state) => state.user?.email);
  const check = useAction();

  const checkNow = () =>
    check.run(async () => {
      const answer = await withTimeout(CHECK_WAIT, supabase.auth.refreshSession()).catch(() => null);
      if (answer?.error || !answer?.data.user?.email_confirmed_at) throw new Error(NOT_CONFIRMED);
      onDone();
    });

  return (
    <>
      <PageHeading
        title="Verify your"
        accent="email."
        subtitle={`We sent a confirmation email to ${email || 'your address'}. Check your inbox and click the link.`}
      />
      <Card padded style={styles.address}>
        <Ionicons name="mail-outline" size={20} color={Colors.accent} />
        <AppText kind="rowTitle" style={styles.email}>
          {email || '—'}
        </AppText>
      </Card>
      <ResendEmail email={email} />
      {check.error ? (
        <StatusNote tone="waiting" urgent icon="alert-circle-outline" text={check.error} />
      ) : null}
      <PrimaryCTA
        hasChamfer
        label="I'VE VERIFIED MY EMAIL"
        icon={<Ionicons name="checkmark" size={18} color={Colors.onAccent} />}
        isLoading={check.busy}
        onPress={checkNow}
      />
    </>
  );
}

/** Whatever becomes of the request, the next one has to wait. */
function ResendEmail({ email }: { email?: string }) {
  const { busy, run } = useAction();
  const [isSent, setSent] = useState(false);
  const [left, startCountdown] = useCountdown();

  const resend = () =>
    run(async () => {
      if (!email) return;
      await resendConfirmation(email).then(
        () => setSent(true),
        () => setSent(false),
      );
      startCountdown(RESEND_PAUSE);
    });

  const waiting = left > 0 ? `Resend in ${left}s` : 'Resend email';
  return (
    <Button
      fullWidth
      variant="outline"
      label={isSent && left === RESEND_PAUSE ? 'Sent!' : waiting}
      disabled={busy || left > 0}
      onPress={resend}
    />
  );
}

const styles = StyleSheet.create({
  address: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  email: { flex: 1 },
});
