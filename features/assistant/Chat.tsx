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

const CLOSE_ANIMATION_MS = 220;

interface ChatProps {
  assistant: Assistant;
  quickReplies: readonly QuickReply[];
  visible: boolean;
  onClose: () => void;
}

function scrollAfterLayout(scroll: () => void) {
  const timer = setTimeout(scroll, 150);
  return () => clearTimeout(timer);
}

export function Chat({ assistant, quickReplies, visible, onClose }: ChatProps) {
  const { entries, isPending, hasConsent, reportedIds } = useStore(assistant);
  const scrollView = useRef<ScrollViewInstance>(null);
  const reportSheet = useSheet();
  const [reportedReply, setReply] = useState<AiChatEntry>();

  const closeReport = useEffectEvent(reportSheet.close);
  useEffect(() => {
    // The report sheet is part of the chat's modal. If it stayed open, it would reappear with the chat.
    if (!visible) return closeReport();
    return scrollAfterLayout(() => {
      if (hasConsent) scrollView.current?.scrollToEnd({ animated: false });
      // `ConsentCard` is at the top.
      else scrollView.current?.scrollTo({ y: 0, animated: false });
    });
  }, [visible, hasConsent]);
  const scrollToNewest = useEffectEvent(() => {
    if (hasConsent && entries.length > 1) return scrollAfterLayout(() => scrollView.current?.scrollToEnd());
  });
  useEffect(() => scrollToNewest(), [entries.length, isPending]);

  function closeAndOpen(open: () => void) {
    onClose();
    setTimeout(open, CLOSE_ANIMATION_MS);
  }
  const openAiPrivacy = () => closeAndOpen(() => navigateToTarget({ name: 'PrivacyPolicy' }));
  const applyFilterCard = (params: FilterCard['params']) =>
    closeAndOpen(() => openSearch({ aiFilters: getUsableFilters(params) }));

  async function showAiPrivacyOptions() {
    const choice = await showDialog({
      title: 'Quillo AI privacy',
      message:
        'You can view the privacy policy or stop sending prompts to OpenAI. You can opt in again later.',
      options: [
        { label: 'View privacy', value: 'read' },
        { label: 'Stop AI sharing', value: 'stop', style: 'destructive' },
        { label: 'Cancel', value: 'cancel', style: 'cancel' },
      ],
    });
    if (choice === 'read') openAiPrivacy();
    if (choice === 'stop') await assistant.withdrawAiConsent();
  }

  function openAiReport(entry: AiChatEntry) {
    setReply(entry);
    reportSheet.open();
  }

  return (
    <ChatBox
      visible={visible}
      onClose={onClose}
      onPrivacyOptions={showAiPrivacyOptions}
      overlay={
        reportedReply ? (
          <AiReportSheet
            key={reportSheet.openCount}
            reply={reportedReply}
            visible={reportSheet.visible}
            onClose={reportSheet.close}
            onReported={() => assistant.markReported(reportedReply.id)}
          />
        ) : null
      }
    >
      <ChatErrorBoundary onReset={onClose}>
        <ScrollView
          ref={scrollView}
          keyboardShouldPersistTaps="handled"
          style={styles.scrollView}
          contentContainerStyle={styles.entries}
        >
          {hasConsent === false ? (
            <ConsentCard onAccept={assistant.acceptAiConsent} onPrivacy={openAiPrivacy} />
          ) : null}
          {entries.map((entry) => (
            <ChatEntry
              key={entry.id}
              entry={entry}
              isReported={reportedIds.includes(entry.id)}
              onReport={() => openAiReport(entry)}
              onApplyFilters={applyFilterCard}
            />
          ))}
          {isPending ? (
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
  scrollView: { flex: 1 },
  entries: { gap: 8, padding: 12 },
  privacy: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 8,
  },
});
