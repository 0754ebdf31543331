import { useAction } from '@/core/loading/useAction';
import { type AiResponseReport, reportAiResponse } from '@/data/assistant/aiApi';
import { ReportFormSheet } from '@/features/messaging/shared/ReportFormSheet';
import { alert } from '@/platform/dialog';
import type { AiChatEntry } from './assistant';

type AiReportReason = AiResponseReport['reason'];

const reasons: { value: AiReportReason; label: string }[] = [
  { value: 'UNSAFE_OFFENSIVE', label: 'Unsafe or offensive' },
  { value: 'INACCURATE_MISLEADING', label: 'Inaccurate or misleading' },
  { value: 'SCAM_DISHONEST', label: 'Scam or dishonest guidance' },
  { value: 'OTHER', label: 'Other' },
];

interface AiReportSheetProps {
  reply: AiChatEntry;
  visible: boolean;
  onClose: () => void;
  onReported: () => void;
}

/** Reports one of the assistant's replies to the moderators, together with the user's question. */
export function AiReportSheet({ reply, visible, onClose, onReported }: AiReportSheetProps) {
  const reporting = useAction({ title: 'Could not send report', fallbackMessage: 'Please try again.' });

  async function submitAiReport(reason: AiReportReason, details: string) {
    const { prompt = '', text: response } = reply;
    const report = { prompt, response, reason, details: details.trim() || undefined };
    if (!(await reporting.run(() => reportAiResponse(report)))) return;
    onReported();
    onClose();
    await alert({ title: 'Report sent', message: 'Velostra will review this AI response.' });
  }

  return (
    <ReportFormSheet
      visible={visible}
      onClose={onClose}
      eyebrow="Quillo AI safety"
      subject="AI response"
      closeLabel="Close AI report"
      note="Tell Velostra why this response needs review. The reported AI response and its related prompt will be sent to the moderation queue."
      quote={reply.text}
      quoteLines={5}
      reasons={reasons}
      placeholder="What was wrong with this response?"
      reporting={reporting}
      onSubmit={submitAiReport}
    />
  );
}
