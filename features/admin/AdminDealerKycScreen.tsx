/*
 * Lists the dealer registrations that wait for review and lets an admin open one, decide field by
 * field and submit all decisions together. The open review keeps the decisions along with the
 * application they were made on. Whenever the list brings a newer object for that application, the
 * review is moved onto it during render. Submitting goes through useDecision, which gets the same
 * loader and the values the admin has seen.
 */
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
  getSeenKycValues,
  hasChanged,
  type KycReview,
  type PendingKyc,
  toKycFieldDecisions,
  updateKycReview,
} from './kyc/kycReviewRules';

export function AdminDealerKycScreen() {
  const list = useLoadWithSignedUrls(getPendingKycList, {
    fallbackMessage: 'Failed to load pending dealer registrations.',
  });
  const submitting = useDecision({
    load: getPendingKycList,
    list,
    getSeenValues: getSeenKycValues,
    title: 'Could not submit review',
    fallbackMessage: 'Failed to submit KYC review.',
  });
  // Holds one review at most. Opening another dealership replaces it, and decisions not yet
  // submitted are lost.
  const [review, setReview] = useState<KycReview>();

  const current = list.data?.find(({ id }) => id === review?.kyc.id);
  // Setting state during render makes React render again before it goes on to the children, so no
  // row shows outdated values. The identity check ends the repetition, which means both branches
  // must leave review.kyc set to current. If no seen value differs, only the object is swapped and
  // the decisions stay.
  if (review && current && current !== review.kyc) {
    setReview(
      hasChanged(review.kyc, current) ? updateKycReview(review, current) : { ...review, kyc: current },
    );
  }

  async function submit({ kyc, decisions, businessType }: KycReview) {
    const fields = toKycFieldDecisions(decisions);
    const rejected = fields.filter(({ status }) => status === 'REJECTED');
    // A note of spaces counts as missing. One such rejection stops the whole submission before the
    // admin is asked to confirm.
    if (rejected.some(({ note }) => !note.trim())) {
      return alert({
        title: 'Reason required',
        message: 'Please provide a rejection reason note for all rejected fields.',
      });
    }
    const isDone = await submitting.decide(kyc, {
      confirmation: {
        title: getConfirmTitle(rejected.length),
        message:
          "Approving all fields will immediately set overall status to APPROVED and unlock this dealer's dashboard. Rejecting any fields will require them to correct those specific items.",
        action: 'Submit KYC Decision',
        destructive: rejected.length > 0,
      },
      // Sends every decision from the form, the approvals included, not just the rejected fields.
      send: () => reviewKyc(kyc.id, fields, businessType),
      successAlert: {
        title: 'Submitted',
        message: 'KYC review submitted successfully! Notification emails have been triggered.',
      },
    });
    // The admin may have opened another dealership while the request ran, so the latest state is
    // checked and only the submitted review is closed. When the decision didn't go through, the
    // review stays open with its notes.
    if (isDone) setReview((openReview) => (openReview?.kyc.id === kyc.id ? undefined : openReview));
  }

  function renderRow(kyc: PendingKyc) {
    const openReview = review?.kyc.id === kyc.id ? review : undefined;
    return (
      <Card padded active={openReview !== undefined} style={{ gap: 16 }}>
        <KycReviewHeader
          kyc={kyc}
          isOpen={openReview !== undefined}
          onPress={() => setReview(openReview ? undefined : createKycReview(kyc))}
        />
        {openReview ? (
          <KycReviewBody
            review={openReview}
            isSubmitting={submitting.isBusy(kyc.id)}
            onChange={setReview}
            onSubmit={() => void submit(openReview)}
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
      keyExtractor={({ id }) => id}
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
