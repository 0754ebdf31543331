/*
 * Shows an error message in a tinted banner, with a retry button if the caller passes `onRetry`.
 * The message is marked as an alert and also passed to `announce` when the banner appears and when
 * its text changes.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { announce } from '@/platform/announce';
import { AppText } from './AppText';
import { Button } from './Button';
import { cardTint } from './cardTint';
import { Colors } from './colors';
import { Ionicons } from './icons';
import { Radius } from './tokens';

interface ErrorBannerProps {
  message: string;
  onRetry?: () => void;
  retryLabel?: string;
}

export function ErrorBanner({ message, onRetry, retryLabel = 'Try again' }: ErrorBannerProps) {
  // Rendering again with the same text announces nothing, so a retry that fails with an identical
  // message is only announced again if the banner was removed in between. React takes the returned
  // value as the effect's cleanup, so `announce` must return either nothing or a cleanup function.
  useEffect(() => announce(message), [message]);
  return (
    <View role="alert" style={styles.banner}>
      <View style={styles.text}>
        <Ionicons name="alert-circle-outline" size={18} color={Colors.error} />
        <AppText kind="note" style={styles.message}>
          {message}
        </AppText>
      </View>
      {onRetry && (
        <Button label={retryLabel} variant="outline" size="sm" onPress={onRetry} style={styles.retry} />
      )}
    </View>
  );
}

/**
 * The automatic margin of `retry` keeps the button at the right, even if it wraps below the
 * message.
 */
const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: Radius.inline,
    borderWidth: 1,
    borderColor: Colors.errorAlpha30,
    backgroundColor: cardTint(Colors.errorAlpha10),
  },
  text: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  retry: { marginLeft: 'auto' },
  message: { flexShrink: 1, color: Colors.textPrimary },
});
