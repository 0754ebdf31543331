/*
 * Loads the signed-in user's KYC application and lets `getKycStage` turn it, together with the
 * local `isEditing` flag, into the stage that picks the page: confirming, payment, review or, for
 * anything else, the form. Submitting checks the draft, sends it, merges the result into the
 * loaded data and, if the fee is still unpaid, starts the payment within the same action.
 * Notification events and a timer reload the application, so the stage follows changes made
 * elsewhere. The checkout modal sits beside the page rather than inside a stage, so a change of
 * stage doesn't unmount it.
 */
import { type RouteProp, useIsFocused, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { useAuthStore } from '@/core/session/authStore';
import { useInterval } from '@/core/useInterval';
import { clearDealerAccessCache } from '@/data/dealership/dealerAccess';
import { findKycError, isKycFeePaid, submitDealerKyc, toKycSubmission } from '@/data/dealership/dealerKyc';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import { StripeCheckoutModal } from '@/data/payments/StripeCheckoutModal';
import { ScrollPage } from '@/navigation/layouts/ScrollPage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { haptics } from '@/platform/haptics';
import { Button } from '@/ui/Button';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FormLockContext } from '@/ui/formLock';
import { StatusNote } from '@/ui/StatusNote';
import { KycForm } from './verification/KycForm';
import { KycSkeleton } from './verification/KycSkeleton';
import { KycStageView } from './verification/KycStageView';
import { KycStatusBanner } from './verification/KycStatusBanner';
import { getKycStage, loadKycApplication } from './verification/kycApplication';
import { SubmitBar } from './verification/SubmitBar';
import { useKycForm } from './verification/useKycForm';
import { useKycPayment } from './verification/useKycPayment';

/** How often to reload the verification status at these stages. The fee may also be paid on another device. */
const CHECK_PAYMENT_EVERY_MS: { [stage: string]: number } = { confirming: 3000, payment: 30_000 };

