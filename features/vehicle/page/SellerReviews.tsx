/*
 * Lists a seller's reviews in one card, with their count in the title and the seller's reply rate
 * as a note.
 */
import { formatDate } from '@/core/formats';
import type { ListingSeller } from '@/data/listings/carListing';
import { PageSection } from '@/features/vehicle/shared/PageSection';
import { ReviewRow } from '@/features/vehicle/shared/ReviewRow';
import { RowsCard } from '@/ui/RowsCard';

export function SellerReviews({ seller: { reviews, responseRate } }: { seller: ListingSeller }) {
  // A rate of 86.6 reads “Replies to 87% of enquiries”, and a missing or zero rate gives no note.
  // The named props come after the spread, so they win over review fields of the same name.
  return (
    <PageSection
      title={`Reviews (${reviews.length})`}
      note={responseRate ? `Replies to ${Math.round(responseRate)}% of enquiries` : undefined}
    >
      <RowsCard>
        {reviews.map((review) => (
          <ReviewRow
            key={review.id}
            {...review}
            name={review.reviewerName}
            initials={review.reviewerInitials}
            photo={review.reviewerImage}
            date={formatDate(review.createdAt)}
          />
        ))}
      </RowsCard>
    </PageSection>
  );
}
