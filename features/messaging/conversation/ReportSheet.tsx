/*
 * Shows a bottom sheet for reporting one chat message and keeps the chosen reason and the details
 * in its own state. `reporting` runs the request: its busy state reaches the sheet and both
 * buttons, and its error appears above them. After a successful report, the parent is informed,
 * the sheet closes and a toast confirms it, in this order.
 */
import { use, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/useAction';
import { type ChatMessage, type ChatReportReason, reportChatMessage } from '@/data/chat/chatApi';
import { GlobalToastContext } from '@/data/notifications/GlobalToastProvider';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { TextField } from '@/ui/TextField';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';

/**
 * The type ties each `value` to the reasons the API function accepts, so an unknown one doesn't
 * compile.
 */
const reasons: { value: ChatReportReason; label: string }[] = [
  { value: 'HARASSMENT', label: 'Harassment or threats' },
  { value: 'SCAM_FRAUD', label: 'Scam or fraud' },
  { value: 'SPAM', label: 'Spam' },
  { value: 'INAPPROPRIATE_CONTENT', label: 'Inappropriate content' },
  { value: 'OTHER', label: 'Other' },
];
/**
 * Counted as JavaScript counts string length, so an emoji can take two or more.
 */
const LONGEST = 1000;

interface ReportSheetProps {
  message: ChatMessage;
  visible: boolean;
  /**
   * Called after a successful report too, not just when the user cancels.
   */
  onClose: () => void;
  onReported: (message: ChatMessage) => void;
}

/** Passes one message on to the moderators. */
export function ReportSheet({ message, visible, onClose, onReported }: ReportSheetProps) {
  const { showToast } = use(GlobalToastContext);
  const reporting = useAction({ failure: 'Could not submit this report.' });
  // Starts as null, so the user has to choose: no reason is preselected, and the submit button is
  // disabled until then.
  const [reason, setReason] = useState<ChatReportReason | null>(null);
  // Hiding the sheet through `visible` doesn't reset this state. The choice and the text last
  // until the component unmounts.
  const [details, setDetails] = useState('');

  async function submitReport() {
    // The button is already disabled without a reason. This check also narrows the type, since the
    // API function doesn't take null.
    if (!reason) return;
    // After a failure, the sheet stays open with the reason and details in place, so the user can
    // submit again.
    if (!(await reporting.run(() => reportChatMessage(message.id, reason, details)))) return;
    onReported(message);
    onClose();
    showToast('Report sent to Velostra moderation.', 'success');
  }

  // Cancel is disabled during the request, so the user can't dismiss the sheet with it before the
  // result is known. The preview falls back from the text to "Photo message" and then to
  // "Message", so it is never blank for a message without text. The details are limited twice, by
  // `maxLength` and by `slice`: from 1,200 pasted characters, the state keeps the first 1,000 at
  // most.
  return (
    <BottomSheet
      scroll
      avoidKeyboard
      visible={visible}
      busy={reporting.busy}
      eyebrow="Safety"
      title="Report message"
      closeLabel="Close report"
      onClose={onClose}
      footer={
        <>
          {reporting.error ? <Words kind="fault">{reporting.error}</Words> : null}
          <Button
            fullWidth
            label="Submit report"
            accessibilityLabel="Submit message report"
            icon={<Ionicons name="flag-outline" size={18} color={Colors.onAccent} />}
            iconPosition="left"
            loading={reporting.busy}
            disabled={!reason}
            onPress={submitReport}
          />
          <Button
            fullWidth
            variant="ghost"
            label="Cancel"
            accessibilityLabel="Cancel message report"
            disabled={reporting.busy}
            onPress={onClose}
          />
        </>
      }
    >
      <Words kind="note">
        Velostra moderators receive only the reported message and its attachment evidence, not your
        surrounding private conversation.
      </Words>
      <View style={styles.preview}>
        <Words numberOfLines={4}>
          {message.content || (message.attachmentPath ? 'Photo message' : 'Message')}
        </Words>
      </View>
      <View style={styles.group}>
        <Words kind="rowTitle">Reason</Words>
        <ChoiceChips label="Reason" options={reasons} chosen={reason} onPress={setReason} />
      </View>
      <TextField
        label="Additional details (optional)"
        placeholder="Tell the moderator what happened"
        multiline
        maxLength={LONGEST}
        value={details}
        onChangeText={(text) => setDetails(text.slice(0, LONGEST))}
      />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  preview: { padding: 12, borderRadius: Radius.inline, backgroundColor: Colors.bgSurface },
  group: { gap: 8 },
});