/** Lets a dealership apply for verification (KYC), pay the fee and follow the review. */
export function DealerKYCScreen() {
  const { params } = useRoute<RouteProp<MainStackParamList, 'DealerKYC'>>();
  // The strict comparison treats a missing `params` or `reverify` as an ordinary visit.
  const isReverifying = params?.reverify === true;
  const userId = useAuthStore(({ user }) => user?.id);
  const application = useLoad(loadKycApplication, { key: userId });
  // Until the first load finishes, these defaults stand in for the data, so `kyc` is null while
  // loading and may be null afterwards too. Code that must tell the two apart checks
  // `application.data` instead.
  const { data = { kyc: null, isConfirmingFee: false }, updateOptimistically, reload } = application;
  const { kyc } = data;
  const isApproved = kyc?.status === 'APPROVED';
  // Approval locks the form except during reverification: for an approved application, `reverify:
  // true` gives false here and its absence gives true.
  const isReadOnly = isApproved && !isReverifying;

  const payment = useKycPayment(application);
  const submission = useAction({ fallbackMessage: 'Submission failed. Please try again.' });
  const paymentRetry = useAction({ fallbackMessage: 'Failed to start the payment. Please try again.' });
  // Hands the form a way to clear the last submission error, which belongs to `submission` and not
  // to the form.
  const form = useKycForm(kyc, params?.businessType, () => submission.setError(null));
  const [isEditing, setEditing] = useState(false);
  // Worked out again on each render and not stored, so a reload alone can move the page to another
  // stage.
  const stage = getKycStage(data, isEditing);
  // The first payment attempt runs inside `submission` and a later one inside `paymentRetry`, so
  // the payment stage has to look at both. If both hold an error, the retry's is shown.
  const paymentError = paymentRetry.error ?? submission.error;

  useNotificationEvent(reload);
  // Asks for a reload every 30 seconds at the payment stage and every 3 seconds while confirming.
  // Stages without an entry in the table, and a screen that isn't focused, give `undefined`
  // instead of a period.
  useInterval(useIsFocused() ? CHECK_PAYMENT_EVERY_MS[stage] : undefined, reload);
  // Without data this passes `undefined`, meaning not known yet. Passing `isApproved` alone would
  // give false during the first load, which for a verified user would look like a mismatch and
  // clear the cache.
  useDealerAccessRefresh(application.data && isApproved);
  // An effect event calls the latest `form.reset` without being a dependency, so the effect below
  // runs when `isReadOnly` changes and not whenever the form does.
  const resetForm = useEffectEvent(form.reset);
  // The approval applies to what was submitted, so discard unsaved changes.
  useEffect(() => {
    if (isReadOnly) resetForm();
  }, [isReadOnly]);

  // Validates, saves, updates the screen and then starts the payment, in that order. A step that
  // throws keeps the later ones from running.
  function handleSubmit() {
    const error = findKycError(form.draft, kyc, isReverifying);
    if (error) {
      // An error without a message makes the form run its own check, and any older submission
      // error is cleared. One with a message is shown as the submission error, and the form isn't
      // checked. Either way nothing is sent.
      if (!error.message) form.check();
      return submission.setError(error.message ?? null);
    }
    return void submission.run(async () => {
      // Later spreads win, so the server's answer overrides the submitted values, which override
      // the old application. For a first application `kyc` is null, and spreading null adds
      // nothing.
      const savedKyc = { ...kyc, ...toKycSubmission(form.draft), ...(await submitDealerKyc(form.draft)) };
      // The updater replaces `kyc` and keeps whatever else the current data holds, such as
      // `isConfirmingFee`.
      await updateOptimistically((current) => ({ ...current, kyc: savedKyc }));
      // Reached only once the save has succeeded, so a failed submission leaves the draft and the
      // editing mode as they were.
      form.reset();
      setEditing(false);
      // The response may lack the documents and the reviewer's decisions.
      void reload();
      // Looks at `savedKyc`, because `kyc` in this closure is still the value from before the
      // submission. A paid fee ends here with a haptic signal; otherwise the payment starts as
      // part of the submission.
      if (isKycFeePaid(savedKyc)) haptics.success();
      else await payment.startPayment('Failed to start the verification fee payment. Please try again.');
    });
  }

  // The submit bar waits for loaded data and not just for the form stage, because the stage is
  // also worked out from the defaults while loading.
  return (
    <>
      <ScrollPage
        load={application}
        title="Business Verification"
        skeleton={<KycSkeleton />}
        pinnedFooter={
          application.data && stage === 'form' ? (
            <SubmitBar
              kyc={kyc}
              draft={form.draft}
              isUploading={form.isUploading}
              isReverifying={isReverifying}
              busy={submission.busy}
              isPaying={payment.isOpen}
              error={submission.error}
              onSubmit={handleSubmit}
            />
          ) : undefined
        }
      >
        {() =>
          stage === 'confirming' ? (
            <KycStageView
              icon="time-outline"
              tone="planned"
              title="Confirming your payment"
              text="Do not pay again. This page will update once your application is with our team."
            />
          ) : stage === 'payment' ? (
            <KycStageView
              icon="lock-closed-outline"
              tone="waiting"
              title="Almost there — payment needed"
              text="Your details are saved — just complete the £1 verification payment. It looks like your last attempt didn't go through (card declined, or the checkout page was closed before it finished). No need to re-enter anything."
            >
              {paymentError ? <ErrorBanner message={paymentError} /> : null}
              <Button
                fullWidth
                size="lg"
                label={
                  paymentRetry.busy || payment.isOpen ? 'REDIRECTING TO PAYMENT...' : 'COMPLETE PAYMENT (£1)'
                }
                disabled={paymentRetry.busy || payment.isOpen}
                onPress={() =>
                  paymentRetry.run(() =>
                    payment.startPayment('Failed to start the payment. Please try again.'),
                  )
                }
              />
            </KycStageView>
          ) : stage === 'review' ? (
            <>
              <KycStatusBanner kyc={kyc} />
              <KycStageView
                icon="shield-outline"
                tone="waiting"
                title="Verification in progress"
                text="Your documents are under review. We'll notify you once verified."
              >
                <StatusNote
                  tone="over"
                  icon="time-outline"
                  text="Typically reviewed within 2–3 business days"
                />
                <Button
                  fullWidth
                  variant="outline"
                  label="CHANGE BUSINESS TYPE"
                  onPress={() => {
                    // Removes an error from an earlier attempt, so it doesn't reappear in the
                    // submit bar.
                    submission.setError(null);
                    // Feeds into `getKycStage` on the next render. A successful submission sets it
                    // back to false.
                    setEditing(true);
                  }}
                />
              </KycStageView>
            </>
          ) : (
            <FormLockContext value={submission.busy}>
              <KycForm kyc={kyc} form={form} isReverifying={isReverifying} readOnly={isReadOnly} />
            </FormLockContext>
          )
        }
      </ScrollPage>
      <StripeCheckoutModal {...payment.checkout} />
    </>
  );
}

/**
 * Clears the cached dealer access if the application's status doesn't match the signed-in user's
 * `isVerified`.
 */
function useDealerAccessRefresh(isApproved: boolean | undefined) {
  // A signed-out user or a missing flag counts as not verified.
  const isUserVerified = useAuthStore(({ user }) => user?.isVerified === true);
  // An unknown status never counts as outdated. Approved with an unverified user gives true, and
  // so does unapproved with a verified one.
  const isOutdated = isApproved !== undefined && isApproved !== isUserVerified;
  // Depends on the flag alone, so a lasting mismatch clears the cache once and not on each render.
  // It can clear it again after the two have agreed in between.
  useEffect(() => {
    if (isOutdated) clearDealerAccessCache();
  }, [isOutdated]);
}
