import { useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { getInitials } from '@/core/session/accountMapping';
import type { CarListing } from '@/data/listings/carListing';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { Avatar } from '@/ui/Avatar';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import {
  type AutomatedChatMessage,
  type Availability,
  getAutomatedReply,
  getGreeting,
  QUICK_QUESTIONS,
} from './automatedChat';

const REPLY_MS = 1200;

interface AutomatedChatSheetProps {
  visible: boolean;
  onClose: () => void;
  vehicle: CarListing;
  isAvailable: Availability;
}

/** A question from the user, or the reply to that question. */
interface ChatTurn {
  question: string;
  isReply: boolean;
}

/** Automated replies to quick questions, for sellers without an account. */
export function AutomatedChatSheet({ visible, onClose, vehicle, isAvailable }: AutomatedChatSheetProps) {
  const [turns, setTurns] = useState<ChatTurn[]>([]);
  const [isTyping, setIsTyping] = useState(false);
  const list = useRef<ScrollViewInstance>(null);
  const messages: AutomatedChatMessage[] = [
    { id: '1', text: getGreeting(vehicle), isUser: false },
    // Created on each render, because the replies depend on details that may load later.
    ...turns.map(({ question, isReply }, index) => ({
      id: String(index + 2),
      text: isReply ? getAutomatedReply(question, vehicle, isAvailable) : question,
      isUser: !isReply,
    })),
  ];

  function handleQuickReply(question: string) {
    const turn = { question, isReply: false };
    setTurns((previous) => [...previous, turn]);
    setIsTyping(true);
    setTimeout(() => {
      setIsTyping(false);
      // The user may have reset the conversation.
      setTurns((previous) =>
        previous.includes(turn) ? [...previous, { question, isReply: true }] : previous,
      );
    }, REPLY_MS);
  }

  const resetChat = () => setTurns([]);

  return (
    <BottomSheet
      visible={visible}
      onClose={onClose}
      maxHeightPercent={80}
      aria-label={`Chat with ${vehicle.dealer}`}
    >
      <View style={styles.header}>
        <Avatar square initials={getInitials(vehicle.dealer)} size={44} />
        <ListingText kind="rowTitle" maxFontSizeMultiplier={1.4} style={styles.name}>
          {vehicle.dealer}
        </ListingText>
        <IconButton
          accessibilityLabel="Reset conversation"
          icon={<Ionicons name="refresh" size={20} color={Colors.textMuted} />}
          onPress={resetChat}
        />
        <IconButton
          accessibilityLabel="Close"
          icon={<Ionicons name="close" size={22} color={Colors.textMuted} />}
          onPress={onClose}
        />
      </View>
      <ListingText kind="note" maxFontSizeMultiplier={1.4} style={styles.note}>
        Automated replies only. This seller has no Velostra account and won’t see your questions.
      </ListingText>
      <ScrollView
        ref={list}
        onContentSizeChange={() => list.current?.scrollToEnd({ animated: true })}
        style={styles.list}
        contentContainerStyle={styles.messages}
      >
        <View aria-live="polite" style={styles.messages}>
          {messages.map(({ id, text, isUser }) => (
            <View key={id} style={[styles.bubble, isUser ? styles.own : styles.theirs]}>
              <ListingText style={isUser ? styles.ownText : styles.theirText}>{text}</ListingText>
            </View>
          ))}
          {isTyping ? (
            <View style={[styles.bubble, styles.theirs]}>
              <ListingText kind="note" style={styles.typing}>
                Dealer is typing...
              </ListingText>
            </View>
          ) : null}
        </View>
      </ScrollView>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.bar}>
        <View style={styles.questions}>
          {QUICK_QUESTIONS.map(({ label, text }) => (
            <Button
              key={label}
              size="sm"
              variant="outline"
              label={label}
              onPress={() => handleQuickReply(text)}
              style={styles.question}
            />
          ))}
        </View>
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingBottom: 12 },
  name: { flex: 1 },
  note: { paddingBottom: 12 },
  list: { flexGrow: 0, flexShrink: 1 },
  messages: { gap: 8, paddingBottom: 12 },
  bubble: {
    maxWidth: '80%',
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: 18,
  },
  own: {
    alignSelf: 'flex-end',
    borderBottomRightRadius: 4,
    borderColor: Colors.accent,
    backgroundColor: Colors.accent,
  },
  theirs: {
    alignSelf: 'flex-start',
    borderBottomLeftRadius: 4,
    borderColor: Colors.border,
    backgroundColor: Colors.bgCard,
  },
  ownText: { color: Colors.onAccent },
  theirText: { color: Colors.textPrimary },
  typing: { fontStyle: 'italic', opacity: 0.8 },
  bar: {
    flexGrow: 0,
    flexShrink: 0,
    marginHorizontal: -22,
    borderTopWidth: 1,
    borderTopColor: Colors.border,
  },
  questions: { flexDirection: 'row', gap: 8, paddingHorizontal: 22, paddingTop: 12 },
  question: { borderRadius: 24 },
});
