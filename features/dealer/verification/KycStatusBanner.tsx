/*
 * Picks the banner for an application's status: under review, verified or rejected.
 */
import { type DealerKyc, isKycAwaitingReview } from '@/data/dealership/dealerKyc';
import { StatusNote } from '@/ui/StatusNote';

export function KycStatusBanner({ kyc }: { kyc: DealerKyc | null }) {
  // Checked before the statuses below, so an application awaiting review gets this banner whatever
  // they would show.
  if (kyc && isKycAwaitingReview(kyc)) {
    return (
      <StatusNote
        tone="waiting"
        icon="time-outline"
        text="Under Review — Your application is being reviewed by our team."
      />
    );
  }
  if (kyc?.status === 'APPROVED') {
    return (
      <StatusNote
        tone="good"
        icon="checkmark-circle-outline"
        text="Verified — Your dealership is fully verified."
      />
    );
  }
  if (kyc?.status === 'REJECTED') {
    return (
      <StatusNote
        tone="failed"
        icon="close-circle-outline"
        text="Rejected — Please review and resubmit your documents."
      />
    );
  }
  // Reached without an application and for any other status.
  return null;
}
