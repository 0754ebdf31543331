/*
 * Draws a button that resends the confirmation email and shows the wait in its own label. A press
 * goes through `useAction`, which supplies the busy state, and only a successful resend starts the
 * countdown.
 */
import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { Button } from '@/ui/Button';
import { resendConfirmation } from './resendConfirmation';
import { useCountdown } from './useCountdown';

const COOLDOWN = 60;

/** Disabled for a minute after the confirmation email was resent. After a failure, users can retry immediately. */
export function ResendButton({ email }: { email?: string }) {
  const { busy, run } = useAction();
  // Outlasts the countdown: once it reaches zero, the label says that an email was resent instead
  // of making the first offer again.
  const [sentOnce, setSentOnce] = useState(false);
  const [secondsLeft, startCountdown] = useCountdown();

  const resend = () =>
    run(async () => {
      if (!email) return;
      try {
        await resendConfirmation(email);
      } catch {
        return;
      }
      setSentOnce(true);
      startCountdown(COOLDOWN);
    });

  const idleLabel = sentOnce
    ? '✓ Email resent — tap again if you didn’t get it'
    : 'Resend verification email';
  return (
    <Button
      fullWidth
      variant="outline"
      label={secondsLeft > 0 ? `Resend in ${secondsLeft}s` : idleLabel}
      loading={busy}
      disabled={secondsLeft > 0}
      onPress={resend}
    />
  );
}
