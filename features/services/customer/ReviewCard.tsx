import { useState } from 'react';
import type { PageActions } from '@/core/loading/usePageActions';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { createCustomerServiceReview } from '@/data/services/servicesApi';
import { formatUkServiceDateTime } from '@/features/services/jobs/ukServiceTime';
import { Button } from '@/ui/Button';
import { FormLock } from '@/ui/formLock';
import { StarsField } from '@/ui/StarsField';
import { TextField } from '@/ui/TextField';
import { TitledCard } from '@/ui/TitledCard';
import { Words } from '@/ui/Words';

interface ReviewCardProps {
  job: ServiceJob;
  actions: PageActions;
}

/** The customer's review of the provider, or the way to write it. */
export function ReviewCard({ job, actions }: ReviewCardProps) {
  const [rating, setRating] = useState(0);
  const [comment, setComment] = useState('');
  const { review } = job;
  if (!review && job.canReview !== true) return null;

  const submit = () =>
    actions.run(
      'review',
      async () => {
        await createCustomerServiceReview(job.id, { rating, comment: comment.trim() || undefined });
        setRating(0);
        setComment('');
      },
      { done: 'Thank you. Your verified service review is now published.' },
    );

  return (
    <TitledCard title={review ? 'Your verified service review' : 'Review your provider'}>
      <Words kind="note">Reviews are available to customers after the paid service is completed.</Words>
      <FormLock value={actions.busy}>
        <StarsField rating={review?.rating ?? rating} disabled={Boolean(review)} onRate={setRating} />
        {review ? (
          <>
            <Words kind="rowTitle">{`${review.rating} out of 5 stars`}</Words>
            {review.comment ? <Words selectable>{review.comment}</Words> : null}
            <Words kind="note">{formatUkServiceDateTime(review.createdAt)}</Words>
          </>
        ) : (
          <>
            <TextField
              multiline
              hasHiddenLabel
              label="Service review comment"
              placeholder="Optional comment about the service"
              maxLength={2000}
              value={comment}
              onChangeText={setComment}
            />
            <Button
              fullWidth
              label="SUBMIT VERIFIED REVIEW"
              loading={actions.isDoing('review')}
              disabled={rating === 0}
              onPress={submit}
            />
          </>
        )}
      </FormLock>
    </TitledCard>
  );
}
