import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { navigateToTarget } from '@/core/navigationRef';
import type { FilterCard } from '@/data/assistant/aiApi';
import { openSearch } from '@/navigation/openSearch';
import { showDialog } from '@/platform/showDialog';
import { AppText } from '@/ui/AppText';
import { TextLink } from '@/ui/TextLink';
import { useSheet } from '@/ui/useSheet';
import { AiReportSheet } from './AiReportSheet';
import type { AiChatEntry, Assistant } from './assistant';
import { ChatBox } from './ChatBox';
import { ChatEntry } from './ChatEntry';
import { ChatErrorBoundary } from './ChatErrorBoundary';
import { ChatInput } from './ChatInput';
import { ConsentCard } from './ConsentCard';
import { getUsableFilters } from './filterCards';
import type { QuickReply } from './quickReplies';
import { TypingDots } from './TypingDots';

/** The box has faded out by then. */
const LEAVES_MS = 220;

interface ChatProps {
  assistant: Assistant;
  quickReplies: readonly QuickReply[];
  visible: boolean;
  onClose: () => void;
}

/** Once what is new has been laid out. */
function scrollSoon(scroll: () => void) {
  const timer = setTimeout(scroll, 150);
  return () => clearTimeout(timer);
}

/** The conversation with the assistant. */
export function Chat({ assistant, quickReplies, visible, onClose }: ChatProps) {
  const { entries, pending, hasConsent, reported } = useStore(assistant);
  const scroller = useRef<ScrollViewInstance>(null);
  const sheet = useSheet();
  const [reply, setReply] = useState<AiChatEntry>();

  const closeReport = useEffectEvent(sheet.close);
  useEffect(() => {
    // A report that was being written has left with the conversation.
    if (!visible) return closeReport();
    return scrollSoon(() => {
      if (hasConsent) scroller.current?.scrollToEnd({ animated: false });
      // The question for it stands there.
      else scroller.current?.scrollTo({ y: 0, animated: false });
    });
  }, [visible, hasConsent]);
  const showNewest = useEffectEvent(() => {
    if (hasConsent && entries.length > 1) return scrollSoon(() => scroller.current?.scrollToEnd());
  });
  useEffect(() => showNewest(), [entries.length, pending]);

  function leaveFor(open: () => void) {
    onClose();
    setTimeout(open, LEAVES_MS);
  }
  const openAiPrivacy = () => leaveFor(() => navigateToTarget({ name: 'PrivacyPolicy' }));
  const applyFilterCard = (params: FilterCard['params']) =>
    leaveFor(() => openSearch({ aiFilters: getUsableFilters(params) }));

  async function showAiPrivacyOptions() {
    const answer = await showDialog({
      title: 'Quillo AI privacy',
      message:
        'You can view the privacy policy or stop sending prompts to OpenAI. You can opt in again later.',
      options: [
        { label: 'View privacy', value: 'read' },
        { label: 'Stop AI sharing', value: 'stop', style: 'destructive' },
        { label: 'Cancel', value: 'cancel', style: 'cancel' },
      ],
    });
    if (answer === 'read') openAiPrivacy();
    if (answer === 'stop') await assistant.withdrawAiConsent();
  }

  function openAiReport(entry: AiChatEntry) {
    setReply(entry);
    sheet.open();
  }

  return (
    <ChatBox
      visible={visible}
      onClose={onClose}
      onPrivacyOptions={showAiPrivacyOptions}
      above={
        reply ? (
          <AiReportSheet
            key={sheet.number}
            reply={reply}
            visible={sheet.visible}
            onClose={sheet.close}
            onReported={() => assistant.markReported(reply.id)}
          />
        ) : null
      }
    >
      <ChatErrorBoundary onReset={onClose}>
        <ScrollView
          ref={scroller}
          keyboardShouldPersistTaps="handled"
          style={styles.scroller}
          contentContainerStyle={styles.entries}
        >
          {hasConsent === false ? (
            <ConsentCard onAccept={assistant.acceptAiConsent} onPrivacy={openAiPrivacy} />
          ) : null}
          {entries.map((entry) => (
            <ChatEntry
              key={entry.id}
              entry={entry}
              isReported={reported.includes(entry.id)}
              onReport={() => openAiReport(entry)}
              onFilters={applyFilterCard}
            />
          ))}
          {pending ? (
            <View aria-label="Quillo is thinking" aria-live="polite" role="status">
              <TypingDots />
            </View>
          ) : null}
        </ScrollView>
        <ChatInput assistant={assistant} quickReplies={quickReplies} />
        {hasConsent ? (
          <View style={styles.privacy}>
            <TextLink label="AI privacy" onPress={openAiPrivacy} />
            <AppText kind="fact">·</AppText>
            <TextLink label="Stop AI sharing" role="button" onPress={assistant.withdrawAiConsent} />
          </View>
        ) : null}
      </ChatErrorBoundary>
    </ChatBox>
  );
}

const styles = StyleSheet.create({
  scroller: { flex: 1 },
  entries: { gap: 8, padding: 12 },
  privacy: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 8,
  },
});
