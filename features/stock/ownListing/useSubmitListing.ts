import { useNavigation } from '@react-navigation/native';
import { ApiError } from '@/core/requests/apiClient';
import type { ApiListing, ListingStatus } from '@/data/listings/apiListing';
import { type SubmissionResult, submissionNotice, submitListing } from '@/data/listings/submitListing';
import { clearListingDraft } from '@/features/sell/shared/clearListingDraft';
import { alert, confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';

/** The listing's status after a submission. Other results leave it unchanged. */
const statusAfterSubmission: Partial<Record<SubmissionResult['state'], ListingStatus>> = {
  live: 'ACTIVE',
  inReview: 'PENDING_REVIEW',
};

/**
 * Submits a listing, takes its fee if one is due, and tells the seller the result. Returns the new status if
 * it has changed. `onDone` is called when the sheet that started this can close.
 */
export function useSubmitListing(onDone?: () => void) {
  const navigation = useNavigation();
  return async (listing: Pick<ApiListing, 'id' | 'badgeTier'>): Promise<ListingStatus | undefined> => {
    const submission = await submitListing(listing);
    const { state, error } = submission;
    const notice = submissionNotice(submission);
    const status = statusAfterSubmission[state];
    if (status) haptics.success();
    // A 409 means that the listing isn't complete yet. The seller can complete it in the form.
    if (state === 'failed' && error instanceof ApiError && error.status === 409) {
      void confirm({ ...notice, action: 'Edit listing', cancel: 'Not now' }).then((isConfirmed) => {
        if (!isConfirmed) return;
        onDone?.();
        navigation.navigate('SellCarFlow', { listingId: listing.id });
      });
    } else void alert(notice);
    // The server submits the listing itself once the payment is confirmed, so its draft is no longer needed.
    if (status || state === 'paidNotSubmitted' || state === 'paymentPending') {
      onDone?.();
      await clearListingDraft(listing.id);
    }
    return status;
  };
}
