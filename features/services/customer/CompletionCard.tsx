/*
 * Lets the customer confirm a finished service, which releases the provider's payout. The result
 * of `serviceCompletionReview` drives both the explanatory note and the button: without it, the
 * text says verification is pending and confirming is disabled. Pressing the button first asks for
 * confirmation and then runs the request through the page's shared `actions`.
 */
import type { PageActions } from '@/core/loading/usePageActions';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { serviceCompletionReview } from '@/data/services/serviceRules';
import { confirmCustomerServiceJob } from '@/data/services/servicesApi';
import { formatUkServiceDateTime } from '@/features/services/jobs/ukServiceTime';
import { confirm } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { TitledCard } from '@/ui/TitledCard';

interface CompletionCardProps {
  job: ServiceJob;
  actions: PageActions;
}

/**
 * Covers three cases: no review period known, period over, and period running. Only the last one
 * names a date, because only there is the due time still ahead.
 */
function getReviewText(review: ReturnType<typeof serviceCompletionReview>): string {
  if (!review) return 'Completion is awaiting verification. Do not rely on an automatic payout date yet.';
  return review.elapsed
    ? 'The 48-hour review period has elapsed. Automatic confirmation may still be processing; check payment status.'
    : `Automatic confirmation becomes eligible after ${formatUkServiceDateTime(review.dueAt)}, unless a dispute blocks release.`;
}

export function CompletionCard({ job, actions }: CompletionCardProps) {
  const review = serviceCompletionReview(job);
  // Only changes the wording; any type other than `INSPECTION` reads as a delivery.
  const work = job.serviceType === 'INSPECTION' ? 'inspection' : 'delivery';

  async function confirmJob() {
    const isConfirmed = await confirm({
      title: 'Confirm service completion?',
      message:
        'Only confirm after checking the completed work. This releases the provider payout through the existing payment process. If something is wrong, raise a dispute instead.',
      action: 'Confirm and release payout',
      cancel: 'Review again',
    });
    // Declining ends here, before `actions.run`, so no request is sent and the button never shows
    // as loading.
    if (!isConfirmed) return;
    await actions.run('confirm', () => confirmCustomerServiceJob(job.id), {
      successMessage: 'Service completion confirmed. Provider payout recorded.',
    });
  }

  // The button stays usable after the review period has elapsed, since only a missing review or
  // another running action disables it. The `confirm` key limits the loading state to this action,
  // while `busy` blocks it during others too.
  return (
    <TitledCard title="CONFIRM SERVICE">
      <AppText>
        {`The provider marked this ${work} complete. Confirm only when you are satisfied. Confirming authorises provider payout; raise a dispute if the work is incomplete or incorrect.`}
      </AppText>
      <AppText kind="note">{getReviewText(review)}</AppText>
      <Button
        fullWidth
        label="CONFIRM COMPLETION"
        loading={actions.isRunning('confirm')}
        disabled={actions.busy || !review}
        onPress={confirmJob}
      />
    </TitledCard>
  );
}
