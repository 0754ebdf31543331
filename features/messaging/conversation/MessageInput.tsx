/*
 * Renders the bar for writing a message or sending a photo. The draft and the photo's sending
 * state live in the `conversation` store, not in this component. The send button and, in browsers,
 * the Enter key both lead to `handleSend`, which clears the draft before it hands over the text.
 * Photos go through `picking`. While one is being picked or sent, both buttons are disabled and
 * Enter sends nothing, but the field stays editable.
 */
import { use, useRef } from 'react';
import {
  ActivityIndicator,
  Platform,
  StyleSheet,
  type TextInputInstance,
  useWindowDimensions,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'zustand';
import { useAction } from '@/core/loading/useAction';
import { GlobalToastContext } from '@/data/notifications/GlobalToastProvider';
import { pickPhotos } from '@/platform/photoPicker';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { pageColumn } from '@/ui/pageColumn';
import { TextField } from '@/ui/TextField';
import { FontSize } from '@/ui/tokens';
import { useKeyboardHeight } from '@/ui/useKeyboardHeight';
import type { Conversation } from './conversation';
import { useOwnTyping } from './useTyping';

/** The API rejects longer messages. */
const MAX_MESSAGE_LENGTH = 4000;

interface MessageInputProps {
  roomId: string;
  /**
   * Serves both as the store to subscribe to and as the object whose methods change the draft and
   * send.
   */
  conversation: Conversation;
  placeholder: string;
}

export function MessageInput({ roomId, conversation, placeholder }: MessageInputProps) {
  const { showToast } = use(GlobalToastContext);
  const { bottom } = useSafeAreaInsets();
  const { fontScale } = useWindowDimensions();
  // With the keyboard open, the bar needs no room for the bottom inset, so its padding is 12.
  // Otherwise the larger value wins: an inset of 34 gives 34, and an inset of 0 gives 12.
  const isKeyboardOpen = useKeyboardHeight() > 0;
  const draft = useStore(conversation, (state) => state.draft);
  const isSendingPhoto = useStore(conversation, (state) => state.isSendingPhoto);
  const picking = useAction({ onError: showToast, fallbackMessage: 'Photo could not be sent.' });
  const typing = useOwnTyping(roomId);
  const field = useRef<TextInputInstance>(null);
  // The picker opens before `sendPhoto` is called, so the store's flag alone would leave the
  // buttons enabled during the choice.
  const isBusy = isSendingPhoto || picking.busy;

  // Stores the text untrimmed. Trimming here would remove the space after each word while the user
  // is typing.
  function handleTextChange(text: string) {
    conversation.setDraft(text);
    typing.type();
  }
  function handleSend() {
    // Read the latest draft: a second press may come before the next render.
    const text = conversation.getState().draft.trim();
    // Ends here for a draft of spaces, and for a second press, which finds the draft already
    // cleared.
    if (!text) return;
    // Returns before the draft is cleared, so the user still has the text to split. The trimmed
    // length counts: 4,000 characters and a trailing space pass, 4,001 characters don't.
    if (text.length > MAX_MESSAGE_LENGTH) {
      return showToast('This message is too long. Split it into parts of up to 4,000 characters.', 'error');
    }
    conversation.setDraft('');
    typing.stop();
    // Not awaited, so the field is free for the next message while this one is on its way.
    void conversation.sendText(text);
    // In browsers, pressing the send button takes the focus from the field. In the phone app, focusing the field could
    // open the keyboard.
    if (Platform.OS === 'web') field.current?.focus();
  }
  function handleKeyPress(event: { nativeEvent: object; preventDefault(): void }) {
    const { key, shiftKey, keyCode } = event.nativeEvent as KeyboardEvent;
    // Key code 229: Enter only accepts a suggestion of an input method, such as a Japanese keyboard.
    if (Platform.OS !== 'web' || key !== 'Enter' || shiftKey || keyCode === 229) return;
    // On-screen keyboards may have no Shift + Enter, so Enter starts a new line.
    if (matchMedia('(pointer: coarse)').matches) return;
    // Without this, Enter would also add a line break to the multiline field. It comes before the
    // busy check, so Enter does nothing at all while a photo is being sent.
    event.preventDefault();
    if (!isBusy) handleSend();
  }
  const handlePickPhoto = () =>
    picking.run(async () => {
      // Takes only the first photo. An empty result leaves `uri` undefined, and nothing is sent.
      // Awaiting `sendPhoto` keeps `picking` busy until the end and lets it report a failure.
      const [uri] = await pickPhotos();
      if (uri) await conversation.sendPhoto(uri);
    });

  // The field's maximum height grows with the font: 80 at scale 1, 160 at scale 2, and still 80 at
  // a scale below 1. The send button trims the draft for its check as `handleSend` does, so spaces
  // alone don't enable it.
  return (
    <View style={[styles.bar, { paddingBottom: isKeyboardOpen ? 12 : Math.max(12, bottom) }]}>
      <View style={[pageColumn, styles.content]}>
        <IconButton
          accessibilityLabel="Send photo"
          disabled={isBusy}
          onPress={handlePickPhoto}
          icon={
            isBusy ? (
              <ActivityIndicator size="small" color={Colors.textMuted} />
            ) : (
              <Ionicons name="image-outline" size={24} color={Colors.textMuted} />
            )
          }
        />
        <View style={styles.field}>
          <TextField
            ref={field}
            label="Message"
            hasHiddenLabel
            accessibilityHint="Type a message to send in this conversation"
            multiline
            value={draft}
            onChangeText={handleTextChange}
            onKeyPress={handleKeyPress}
            style={[styles.text, { maxHeight: 80 * Math.max(1, fontScale) }]}
          />
          {/* Replaces the field's own placeholder, which could wrap and make the empty field higher. */}
          {draft ? null : (
            <AppText aria-hidden numberOfLines={1} style={styles.placeholder}>
              {placeholder}
            </AppText>
          )}
        </View>
        <IconButton
          accessibilityLabel="Send message"
          disabled={!draft.trim() || isBusy}
          onPress={handleSend}
          icon={<Ionicons name="send" size={20} color={Colors.onAccent} />}
          style={styles.send}
        />
      </View>
    </View>
  );
}

/**
 * `placeholder` lies on top of the field, so it must let presses through, and its offsets have to
 * follow the field's padding.
 */
const styles = StyleSheet.create({
  bar: {
    paddingTop: 12,
    borderTopWidth: 1,
    borderTopColor: Colors.borderSubtle,
    backgroundColor: Colors.bgElevated,
  },
  content: { flexDirection: 'row', alignItems: 'flex-end', gap: 8, paddingHorizontal: 12 },
  field: { flex: 1 },
  text: { minHeight: 44, paddingVertical: 10, borderRadius: 22 },
  placeholder: {
    position: 'absolute',
    top: 11,
    left: 15,
    right: 15,
    pointerEvents: 'none',
    fontSize: FontSize.md,
    color: Colors.inputPlaceholder,
  },
  send: { borderRadius: 22, backgroundColor: Colors.accent },
});
