/*
 * Requests another confirmation e-mail and blocks its button while the request runs and during the
 * pause that follows. The label is derived from the same state: a spinner while sending, then the
 * seconds left, then an invitation to tap again. Only a successful request starts the pause.
 */
import '@/ui/focusRing';
import { useRef, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text } from 'react-native';
import { apiClient } from '@/core/apiClient';
import { returnAddress } from '@/platform/returnAddress';
import { Colors } from '@/ui/colors';
import { FontFamily, FontSize, Radius } from '@/ui/tokens';
import { useCountdown } from './useCountdown';

/**
 * In seconds, counted from the successful answer and not from the press.
 */
const COOLDOWN = 60;

/** Sends the confirmation e-mail again, once a minute. A failure leaves the button as it was. */
export function ResendButton({ email }: { email?: string }) {
  // A ref changes at once, while `sending` changes only with the next render. Without it, two
  // quick presses could both send.
  const running = useRef(false);
  const [sending, setSending] = useState(false);
  const [sentOnce, setSentOnce] = useState(false);
  const [cooldown, startCooldown] = useCountdown();

  async function resend() {
    // Without an address a press does nothing, although the button looks usable.
    if (!email || running.current) return;
    running.current = true;
    setSending(true);
    try {
      await apiClient('/auth/send-verification', {
        method: 'POST',
        body: JSON.stringify({ email, redirectTo: returnAddress('auth/callback') }),
      });
      setSentOnce(true);
      startCooldown(COOLDOWN);
    } catch {
      // The button can be pressed again at once.
    } finally {
      // Runs after success and failure alike. After a success the countdown takes over the
      // blocking, and after a failure nothing blocks the next press.
      running.current = false;
      setSending(false);
    }
  }

  const idleLabel = sentOnce
    ? '✓ Email resent — tap again if you didn’t get it'
    : 'Resend verification email';
  // With `cooldown` at 60 the button is dimmed and reads "Resend in 60s". At 0 it can be pressed
  // again and shows the idle label.
  const blocked = sending || cooldown > 0;
  return (
    <Pressable
      role="button"
      aria-disabled={blocked}
      aria-busy={sending}
      disabled={blocked}
      onPress={resend}
      style={({ pressed }) => [styles.button, pressed && styles.pressed, blocked && styles.blocked]}
    >
      {sending ? (
        <ActivityIndicator size="small" color={Colors.textPrimary} />
      ) : (
        <Text style={styles.label}>{cooldown > 0 ? `Resend in ${cooldown}s` : idleLabel}</Text>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    borderRadius: Radius.inline,
  },
  pressed: { opacity: 0.7 },
  blocked: { opacity: 0.5 },
  label: {
    fontFamily: FontFamily.semiBold,
    fontSize: FontSize.base,
    color: Colors.textPrimary,
    textAlign: 'center',
  },
});
