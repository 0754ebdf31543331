import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { ukDate } from '@/core/formats';
import { useLoad } from '@/core/useLoad';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Stars } from '@/ui/Stars';
import { loadOwnReviews, type ProfileReview } from './publicProfileApi';
import { SectionHeader } from './SectionHeader';
import { settingsStyles } from './settingsStyles';

/** "Ratings & reviews". */
export function ReviewsSection({ userId }: { userId: string }) {
  // The category is mounted anew at each visit.
  const { data, error, busy } = useLoad(() => loadOwnReviews(userId), { on: 'mount' });
  return (
    <Card padded style={settingsStyles.card}>
      <SectionHeader icon="star-outline" label="RATINGS & REVIEWS" />
      <Text style={settingsStyles.text}>
        See what others have written about you and the reviews you have given.
      </Text>
      {busy ? <ActivityIndicator color={Colors.accent} /> : null}
      {error && !busy ? (
        <Text role="alert" style={settingsStyles.warning}>
          Reviews could not be loaded. Previously shown information may be out of date.
        </Text>
      ) : null}
      {data ? (
        <View style={styles.rating}>
          <Stars filled={1} of={1} size={20} />
          <Text style={settingsStyles.title}>{data.rating.average.toFixed(1)}</Text>
          <Text style={settingsStyles.text}>{`(${data.rating.count.toLocaleString('en-GB')} reviews)`}</Text>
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
      <Text role="heading" aria-level={3} style={settingsStyles.emphasis}>
        {label}
      </Text>
      {reviews.length ? null : <Text style={settingsStyles.note}>{`No ${label.toLowerCase()} yet.`}</Text>}
      {reviews.map((review) => (
        <View key={review.id} style={styles.review}>
          <View style={styles.line}>
            <Text style={[settingsStyles.emphasis, styles.who]}>
              {review[person]?.displayName || 'Velostra user'}
            </Text>
            <Text style={settingsStyles.emphasis}>{`${review.rating.toFixed(1)} / 5`}</Text>
          </View>
          {review.comment ? <Text style={settingsStyles.text}>{review.comment}</Text> : null}
          {Number.isNaN(Date.parse(review.createdAt)) ? null : (
            <Text style={settingsStyles.note}>{ukDate(review.createdAt)}</Text>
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
