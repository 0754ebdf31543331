/*
 * Shows a job's progress and, below it, the form that suits its status: a dispute form while it is
 * disputed, otherwise a change request form. This component owns both drafts and the actions, and
 * the forms only receive them, so typed text outlives a switch between forms or a closed panel.
 * Actions pass through `send`, which reports to the page when one starts and ends; `disabled`
 * brings the page's own busy state back in to lock the forms.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { usePageActions } from '@/core/loading/usePageActions';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { ActionResult } from '@/ui/ActionResult';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { CollapsibleHeading } from '@/ui/CollapsibleHeading';
import { FactTable } from '@/ui/FactTable';
import { FormLockContext } from '@/ui/formLock';
import { StatusNote } from '@/ui/StatusNote';
import { ChangeRequestForm } from './ChangeRequestForm';
import { type CaseFormProps, type JobSide, useCaseForm } from './caseForm';
import { DisputeForm } from './DisputeForm';
import { formatUkServiceDateTime } from './ukServiceTime';
import { useClearStaleResult } from './useClearStaleResult';

interface ServiceJobChangesProps {
  job: ServiceJob;
  role: JobSide;
  /** Reloads the job. */
  onChange: () => Promise<void>;
  /** Whether any action on the page is running. */
  disabled: boolean;
  /**
   * Called with `true` before an action starts and with `false` once it is over.
   */
  onBusyChange: (isBusy: boolean) => void;
}

/**
 * The component renders nothing for other statuses, such as `OPEN` or `CANCELLED`.
 */
const statuses: readonly string[] = ['ACCEPTED', 'PAID', 'IN_PROGRESS', 'COMPLETED', 'DISPUTED', 'RELEASED'];

/** Shows a job's progress. Customers and providers can request changes, or send information about a dispute. */
export function ServiceJobChanges({ job, role, onChange, disabled, onBusyChange }: ServiceJobChangesProps) {
  const isDisputed = job.status === 'DISPUTED';
  // Keeps the last handled dispute state beside `isOpen`, so a render can tell that a dispute has
  // just begun or ended.
  const [panel, setPanel] = useState({ isOpen: isDisputed, isDisputed });
  // The other party can read requests, but notes are only for Velostra. Never copy a note into a request.
  const request = useCaseForm();
  const note = useCaseForm();
  // Separate from the page's own actions, with `onChange` passed in to reload the job.
  const actions = usePageActions(onChange);
  useClearStaleResult(actions, job);

  // A dispute opens the panel, but its end doesn't close it.
  if (panel.isDisputed !== isDisputed && !actions.busy) {
    // Sets state during rendering, which React allows because the condition turns false as soon as
    // the new value is stored. While an action runs the switch waits, and a later render makes it.
    setPanel({ isOpen: panel.isOpen || isDisputed, isDisputed });
    // An unsent request becomes the start of the note, unless a note was already written. The
    // request draft itself stays as it was.
    if (isDisputed) note.set({ text: note.values.text || request.values.text });
  }
  // Must stay below the hooks, as React needs them to run in the same order on each render.
  if (!statuses.includes(job.status)) return null;

  const send: CaseFormProps['send'] = async (name, action, onSent) => {
    const work = async () => {
      // Only an exact `false` means that nothing was done. Most actions return nothing, and that
      // counts as success.
      if ((await action()) === false) return null;
      // Runs only if the action didn't throw, so a failed attempt keeps the draft.
      onSent?.();
      return 'Saved.';
    };
    onBusyChange(true);
    await actions.run(name, work, { errorMessage: 'Could not save. Please try again.' });
    onBusyChange(false);
  };

  // Picks the draft along with the form, so a private note never ends up in the request form.
  const form = { job, role, isDoing: actions.isRunning, draft: isDisputed ? note : request, send };
  return (
    <Card padded style={styles.panel}>
      <CollapsibleHeading
        title="Changes, support and progress"
        actionLabel={panel.isOpen ? 'Hide' : 'Show'}
        isOpen={panel.isOpen}
        onPress={() => setPanel({ ...panel, isOpen: !panel.isOpen })}
      />
      {panel.isOpen ? (
        <>
          <AppText kind="note">
            Unreleased payment stays on hold during review. Reporting a problem after payout does not itself
            recover the money.
          </AppText>
          <Progress job={job} />
          <FormLockContext value={disabled || actions.busy}>
            {isDisputed ? <DisputeForm {...form} /> : <ChangeRequestForm {...form} />}
          </FormLockContext>
          <ActionResult {...actions} />
        </>
      ) : null}
    </Card>
  );
}

function Progress({ job }: { job: ServiceJob }) {
  const { payment, changeRequest } = job;
  // These are fixed steps, not a log. A step without a time, or a job without a payment, shows
  // "Pending".
  const steps: [label: string, time: string | null | undefined][] = [
    ['Provider chosen', job.acceptedAt],
    ['Payment confirmed', payment?.paidAt],
    ['Work started', job.startedAt],
    ['Work completed', job.completedAt],
    ['Provider payout recorded', payment?.releasedAt],
  ];
  return (
    <View style={styles.progress}>
      <View>
        <AppText kind="rowTitle">Work progress</AppText>
        <AppText kind="note">{`Scheduled: ${formatUkServiceDateTime(job.requestedFor)}`}</AppText>
      </View>
      {job.status === 'DISPUTED' ? (
        <StatusNote
          isAlert
          tone="waiting"
          icon="hourglass-outline"
          text="Work is paused for review. A proposed new date is not agreed until the other party accepts it."
        />
      ) : null}
      <FactTable
        facts={steps.map(([label, time]) => ({
          label,
          value: time ? formatUkServiceDateTime(time) : 'Pending',
        }))}
      />
      {payment?.stripeRefundStatus ? <AppText>{`Refund: ${payment.stripeRefundStatus}`}</AppText> : null}
      {payment?.externalDisputeStatus ? (
        <AppText>{`Bank dispute: ${payment.externalDisputeStatus}. Velostra review required.`}</AppText>
      ) : null}
      {changeRequest ? <AppText>{changeText(changeRequest)}</AppText> : null}
    </View>
  );
}

/**
 * Joins the reason, the date if there is one, and the state, as in "Car not ready — proposed …
 * (awaiting review)".
 */
const changeText = ({ reason, requestedFor, resolved }: NonNullable<ServiceJob['changeRequest']>) =>
  `${reason}${requestedFor ? ` — proposed ${formatUkServiceDateTime(requestedFor)}` : ''}${
    resolved ? ' (resolved)' : ' (awaiting review)'
  }`;

const styles = StyleSheet.create({ panel: { gap: 16 }, progress: { gap: 12 } });
