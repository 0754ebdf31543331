import { useState } from 'react';
import { alert } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { getPendingKycList, reviewKyc } from './adminApi';
import { AdminListPage } from './kit/AdminListPage';
import { useDecision } from './kit/useDecisions';
import { useLoadWithSignedUrls } from './kit/useLoadWithSignedUrls';
import { KycReviewBody } from './kyc/KycReviewBody';
import { KycReviewHeader } from './kyc/KycReviewHeader';
import {
  createKycReview,
  getConfirmTitle,
  getReviewedKycFields,
  hasChanged,
  type KycReview,
  type PendingKyc,
  toKycFieldDecisions,
  updateKycReview,
} from './kyc/kycReviewRules';

/** Dealerships are verified here, field by field. */
export function AdminDealerKycScreen() {
  const list = useLoadWithSignedUrls(getPendingKycList, {
    failure: 'Failed to load pending dealer registrations.',
  });
  const submitting = useDecision({
    load: getPendingKycList,
    list,
    seenOf: getReviewedKycFields,
    title: 'Could not submit review',
    failure: 'Failed to submit KYC review.',
  });
  const [review, setReview] = useState<KycReview>();

  const current = list.data?.find(({ id }) => id === review?.seen.id);
  if (review && current && current !== review.seen) {
    setReview(
      hasChanged(review.seen, current) ? updateKycReview(review, current) : { ...review, seen: current },
    );
  }

  async function submit({ seen, decisions, businessType }: KycReview) {
    const fields = toKycFieldDecisions(decisions);
    const rejected = fields.filter(({ status }) => status === 'REJECTED');
    if (rejected.some(({ note }) => !note.trim())) {
      return alert({
        title: 'Reason required',
        message: 'Please provide a rejection reason note for all rejected fields.',
      });
    }
    const isDone = await submitting.decide(seen, {
      question: {
        title: getConfirmTitle(rejected.length),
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
        <KycReviewHeader
          kyc={kyc}
          isOpen={open !== undefined}
          onPress={() => setReview(open ? undefined : createKycReview(kyc))}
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
        <AppText kind="note">Tap a dealership to review each field. Documents open in the browser.</AppText>
      }
      empty={{
        icon: 'checkmark-circle-outline',
        title: 'All Caught Up!',
        subtitle: 'There are no dealer registrations waiting for review.',
      }}
    />
  );
}
