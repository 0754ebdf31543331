import { useState } from 'react';
import { ukDay } from '@/core/formats';
import type { ListingSeller } from '@/data/listings/carListing';
import { PageSection } from '@/features/vehicle/offered/PageSection';
import { ReviewRow } from '@/features/vehicle/offered/ReviewRow';
import { RowsCard } from '@/ui/RowsCard';
import { TextLink } from '@/ui/TextLink';

const AT_FIRST = 5;

/** What buyers say of the seller. */
export function SellerReviews({ seller: { reviews, responseRate } }: { seller: ListingSeller }) {
  const [showsAll, setShowsAll] = useState(false);
  return (
    <PageSection
      title={`Reviews (${reviews.length})`}
      note={responseRate ? `Replies to ${Math.round(responseRate)}% of enquiries` : undefined}
    >
      <RowsCard>
        {reviews.slice(0, showsAll ? undefined : AT_FIRST).map((review) => (
          <ReviewRow
            key={review.id}
            {...review}
            name={review.reviewerName}
            initials={review.reviewerInitials}
            photo={review.reviewerImage}
            written={ukDay(review.createdAt)}
          />
        ))}
      </RowsCard>
      {reviews.length > AT_FIRST && !showsAll ? (
        <TextLink
          role="button"
          label={`Show all ${reviews.length} reviews`}
          onPress={() => setShowsAll(true)}
        />
      ) : null}
    </PageSection>
  );
}
