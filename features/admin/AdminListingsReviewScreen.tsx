/*
 * Shows the listings that wait for approval and lets an admin approve them or reject them with a
 * reason. One loader feeds both the list and the decisions, so they agree on what counts as
 * pending. Approving asks for confirmation and then sends; rejecting first checks the typed
 * reason, which the decisions object keeps per listing.
 */
import { useLoad } from '@/core/loading/useLoad';
import { alert } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { approveListing, getPendingListingReviews, rejectListing } from './adminApi';
import { AdminListPage } from './kit/AdminListPage';
import { DecisionActions } from './kit/DecisionActions';
import { useDecisionActions } from './kit/useDecisions';
import { ListingReviewCard } from './listings/ListingReviewCard';
import {
  getSeenListingValues,
  listingTitle,
  type PendingListing,
  reasonError,
} from './listings/listingReviewRules';

/**
 * Drops anything whose status is no longer PENDING_REVIEW, even if the server still returns it.
 * Because useDecisionActions loads through this function too, such a listing is missing there as
 * well as in the list.
 */
const loadPending = async () =>
  (await getPendingListingReviews()).filter(({ status }) => status === 'PENDING_REVIEW');

export function AdminListingsReviewScreen() {
  const list = useLoad(loadPending, { fallbackMessage: 'Failed to load pending listing reviews.' });
  const decisions = useDecisionActions({
    load: loadPending,
    list,
    getSeenValues: getSeenListingValues,
    approval: { title: 'Could not approve', fallbackMessage: 'Failed to approve listing' },
    rejection: { title: 'Could not reject', fallbackMessage: 'Failed to reject listing' },
  });
  // Is 0 while nothing has loaded, which hides the "awaiting action" caption instead of claiming a
  // number.
  const count = list.data?.length ?? 0;

  // A missing or empty title becomes “This listing” in the question, so the admin never confirms a
  // pair of empty quotes.
  const approve = (listing: PendingListing) =>
    decisions.approve(listing, {
      confirmation: {
        title: 'Approve listing?',
        message: `“${listing.title || 'This listing'}” will be approved and go live.`,
        action: 'Approve',
      },
      send: () => approveListing(listing.id),
      successAlert: { title: 'Approved', message: 'Listing approved and is now live.' },
    });

  async function reject(listing: PendingListing) {
    // Trimmed once, so the text that is checked is also the text that is sent.
    const reason = decisions.getDraft(listing.id).trim();
    const error = reasonError(reason);
    // The result of reasonError is the content of the alert itself, or something falsy when the
    // reason is acceptable. Returning here skips both the confirmation and the request.
    if (error) return alert(error);
    await decisions.reject(listing, {
      confirmation: {
        title: 'Reject listing?',
        message:
          'The seller will be notified with your reason and asked to fix the listing before resubmitting.',
        action: 'Reject',
        destructive: true,
      },
      // Runs as a callback of reject, so the reason is the one read when the admin pressed the
      // button; a later change to the draft doesn't alter it.
      send: () => rejectListing(listing.id, reason),
      successAlert: { title: 'Rejected', message: 'Listing rejected — the seller has been notified.' },
    });
  }

  return (
    <AdminListPage
      title="Listings"
      subtitle="Pending review"
      load={list}
      items={list.data ?? []}
      keyExtractor={({ id }) => id}
      header={count > 0 ? <AppText kind="caption">{`${count} awaiting action`}</AppText> : null}
      renderRow={(listing) => (
        <ListingReviewCard listing={listing}>
          <DecisionActions
            id={listing.id}
            subject={listingTitle(listing)}
            decisions={decisions}
            approveLabel="Approve"
            rejectLabel="Reject"
            reason={{
              label: 'Rejection reason (required to reject)',
              placeholder: 'Explain what needs fixing before this can be approved...',
              maxLength: 1000,
              sendLabel: 'Send rejection',
            }}
            onApprove={() => void approve(listing)}
            onReject={() => void reject(listing)}
          />
        </ListingReviewCard>
      )}
      empty={{
        icon: 'checkmark-circle-outline',
        title: 'All caught up',
        subtitle: 'Nothing is waiting for review right now.',
      }}
    />
  );
}
