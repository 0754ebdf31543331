/*
 * Collects a star rating and an optional comment for a completed service, or shows the review that
 * was already given. The draft lives in a form created by `useReviewForm` outside the card, while
 * the card reads, changes and finally resets it. Submitting goes through the page's shared
 * `actions`, whose busy state also locks the fields.
 */
import { useForm } from '@/core/loading/useForm';
import type { PageActions } from '@/core/loading/usePageActions';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { createCustomerServiceReview } from '@/data/services/servicesApi';
import { formatUkServiceDateTime } from '@/features/services/jobs/ukServiceTime';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { FormLockContext } from '@/ui/formLock';
import { StarsField } from '@/ui/StarsField';
import { TextField } from '@/ui/TextField';
import { TitledCard } from '@/ui/TitledCard';

/** The page holds this form, as `ReviewCard` is unmounted during a dispute. */
export const useReviewForm = () => useForm({ initialValues: { rating: 0, comment: '' } });

interface ReviewCardProps {
  job: ServiceJob;
  /**
   * Passed in by the owner of the form, so this card must not create a draft of its own.
   */
  draft: ReturnType<typeof useReviewForm>;
  actions: PageActions;
}

export function ReviewCard({ job, draft, actions }: ReviewCardProps) {
  const { rating, comment } = draft.values;
  const { review } = job;
  // An existing review is shown regardless of `canReview`. Without one, the flag must be exactly
  // `true`, so a job that lacks it shows no form.
  if (!review && job.canReview !== true) return null;

  const submit = () =>
    actions.run(
      'review',
      async () => {
        // A comment of only spaces is sent as `undefined`, in the same way as one left empty.
        await createCustomerServiceReview(job.id, { rating, comment: comment.trim() || undefined });
        // Runs only after the request has succeeded. If it fails, the rating and comment stay in
        // the form for another try.
        draft.reset();
      },
      { successMessage: 'Thank you. Your verified service review is now published.' },
    );

  // A stored review takes the place of the draft: its rating fills the stars, which are then
  // disabled, and its text replaces the input. For a new review, 0 means that no stars have been
  // chosen yet, which keeps the submit button disabled.
  return (
    <TitledCard title={review ? 'Your verified service review' : 'Review your provider'}>
      <AppText kind="note">Reviews are available to customers after the paid service is completed.</AppText>
      <FormLockContext value={actions.busy}>
        <StarsField
          rating={review?.rating ?? rating}
          disabled={Boolean(review)}
          onRate={(chosen) => draft.set({ rating: chosen })}
        />
        {review ? (
          <>
            <AppText kind="rowTitle">{`${review.rating} out of 5 stars`}</AppText>
            {review.comment ? <AppText selectable>{review.comment}</AppText> : null}
            <AppText kind="note">{formatUkServiceDateTime(review.createdAt)}</AppText>
          </>
        ) : (
          <>
            <TextField
              multiline
              hasHiddenLabel
              label="Service review comment"
              placeholder="Optional comment about the service"
              maxLength={2000}
              {...draft.getFieldProps('comment')}
            />
            <Button
              fullWidth
              label="SUBMIT VERIFIED REVIEW"
              loading={actions.isRunning('review')}
              disabled={rating === 0}
              onPress={submit}
            />
          </>
        )}
      </FormLockContext>
    </TitledCard>
  );
}
