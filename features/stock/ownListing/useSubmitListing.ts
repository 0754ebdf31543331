import { useNavigation } from '@react-navigation/native';
import { ApiError } from '@/core/requests/apiClient';
import type { ApiListing, ListingStatus } from '@/data/listings/apiListing';
import { type SubmissionResult, submissionNotice, submitListing } from '@/data/listings/submitListing';
import { clearListingDraft } from '@/features/sell/shared/clearListingDraft';
import { alert, confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';

/** The status that a listing has once it was handed in; undefined where it keeps the one that it had. */
const statusAfterSubmission: Partial<Record<SubmissionResult['state'], ListingStatus>> = {
  live: 'ACTIVE',
  inReview: 'PENDING_REVIEW',
};

/**
 * Hands an own listing in, takes its fee where one is due, and tells how that has ended. Gives its new status. `onDone` is
 * for a sheet that lies over the page: it runs once nothing is left to do there.
 */
export function useSubmitListing(onDone?: () => void) {
  const navigation = useNavigation();
  return async (listing: Pick<ApiListing, 'id' | 'badgeTier'>): Promise<ListingStatus | undefined> => {
    const submission = await submitListing(listing);
    const { state, error } = submission;
    const notice = submissionNotice(submission);
    const status = statusAfterSubmission[state];
    if (status) haptics.success();
    // The marketplace says what the listing lacks, and the form is where to add it.
    if (state === 'failed' && error instanceof ApiError && error.status === 409) {
      void confirm({ ...notice, action: 'Edit listing', cancel: 'Not now' }).then((isConfirmed) => {
        if (!isConfirmed) return;
        onDone?.();
        navigation.navigate('SellCarFlow', { listingId: listing.id });
      });
    } else void alert(notice);
    // Once the marketplace has heard of the fee, it hands the listing in by itself.
    if (status || state === 'paidNotSubmitted' || state === 'paymentPending') {
      onDone?.();
      await clearListingDraft(listing.id);
    }
    return status;
  };
}
