/*
 * Offers what a user can do while a job is in dispute: agree to the other side's proposed date,
 * send a case note, or upload a file as evidence. Each action goes through the parent's `send`,
 * which handles progress, messages and errors. The note lives in the parent's `draft` and is
 * cleared only after it was sent.
 */
import {
  acceptServiceReschedule,
  addServiceCaseNote,
  getCustomerServiceJob,
  uploadServiceCaseEvidence,
} from '@/data/services/servicesApi';
import { getUploadTimeout, pickValidDocument } from '@/data/uploads';
import { confirm } from '@/platform/dialog';
import { appendFileToForm } from '@/platform/localFile';
import { Button } from '@/ui/Button';
import { TextField } from '@/ui/TextField';
import { type CaseFormProps, MIN_NOTE_LENGTH } from './caseForm';
import { formatUkServiceDateTime } from './ukServiceTime';

/** Returns `false` if the user doesn't choose a file. */
async function uploadEvidence(jobId: string): Promise<boolean> {
  const file = await pickValidDocument();
  // The parent's `send` treats `false` as nothing done, so cancelling the picker doesn't report
  // "Saved."
  if (!file) return false;
  const form = new FormData();
  // Must finish before the upload starts, or the form would be sent without its file.
  await appendFileToForm(form, 'file', file);
  form.append('label', file.name);
  // The time limit is worked out from the chosen file rather than fixed.
  await uploadServiceCaseEvidence(jobId, form, getUploadTimeout([file]));
  return true;
}

/** Lets the user accept a proposed date, and send notes and files to the Velostra team. */
export function DisputeForm({ job, role, isDoing, draft, send }: CaseFormProps) {
  const { id, changeRequest } = job;
  const note = draft.values.text.trim();
  // Set only for an unresolved reschedule that the other side asked for, so users can't agree to
  // their own proposal. The text decides whether the button appears and is also quoted in the
  // confirmation.
  const proposal =
    changeRequest?.kind === 'RESCHEDULE' && !changeRequest.resolved && changeRequest.requestedByRole !== role
      ? formatUkServiceDateTime(changeRequest.requestedFor)
      : null;

  async function acceptShownDate() {
    // Loads the job again, because the date on screen may be out of date. If the user saw 10:00
    // and the proposal is now 14:00, the two values differ and nothing is accepted.
    const currentJob = await getCustomerServiceJob(id);
    if (currentJob.changeRequest?.requestedFor !== changeRequest?.requestedFor) {
      throw new Error('The proposed date has changed. Check it again before you agree.');
    }
    // Only the job's id is sent, not the date, which is why the comparison has to come first.
    await acceptServiceReschedule(id);
  }

  async function agree() {
    const isAgreed = await confirm({
      title: 'Agree to the new UK date?',
      message: `${proposal}\n\nThis resumes the same paid job without changing its price.`,
      action: 'Agree to date',
      cancel: 'Keep reviewing',
    });
    // Asking before `send` means that a refusal never marks the page as busy.
    if (isAgreed) await send('date', acceptShownDate);
  }

  return (
    <>
      {proposal ? (
        <Button fullWidth label="Agree to the new date" loading={isDoing('date')} onPress={agree} />
      ) : null}
      <TextField
        multiline
        hasHiddenLabel
        label="Information for Velostra"
        placeholder="Add information for Velostra"
        maxLength={2000}
        {...draft.getFieldProps('text')}
      />
      <Button
        fullWidth
        variant="outline"
        label="Send case note"
        loading={isDoing('note')}
        disabled={note.length < MIN_NOTE_LENGTH}
        onPress={() => send('note', () => addServiceCaseNote(id, note), draft.reset)}
      />
      <Button
        fullWidth
        variant="outline"
        label="Upload private image or PDF evidence"
        loading={isDoing('file')}
        onPress={() => send('file', () => uploadEvidence(id))}
      />
    </>
  );
}
