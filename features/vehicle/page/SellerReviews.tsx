import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ukDay } from '@/core/formats';
import type { ListingSeller } from '@/data/listings/carListing';
import { ListingText } from '@/features/vehicle/offered/cards/ListingText';
import { PageSection } from '@/features/vehicle/offered/PageSection';
import { PresentedProfileImage } from '@/ui/PresentedProfileImage';
import { RowsCard } from '@/ui/RowsCard';
import { Stars } from '@/ui/Stars';
import { TextLink } from '@/ui/TextLink';
import { Radius } from '@/ui/tokens';
import { InitialsBadge } from './InitialsBadge';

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
          <Review key={review.id} {...review} />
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

const Review = ({
  rating,
  comment,
  createdAt,
  reviewerName,
  reviewerImage,
}: ListingSeller['reviews'][number]) => (
  <View style={styles.review}>
    <View style={styles.head}>
      {reviewerImage ? (
        <PresentedProfileImage uri={reviewerImage} style={styles.picture} />
      ) : (
        <InitialsBadge name={reviewerName} />
      )}
      <View style={styles.texts}>
        <ListingText kind="rowTitle" numberOfLines={1}>
          {reviewerName}
        </ListingText>
        <ListingText kind="fact">{ukDay(createdAt)}</ListingText>
      </View>
      <View accessible role="img" aria-label={`${rating} of 5 stars`}>
        <Stars filled={rating} />
      </View>
    </View>
    {comment ? <ListingText kind="note">{comment}</ListingText> : null}
  </View>
);

const styles = StyleSheet.create({
  review: { gap: 8, paddingVertical: 12 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  picture: { width: 44, height: 44, borderRadius: Radius.chip },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 100, gap: 2 },
});
