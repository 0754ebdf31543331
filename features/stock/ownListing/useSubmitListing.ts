import { useNavigation } from '@react-navigation/native';
import { ApiError } from '@/core/requests/apiClient';
import type { ApiListing, ListingStatus } from '@/data/listings/apiListing';
import { type SubmissionResult, submissionNotice, submitListing } from '@/data/listings/submitListing';
import { clearListingDraft } from '@/features/sell/shared/clearListingDraft';
import { alert, confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';

/** The listing's new status. After other results, the server hasn't confirmed a new status. */
const statusAfterSubmission: Partial<Record<SubmissionResult['state'], ListingStatus>> = {
  live: 'ACTIVE',
  inReview: 'PENDING_REVIEW',
};

/**
 * Returns a function that submits a listing, charges the listing fee if it is due, and shows the result. That function
 * returns the listing's new status, or `undefined` if the server hasn't confirmed one. `onDone` is called when the
 * calling sheet can close.
 */
export function useSubmitListing(onDone?: () => void) {
  const navigation = useNavigation();
  return async (listing: Pick<ApiListing, 'id' | 'badgeTier'>): Promise<ListingStatus | undefined> => {
    const submission = await submitListing(listing);
    const { state, error } = submission;
    const notice = submissionNotice(submission);
    const status = statusAfterSubmission[state];
    if (status) haptics.success();
    // After a 409, offer to open the form: the listing may have missing details, for example.
    if (state === 'failed' && error instanceof ApiError && error.status === 409) {
      void confirm({ ...notice, action: 'Edit listing', cancel: 'Not now' }).then((isConfirmed) => {
        if (!isConfirmed) return;
        onDone?.();
        navigation.navigate('SellCarFlow', { listingId: listing.id });
      });
    } else void alert(notice);
    // The listing is submitted, or the server may still submit it after the payment. Its stored draft is outdated.
    if (status || state === 'paidNotSubmitted' || state === 'paymentPending') {
      onDone?.();
      await clearListingDraft(listing.id);
    }
    return status;
  };
}
