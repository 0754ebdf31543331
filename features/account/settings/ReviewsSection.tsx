import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { formatCount, outOfFive, ukDate } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { Stars } from '@/ui/Stars';
import { Words } from '@/ui/Words';
import { loadOwnReviews, type ProfileReview } from './publicProfileApi';
import { SectionHeader } from './SectionHeader';
import { settingsStyles } from './settingsStyles';

/** "Ratings & reviews". */
export function ReviewsSection({ userId }: { userId: string }) {
  // The category is mounted anew at each visit.
  const { data, error, busy, refresh } = useLoad(() => loadOwnReviews(userId), { on: 'mount' });
  return (
    <Card padded style={settingsStyles.card}>
      <SectionHeader icon="star-outline" label="RATINGS & REVIEWS" />
      <Words>See what others have written about you and the reviews you have given.</Words>
      {busy ? <ActivityIndicator color={Colors.accent} /> : null}
      {error && !busy ? (
        <ErrorBanner
          message="Reviews could not be loaded. Previously shown information may be out of date."
          onRetry={refresh}
        />
      ) : null}
      {data?.rating ? (
        <View style={styles.rating}>
          <Stars filled={1} of={1} size={20} />
          <Words kind="figure">{outOfFive(data.rating.average)}</Words>
          <Words>{`(${formatCount(data.rating.count)} reviews)`}</Words>
        </View>
      ) : null}
      {data && !error && !busy ? (
        <>
          <Reviews label="Reviews received" reviews={data.received} person="reviewer" />
          <Reviews label="Reviews given" reviews={data.given} person="target" />
        </>
      ) : null}
    </Card>
  );
}

interface ReviewsProps {
  label: string;
  reviews: ProfileReview[];
  /** Whose name stands over each review. */
  person: 'reviewer' | 'target';
}

function Reviews({ label, reviews, person }: ReviewsProps) {
  return (
    <View style={styles.group}>
      <Words kind="cardTitle">{label}</Words>
      {reviews.length ? null : <Words kind="note">{`No ${label.toLowerCase()} yet.`}</Words>}
      {reviews.map((review) => (
        <View key={review.id} style={styles.review}>
          <View style={styles.line}>
            <Words kind="rowTitle" style={styles.who}>
              {review[person]?.displayName || 'Velostra user'}
            </Words>
            {review.rating === null ? null : (
              <Words kind="rowTitle">{`${outOfFive(review.rating)} / 5`}</Words>
            )}
          </View>
          {review.comment ? <Words>{review.comment}</Words> : null}
          {Number.isNaN(Date.parse(review.createdAt)) ? null : (
            <Words kind="note">{ukDate(review.createdAt)}</Words>
          )}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  rating: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  group: { gap: 10 },
  review: { gap: 4, paddingTop: 10, borderTopWidth: 1, borderTopColor: Colors.border },
  line: { flexDirection: 'row', gap: 12 },
  who: { flex: 1 },
});
