/*
 * Shows one service job to the customer who requested it, with the cards and actions that fit its
 * status. The route's job id leads to `CustomerJob`, which loads the job and sends viewers on the
 * provider's side to their own screen. `JobSections` then picks the cards by status. The page and
 * its cards share one set of actions, so while one runs, the other buttons are disabled.
 */
import { type RouteProp, StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { type PageActions, usePageActions } from '@/core/loading/usePageActions';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { SERVICE_LABELS } from '@/data/services/serviceRules';
import { cancelCustomerServiceJob, disputeCustomerServiceJob } from '@/data/services/servicesApi';
import { hasProposedDate } from '@/features/services/jobs/jobTexts';
import type { MainStackParamList } from '@/navigation/routeParams';
import { confirm } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { DeleteButton } from '@/ui/DeleteButton';
import { StatusNote } from '@/ui/StatusNote';
import { TitledCard } from '@/ui/TitledCard';
import { CompletionCard } from './customer/CompletionCard';
import { InspectionCard } from './customer/InspectionCard';
import { customerServiceNextStep } from './customer/nextStep';
import { ProviderCard } from './customer/ProviderCard';
import { PaymentRequiredCard, QuotesCard } from './customer/QuotesCard';
import { RequestCard } from './customer/RequestCard';
import { ReviewCard, useReviewForm } from './customer/ReviewCard';
import { JobPage } from './jobs/JobPage';
import { PaymentCard } from './jobs/PaymentCard';
import { ServiceJobChanges } from './jobs/ServiceJobChanges';
import { useJob } from './jobs/useJob';

/**
 * The key remounts everything when the id changes, so an unfinished review or a running action of
 * one job never shows up on another.
 */
export function CustomerServiceJobDetailScreen() {
  const { jobId } = useRoute<RouteProp<MainStackParamList, 'CustomerServiceJobDetail'>>().params;
  return <CustomerJob key={jobId} jobId={jobId} />;
}

/**
 * Loads the job and passes `load.reload` to the page actions as well as to the sections, so both
 * refresh the same data.
 */
function CustomerJob({ jobId }: { jobId: string }) {
  const navigation = useNavigation();
  const load = useJob(jobId, 'Could not load this service request.');
  const actions = usePageActions(load.reload);
  const { data: job } = load;
  // Both stay false until the job has loaded, so the redirect can't start on a guess.
  const isProvider = job?.viewerRole === 'contractor' || job?.viewerRole === 'bidder';

  useEffect(() => {
    // Replaces this screen instead of pushing a new one. Otherwise going back would land here
    // again and redirect once more.
    if (isProvider) navigation.dispatch(StackActions.replace('ProviderJobDetail', { jobId }));
  }, [isProvider, jobId]);

  // For a provider the page is given no data and a loading state even though the job has arrived.
  // This keeps the customer's cards and buttons from appearing for a moment before the redirect.
  return (
    <JobPage
      title="Service Request"
      subtitle={job && !isProvider ? SERVICE_LABELS[job.serviceType] : undefined}
      refreshLabel="Refresh request"
      load={isProvider ? { ...load, data: undefined, loading: true } : load}
      actions={actions}
    >
      {(shown) => <JobSections job={shown} actions={actions} onChange={load.reload} />}
    </JobPage>
  );
}

/**
 * Statuses from payment onwards, in which the provider's card is shown. `ACCEPTED` is left out
 * because it still calls for payment. The type is widened to `string` so that `includes` accepts
 * any status.
 */
const arrangedStatuses: readonly string[] = ['PAID', 'IN_PROGRESS', 'COMPLETED', 'RELEASED', 'DISPUTED'];

interface JobSectionsProps {
  job: ServiceJob;
  actions: PageActions;
  onChange: () => Promise<void>;
}

function JobSections({ job, actions, onChange }: JobSectionsProps) {
  const { id, status } = job;
  const nextStep = customerServiceNextStep(job);
  const isArranged = arrangedStatuses.includes(status);
  // Held here rather than in `ReviewCard`, which is mounted only while the status is `RELEASED`.
  // What the customer has typed therefore survives if the card is unmounted and shown again.
  const review = useReviewForm();

  // Asks first and sends nothing if the user declines. After a payout the message differs, because
  // a dispute then no longer pauses the payment and doesn't bring the money back by itself.
  async function dispute() {
    const isConfirmed = await confirm({
      title: 'Raise a dispute?',
      message:
        status === 'RELEASED'
          ? 'This opens a post-payout review. The provider transfer is not automatically reversed.'
          : 'This pauses the usual provider payout while Velostra reviews the service.',
      action: 'Raise dispute',
      cancel: 'Not now',
      destructive: true,
    });
    if (!isConfirmed) return;
    await actions.run('dispute', () => disputeCustomerServiceJob(id), {
      successMessage: 'Dispute raised. Velostra will review the job.',
    });
  }

  // Offered only while the job is `OPEN`, when quotes may still be active; the question warns that
  // they will be withdrawn.
  async function cancel() {
    const isConfirmed = await confirm({
      title: 'Cancel this job?',
      message: 'Any active provider quotes will be withdrawn.',
      action: 'Cancel job',
      cancel: 'Keep job',
      destructive: true,
    });
    if (!isConfirmed) return;
    await actions.run('cancel', () => cancelCustomerServiceJob(id), {
      successMessage: 'Service job cancelled.',
    });
  }

  // The status decides most of the sections. An `OPEN` job has quotes and a cancel button, an
  // `ACCEPTED` one asks for payment, and a `PAID` one has the provider's card and the dispute
  // button. A `DISPUTED` job keeps the provider's card but loses the dispute button, and the note
  // about the freeze is left out while a date is proposed. `ServiceJobChanges` runs its own
  // requests, so it reports them through `setOthersBusy` and is disabled by `actions.busy`, which
  // keeps the two from overlapping.
  return (
    <View style={styles.sections}>
      {nextStep ? (
        <TitledCard title="NEXT STEP">
          <View style={styles.texts}>
            <AppText kind="cardTitle">{nextStep.title}</AppText>
            <AppText>{nextStep.description}</AppText>
          </View>
        </TitledCard>
      ) : null}
      {status === 'ACCEPTED' ? <PaymentRequiredCard job={job} actions={actions} /> : null}
      {isArranged ? <ProviderCard job={job} actions={actions} /> : null}
      <InspectionCard job={job} actions={actions} />
      {status === 'COMPLETED' ? <CompletionCard job={job} actions={actions} /> : null}
      {isArranged && status !== 'DISPUTED' ? (
        <DeleteButton
          fullWidth
          icon="flag-outline"
          label="SOMETHING WRONG? RAISE A DISPUTE"
          accessibilityLabel="Raise a service dispute"
          loading={actions.isRunning('dispute')}
          disabled={actions.busy}
          onPress={dispute}
        />
      ) : null}
      {status === 'OPEN' ? <QuotesCard job={job} actions={actions} /> : null}
      <RequestCard job={job} />
      <PaymentCard job={job} viewer="customer" />
      {status === 'OPEN' ? (
        <DeleteButton
          fullWidth
          label="Cancel service request"
          loading={actions.isRunning('cancel')}
          disabled={actions.busy}
          onPress={cancel}
        />
      ) : null}
      {status === 'DISPUTED' && !hasProposedDate(job) ? (
        <StatusNote
          tone="waiting"
          icon="lock-closed-outline"
          text="This job is frozen while Velostra reviews the dispute."
        />
      ) : null}
      {status === 'RELEASED' ? <ReviewCard job={job} draft={review} actions={actions} /> : null}
      {/* biome-ignore lint/a11y/useValidAriaRole: `role` is a side of the job, not an ARIA role. */}
      <ServiceJobChanges
        job={job}
        role="customer"
        onChange={onChange}
        disabled={actions.busy}
        onBusyChange={actions.setOthersBusy}
      />
    </View>
  );
}

const styles = StyleSheet.create({ sections: { gap: 12 }, texts: { gap: 4 } });
