/*
 * Takes a provider through the work on a job: starting it once it is paid, then marking it
 * complete. Both steps ask for confirmation before they run as a page action. For an inspection,
 * completion also needs a report, whose values the page keeps through `useInspectionReportForm`
 * and passes in as `report`.
 */
import { StyleSheet, View } from 'react-native';
import { useForm } from '@/core/loading/useForm';
import type { PageActions } from '@/core/loading/usePageActions';
import type { InspectionOutcome, ServiceJob } from '@/data/services/serviceRecords';
import { completeProviderJob, startProviderJob } from '@/data/services/servicesApi';
import { confirm } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { FieldLabel } from '@/ui/FieldLabel';
import { FormField } from '@/ui/FormField';
import { FormLockContext } from '@/ui/formLock';
import { pageStyles } from '@/ui/pageStyles';
import { StatusNote } from '@/ui/StatusNote';
import { TitledCard } from '@/ui/TitledCard';

/** The page holds this form, as `WorkCard` is unmounted during a dispute. */
export const useInspectionReportForm = ({ inspectionOutcome, inspectionSummary }: ServiceJob) =>
  useForm({ initialValues: { outcome: inspectionOutcome ?? null, summary: inspectionSummary ?? '' } });

interface WorkCardProps {
  job: ServiceJob;
  report: ReturnType<typeof useInspectionReportForm>;
  actions: PageActions;
}

/**
 * Any status but `PAID` gets the completion form, so the page must show this card only when one of
 * the two steps applies.
 */
export const WorkCard = (props: WorkCardProps) => (
  <TitledCard title="Work status">
    {props.job.status === 'PAID' ? <Start {...props} /> : <Completion {...props} />}
  </TitledCard>
);

function Start({ job, actions }: WorkCardProps) {
  async function start() {
    const isConfirmed = await confirm({
      title: 'Start this job?',
      message: 'This marks the work as in progress for the customer.',
      action: 'Start',
    });
    // The job is changed only after the user agrees, since the customer sees the new status.
    if (isConfirmed)
      await actions.run('start', () => startProviderJob(job.id), {
        successMessage: 'Job marked as started.',
      });
  }

  return (
    <>
      <AppText>Customer payment is confirmed. Start the job when work begins.</AppText>
      <Button
        fullWidth
        label="START JOB"
        loading={actions.isRunning('start')}
        disabled={actions.busy}
        onPress={start}
      />
    </>
  );
}

/**
 * The chips show the short labels, while the accessibility labels spell out the result for screen
 * readers.
 */
const outcomes: { value: InspectionOutcome; label: string; accessibilityLabel: string }[] = [
  { value: 'PASS', label: 'PASS', accessibilityLabel: 'Inspection passed' },
  { value: 'FAULTS_FOUND', label: 'FAULTS FOUND', accessibilityLabel: 'Faults found at inspection' },
];

function Completion({ job, report, actions }: WorkCardProps) {
  const isInspection = job.serviceType === 'INSPECTION';
  // Read from the page's form, so an unfinished report is still there when this card is mounted
  // again.
  const { outcome, summary } = report.values;
  const hasFaults = outcome === 'FAULTS_FOUND';
  // Other jobs are always ready. An inspection needs an outcome: `PASS` is enough alone, but
  // `FAULTS_FOUND` also needs a summary, and one made of spaces doesn't count.
  const isReady = !isInspection || outcome === 'PASS' || (hasFaults && summary.trim() !== '');

  async function complete() {
    const isConfirmed = await confirm({
      title: 'Mark job complete?',
      message:
        'The customer will be asked to confirm. Provider payout releases after confirmation or the backend auto-release period.',
      action: 'Complete',
    });
    if (!isConfirmed) return;
    // Only inspections send a report; for other jobs the result stays `undefined`. A blank
    // summary, possible with `PASS`, is left out rather than sent as an empty string.
    const result =
      isInspection && outcome
        ? { inspectionOutcome: outcome, inspectionSummary: summary.trim() || undefined }
        : undefined;
    // The confirmation comes first because completing the job asks the customer to confirm and
    // leads to the payout.
    await actions.run('complete', () => completeProviderJob(job.id, result), {
      successMessage: 'Job marked complete.',
    });
  }

  return (
    <FormLockContext value={actions.busy}>
      {isInspection ? (
        <>
          <View style={styles.choice}>
            <FieldLabel text="Inspection outcome" style={pageStyles.label} />
            <ChoiceChips
              label="Inspection outcome"
              options={outcomes}
              chosen={outcome}
              onPress={(chosen) => report.set({ outcome: chosen })}
            />
          </View>
          <FormField
            multiline
            label={`Inspection summary · ${hasFaults ? 'required' : 'optional'}`}
            placeholder="Condition, checks completed and any faults found"
            maxLength={2000}
            {...report.getFieldProps('summary')}
          />
          {hasFaults ? (
            <StatusNote
              tone="waiting"
              icon="warning-outline"
              text="A verified fault outcome can allow a linked auction buyer to refuse the vehicle before approved handover and receive the full buyer-fee refund."
            />
          ) : null}
        </>
      ) : null}
      <Button
        fullWidth
        label="MARK COMPLETE"
        loading={actions.isRunning('complete')}
        disabled={!isReady}
        onPress={complete}
      />
    </FormLockContext>
  );
}

const styles = StyleSheet.create({ choice: { gap: 8 } });
