import { isSessionEndedError, pathSegment } from '@/core/requests/apiClient';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { send } from '@/core/requests/request';
import { retryUnlessRefused } from '@/core/requests/retry';
import { payByCard } from '@/data/payments/cardPayment';
import { LISTING_FEE_BY_TIER } from '@/data/pricing';
import type { ApiListing, BadgeTier } from './apiListing';

export interface ListingPublishResult {
  activated?: boolean;
  pendingReview?: boolean;
  requiresPayment?: boolean;
  paymentConfirmationPending?: boolean;
}

export interface SubmissionResult {
  state:
    | 'live'
    | 'inReview'
    /** The first request failed, and no fee is known to be paid. */
    | 'failed'
    /** The server hasn't confirmed the submission. */
    | 'unconfirmed'
    /** A payment hasn't been confirmed yet. The user must not pay again. */
    | 'paymentPending'
    | 'paymentCancelled'
    | 'paymentFailed'
    /** The fee is paid, but the server hasn't confirmed the submission. Submitting the listing again costs nothing. */
    | 'paidNotSubmitted';
  error?: unknown;
}

export const requestPublish = async (listingId: string): Promise<ListingPublishResult> =>
  (await retryUnlessRefused(() =>
    send<ListingPublishResult>('POST', `/listings/${pathSegment(listingId)}/publish`),
  )) ?? {};

function getSubmissionState({ activated, pendingReview, paymentConfirmationPending }: ListingPublishResult) {
  if (activated) return 'live';
  if (pendingReview) return 'inReview';
  return paymentConfirmationPending ? 'paymentPending' : null;
}

/** Returns `false` if the user closes the card sheet. */
const triggerListingFeePayment = async (listingId: string, badgeTier: BadgeTier): Promise<boolean> =>
  (await payByCard({
    listingId,
    amount: LISTING_FEE_BY_TIER[badgeTier],
    type: 'LISTING_FEE',
    currency: 'gbp',
    badgeTier,
  })) !== null;

interface SubmitOptions {
  /** Whether the fee was paid in an earlier attempt, even if the server hasn't confirmed that yet. */
  isFeePaid?: boolean;
  onPaid?: () => void;
}

/** Submits a listing. If the listing fee is due, asks the user to pay it first. */
export async function submitListing(
  { id, badgeTier }: Pick<ApiListing, 'id' | 'badgeTier'>,
  { isFeePaid = false, onPaid }: SubmitOptions = {},
): Promise<SubmissionResult> {
  let result: ListingPublishResult;
  try {
    result = await requestPublish(id);
  } catch (error) {
    if (isSessionEndedError(error)) throw error;
    return { state: isFeePaid ? 'paidNotSubmitted' : 'failed', error };
  }
  const state = getSubmissionState(result);
  if (state) return { state };
  if (!result.requiresPayment) return { state: 'unconfirmed' };
  if (isFeePaid) return { state: 'paymentPending' };

  try {
    if (!(await triggerListingFeePayment(id, badgeTier || 'BASIC'))) return { state: 'paymentCancelled' };
  } catch (error) {
    // The card may have been charged despite the error, so ask the server.
    const confirmedState = await requestPublish(id).then(getSubmissionState, () => 'unconfirmed' as const);
    return confirmedState ? { state: confirmedState } : { state: 'paymentFailed', error };
  }
  onPaid?.();
  try {
    const stateAfterPayment = getSubmissionState(await requestPublish(id));
    return {
      state:
        stateAfterPayment === null || stateAfterPayment === 'paymentPending'
          ? 'paidNotSubmitted'
          : stateAfterPayment,
    };
  } catch (error) {
    return { state: 'paidNotSubmitted', error };
  }
}

const notices: Record<SubmissionResult['state'], { title: string; message: string }> = {
  live: { title: 'Published', message: 'This listing is now live.' },
  inReview: {
    title: 'Submitted for review',
    message: 'Your listing goes live once our team has reviewed it. We’ll notify you when it does.',
  },
  failed: { title: 'Error', message: 'Could not publish listing.' },
  unconfirmed: {
    title: 'Listing not submitted',
    message:
      'The server did not confirm that this listing is under review. Your draft remains saved. Please try again or contact support.',
  },
  paymentPending: {
    title: 'Payment confirmation pending',
    message:
      'An earlier checkout for this listing has not been verified yet. Your draft is saved; do not pay again until the payment status is confirmed.',
  },
  paymentCancelled: {
    title: 'Payment cancelled',
    message: 'Your listing is still saved. Publish it again when you are ready to complete the listing fee.',
  },
  paymentFailed: { title: 'Payment Failed', message: 'Could not process payment.' },
  paidNotSubmitted: {
    title: 'Payment received',
    message:
      'Your payment was successful. Velostra is confirming the listing submission; pull to refresh My Listings in a moment. You will not be charged again for this listing.',
  },
};

export function submissionNotice({ state, error }: SubmissionResult): { title: string; message: string } {
  const { title, message } = notices[state];
  const hasErrorMessage = state === 'failed' || state === 'paymentFailed';
  return { title, message: hasErrorMessage ? getErrorMessage(error, message) : message };
}
