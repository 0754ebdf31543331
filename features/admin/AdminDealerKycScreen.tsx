import { useState } from 'react';
import { alert } from '@/platform/dialog';
import { Card } from '@/ui/Card';
import { Words } from '@/ui/Words';
import { getPendingKycList, reviewKyc } from './adminApi';
import { AdminListPage } from './kit/AdminListPage';
import { useDecision } from './kit/useDecisions';
import { useReviewLoad } from './kit/useReviewLoad';
import { KycHeader } from './kyc/KycHeader';
import { KycReviewBody } from './kyc/KycReviewBody';
import {
  beginReview,
  decisionList,
  hasChanged,
  type KycReview,
  type PendingKyc,
  renewReview,
  reviewedKyc,
  submissionTitle,
} from './kyc/kycReviewRules';

/** Dealerships are verified here, field by field. */
export function AdminDealerKycScreen() {
  const list = useReviewLoad(getPendingKycList, {
    failure: 'Failed to load pending dealer registrations.',
  });
  const submitting = useDecision({
    load: getPendingKycList,
    list,
    seenOf: reviewedKyc,
    title: 'Could not submit review',
    failure: 'Failed to submit KYC review.',
  });
  const [review, setReview] = useState<KycReview>();

  const current = list.data?.find(({ id }) => id === review?.seen.id);
  if (review && current && current !== review.seen) {
    setReview(hasChanged(review.seen, current) ? renewReview(review, current) : { ...review, seen: current });
  }

  async function submit({ seen, decisions, businessType }: KycReview) {
    const fields = decisionList(decisions);
    const rejected = fields.filter(({ status }) => status === 'REJECTED');
    if (rejected.some(({ note }) => !note.trim())) {
      return alert({
        title: 'Reason required',
        message: 'Please provide a rejection reason note for all rejected fields.',
      });
    }
    const isDone = await submitting.decide(seen, {
      question: {
        title: submissionTitle(rejected.length),
        message:
          "Approving all fields will immediately set overall status to APPROVED and unlock this dealer's dashboard. Rejecting any fields will require them to correct those specific items.",
        action: 'Submit KYC Decision',
        destructive: rejected.length > 0,
      },
      send: () => reviewKyc(seen.id, fields, businessType),
      done: {
        title: 'Submitted',
        message: 'KYC review submitted successfully! Notification emails have been triggered.',
      },
    });
    if (isDone) setReview((open) => (open?.seen.id === seen.id ? undefined : open));
  }

  function renderRow(kyc: PendingKyc) {
    const open = review?.seen.id === kyc.id ? review : undefined;
    return (
      <Card padded active={open !== undefined} style={{ gap: 16 }}>
        <KycHeader
          kyc={kyc}
          isOpen={open !== undefined}
          onPress={() => setReview(open ? undefined : beginReview(kyc))}
        />
        {open ? (
          <KycReviewBody
            review={open}
            isSubmitting={submitting.isBusy(kyc.id)}
            onChange={setReview}
            onSubmit={() => void submit(open)}
          />
        ) : null}
      </Card>
    );
  }

  return (
    <AdminListPage
      title="Dealer KYC"
      subtitle="Granular field verification"
      load={list}
      skeleton={{ height: 120 }}
      items={list.data ?? []}
      keyOf={({ id }) => id}
      renderRow={renderRow}
      header={
        <Words kind="note">Tap a dealership to review each field. Documents open in the browser.</Words>
      }
      empty={{
        icon: 'checkmark-circle-outline',
        title: 'All Caught Up!',
        subtitle: 'There are no dealer registrations waiting for review.',
      }}
    />
  );
}
