/*
 * Draws the bottom of the chat: a row of suggested questions while the conversation calls for it,
 * and the text field with its send button. It keeps no state of its own. The draft, the entries
 * and the locks come from the assistant's store, and typing writes back to it through `setInput`.
 * A chip, the keyboard's send key and the send button all end in `sendMessage`, which empties the
 * draft once it accepts a message.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Layout } from '@/ui/layout';
import { Pressable } from '@/ui/Pressable';
import { TextField } from '@/ui/TextField';
import { Radius } from '@/ui/tokens';
import type { Assistant } from './assistant';
import { type QuickReply, shouldShowQuickReplies } from './quickReplies';

/**
 * The API rejects requests with a longer message. Earlier messages are sent again as context, so one that is
 * too long would also make the next requests fail.
 */
const MAX_MESSAGE_LENGTH = 8000;

interface ChatInputProps {
  assistant: Assistant;
  /**
   * `label` is shown, read out and used as the React key, so labels must differ from each other.
   * `action` is the text that is sent, and it doesn't pass through the field's length limit.
   */
  quickReplies: readonly QuickReply[];
}

export function ChatInput({ assistant, quickReplies }: ChatInputProps) {
  // The assistant contains the store's own methods, so it can be passed to `useStore` directly. A
  // change to the draft, the entries or the locks renders this again.
  const { entries, input, isPending, hasConsent } = useStore(assistant);
  // `hasConsent` is `undefined` while the stored consent is being read, which locks the input just
  // like a refusal. Blank text disables only the send button. The keyboard's send key can still
  // submit it, and `sendMessage` then returns without doing anything.
  const isLocked = isPending || !hasConsent;
  return (
    <View style={styles.footer}>
      {shouldShowQuickReplies(entries) ? (
        <ScrollView
          horizontal
          keyboardShouldPersistTaps="handled"
          showsHorizontalScrollIndicator={false}
          style={Layout.hScroll}
          contentContainerStyle={styles.chips}
        >
          {quickReplies.map(({ label, action }) => (
            <Pressable
              key={label}
              role="button"
              aria-label={`Ask Quillo: ${label}`}
              disabled={isLocked}
              onPress={() => assistant.sendMessage(action)}
              style={[styles.chip, isLocked && styles.locked]}
            >
              <AppText kind="fact" style={styles.chipText}>
                {label}
              </AppText>
            </Pressable>
          ))}
        </ScrollView>
      ) : null}
      <View style={styles.row}>
        <View style={styles.field}>
          <TextField
            hasHiddenLabel
            label="Message Quillo AI"
            accessibilityHint="Enter a question about cars"
            placeholder="Ask Quillo about Velostra..."
            returnKeyType="send"
            autoCorrect
            maxLength={MAX_MESSAGE_LENGTH}
            editable={!isLocked}
            value={input}
            onChangeText={assistant.setInput}
            onSubmitEditing={() => assistant.sendMessage(input)}
          />
        </View>
        <IconButton
          accessibilityLabel="Send message"
          disabled={isLocked || !input.trim()}
          icon={<Ionicons name="paper-plane-outline" size={20} color={Colors.onAccent} />}
          onPress={() => assistant.sendMessage(input)}
          style={styles.send}
        />
      </View>
    </View>
  );
}

/**
 * The send button's radius is half of its 44 points, which makes it a circle.
 */
const styles = StyleSheet.create({
  footer: { gap: 8, paddingTop: 8, borderTopWidth: 1, borderTopColor: Colors.border },
  chips: { gap: 8, paddingHorizontal: 12 },
  chip: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    borderRadius: Radius.pill,
    backgroundColor: Colors.bgCard,
  },
  locked: { opacity: 0.45 },
  chipText: { color: Colors.textPrimary },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12, paddingBottom: 8 },
  field: { flex: 1 },
  send: { width: 44, height: 44, borderRadius: 22, backgroundColor: Colors.accent },
});
