import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/useAction';
import { type AiReport, reportAiResponse } from '@/features/browse/offered/ai/aiApi';
import { alert } from '@/platform/dialog';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { TextField } from '@/ui/TextField';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import type { AiChatEntry } from './assistant';

type AiReportReason = AiReport['reason'];

const reasons: { value: AiReportReason; label: string }[] = [
  { value: 'UNSAFE_OFFENSIVE', label: 'Unsafe or offensive' },
  { value: 'INACCURATE_MISLEADING', label: 'Inaccurate or misleading' },
  { value: 'SCAM_DISHONEST', label: 'Scam or dishonest guidance' },
  { value: 'OTHER', label: 'Other' },
];
const LONGEST = 1000;

interface AiReportSheetProps {
  reply: AiChatEntry;
  visible: boolean;
  onClose: () => void;
  onReported: () => void;
}

/** Passes a reply of the assistant on to the moderators, with the question behind it. */
export function AiReportSheet({ reply, visible, onClose, onReported }: AiReportSheetProps) {
  const reporting = useAction({ title: 'Could not send report', failure: 'Please try again.' });
  const [reason, setReason] = useState<AiReportReason | null>(null);
  const [details, setDetails] = useState('');

  async function submitAiReport() {
    if (!reason) return;
    const { prompt = '', text: response } = reply;
    const report = { prompt, response, reason, details: details.trim() || undefined };
    if (!(await reporting.run(() => reportAiResponse(report)))) return;
    onReported();
    onClose();
    await alert({ title: 'Report sent', message: 'Velostra will review this AI response.' });
  }

  return (
    <BottomSheet
      scroll
      avoidKeyboard
      visible={visible}
      busy={reporting.busy}
      eyebrow="Quillo AI safety"
      title="Report AI response"
      closeLabel="Close AI report"
      onClose={onClose}
      footer={
        <>
          <Button
            fullWidth
            label="Submit report"
            accessibilityLabel="Submit AI response report"
            icon={<Ionicons name="flag-outline" size={18} color={Colors.onAccent} />}
            iconPosition="left"
            loading={reporting.busy}
            disabled={!reason}
            onPress={submitAiReport}
          />
          <Button
            fullWidth
            variant="ghost"
            label="Cancel"
            accessibilityLabel="Cancel AI response report"
            disabled={reporting.busy}
            onPress={onClose}
          />
        </>
      }
    >
      <Words kind="note">
        Tell Velostra why this response needs review. The reported AI response and its related prompt will be
        sent to the moderation queue.
      </Words>
      <View style={styles.reply}>
        <Words numberOfLines={5}>{reply.text}</Words>
      </View>
      <View style={styles.group}>
        <Words kind="caption">Reason</Words>
        <ChoiceChips label="Reason" options={reasons} chosen={reason} onPress={setReason} />
      </View>
      <TextField
        label="Additional details (optional)"
        placeholder="What was wrong with this response?"
        multiline
        value={details}
        onChangeText={(text) => setDetails(text.slice(0, LONGEST))}
      />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  reply: { padding: 12, borderRadius: Radius.inline, backgroundColor: Colors.bgSurface },
  group: { gap: 8 },
});
