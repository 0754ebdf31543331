import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ChatMessage } from '@/data/chat/chatApi';
import { AppText } from '@/ui/AppText';
import { MessageBubble, type MessageBubbleProps } from './MessageBubble';
import { ReportControl } from './ReportControl';

interface MessageRowProps extends MessageBubbleProps {
  day: string | null;
  /** Missing if the message can't be reported. */
  report?: 'open' | 'sent';
  onReport: (msg: ChatMessage) => void;
}

/** `FlatList` renders its rows again when a message is added. `memo` skips the unchanged ones. */
export const MessageRow = memo(function MessageRow({ day, report, onReport, ...bubble }: MessageRowProps) {
  return (
    <View style={styles.row}>
      {day ? (
        <AppText kind="fact" style={styles.day}>
          {day}
        </AppText>
      ) : null}
      <MessageBubble {...bubble} />
      {report ? <ReportControl isReported={report === 'sent'} onPress={() => onReport(bubble.msg)} /> : null}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { gap: 2, paddingVertical: 4 },
  day: { alignSelf: 'center', marginTop: 12, marginBottom: 6 },
});
