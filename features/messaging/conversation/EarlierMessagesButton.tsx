/*
 * Sits at the top of the message list and loads older messages on request. After a failure, the
 * error banner replaces the button and its retry calls the same function.
 */
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { ErrorBanner } from '@/ui/ErrorBanner';
import type { Conversation } from './conversation';

export function EarlierMessagesButton({ conversation }: { conversation: Conversation }) {
  // The selector builds a new object on every call, so it needs the shallow comparison; compared
  // by identity, the result would look changed each time. A cursor that is undefined or empty both
  // mean that no button is shown.
  const { isEmpty, hasMore, isLoading, error } = useStore(
    conversation,
    useShallow((state) => ({
      isEmpty: state.messages.length === 0,
      hasMore: !!state.earlierCursor,
      isLoading: state.isLoadingEarlier,
      error: state.earlierError,
    })),
  );
  return (
    <View style={styles.top}>
      {error ? <ErrorBanner message={error} onRetry={conversation.loadEarlierMessages} /> : null}
      {hasMore && !error ? (
        <Button
          size="sm"
          variant="outline"
          label="Load earlier messages"
          loading={isLoading}
          onPress={conversation.loadEarlierMessages}
        />
      ) : null}
      <AppText kind="caption" style={styles.label}>
        {isEmpty ? 'No messages yet' : 'LIVE CHAT LOGS'}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  top: { alignItems: 'center', gap: 12, paddingVertical: 12 },
  label: { textAlign: 'center' },
});
