/*
 * Lets the user report one chat message. `ReportFormSheet` collects the reason and details and
 * hands them to `submitReport`, which sends them through `reporting`. The same `reporting` object
 * goes to the form, so both work with one request state.
 */
import { use } from 'react';
import { useAction } from '@/core/loading/useAction';
import { type ChatMessage, type ChatReportReason, reportChatMessage } from '@/data/chat/chatApi';
import { GlobalToastContext } from '@/data/notifications/GlobalToastProvider';
import { ReportFormSheet } from '@/features/messaging/shared/ReportFormSheet';

/**
 * `value` is what the API receives and `label` is what the user reads, so a label can be reworded
 * without touching the request.
 */
const reasons: { value: ChatReportReason; label: string }[] = [
  { value: 'HARASSMENT', label: 'Harassment or threats' },
  { value: 'SCAM_FRAUD', label: 'Scam or fraud' },
  { value: 'SPAM', label: 'Spam' },
  { value: 'INAPPROPRIATE_CONTENT', label: 'Inappropriate content' },
  { value: 'OTHER', label: 'Other' },
];

interface MessageReportSheetProps {
  message: ChatMessage;
  visible: boolean;
  onClose: () => void;
  onReported: (message: ChatMessage) => void;
}

export function MessageReportSheet({ message, visible, onClose, onReported }: MessageReportSheetProps) {
  const { showToast } = use(GlobalToastContext);
  const reporting = useAction({ fallbackMessage: 'Could not submit this report.' });

  async function submitReport(reason: ChatReportReason, details: string) {
    // Without a successful result, the sheet stays open and the parent isn't told of a report.
    if (!(await reporting.run(() => reportChatMessage(message.id, reason, details)))) return;
    // In `MessageList`, this adds the message's ID to the reported ones, which turns its button
    // into "Reported".
    onReported(message);
    onClose();
    showToast('Report sent to Velostra moderation.', 'success');
  }

  // The quote prefers the text: a photo with a caption shows the caption, and a photo alone shows
  // "Photo message".
  return (
    <ReportFormSheet
      visible={visible}
      onClose={onClose}
      eyebrow="Safety"
      subject="message"
      closeLabel="Close report"
      note="Velostra moderators receive only the reported message and its attachment evidence, not your surrounding private conversation."
      quote={message.content || (message.attachmentPath ? 'Photo message' : 'Message')}
      quoteLines={4}
      reasons={reasons}
      placeholder="Tell the moderator what happened"
      reporting={reporting}
      onSubmit={submitReport}
    />
  );
}
