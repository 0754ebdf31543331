/*
 * Shows the user's average rating and two lists, the reviews received and the reviews given. One
 * load supplies all of it. The rating stays on screen whenever data is at hand, even during a
 * reload or after a failed one, while the lists also require that there is no error and nothing is
 * loading. `Reviews` draws both lists, which differ in whose name is shown.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { formatNumericDate, formatRating, pluralize } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { Stars } from '@/ui/Stars';
import { loadOwnReviews, type ProfileReview } from './publicProfileApi';
import { SectionHeader } from './SectionHeader';
import { settingsStyles } from './settingsStyles';

export function ReviewsSection({ userId }: { userId: string }) {
  // `Activity` in `SettingsScreen` runs effects again when a category is reopened, so the reviews reload.
  const { data, error, busy, refresh } = useLoad(() => loadOwnReviews(userId), { on: 'mount' });
  // The banner is hidden while busy, so a retry replaces it with the spinner. If a reload fails
  // with older data still held, the banner appears above the old rating and the lists are left
  // out. The single star with `max={1}` is a symbol, not a scale: the average is in the figure
  // beside it.
  return (
    <Card padded style={settingsStyles.card}>
      <SectionHeader icon="star-outline" label="RATINGS & REVIEWS" />
      <AppText>See what others have written about you and the reviews you have given.</AppText>
      {busy ? <ActivityIndicator color={Colors.accent} /> : null}
      {error && !busy ? (
        <ErrorBanner
          message="Reviews could not be loaded. Previously shown information may be out of date."
          onRetry={refresh}
        />
      ) : null}
      {data?.rating ? (
        <View style={styles.rating}>
          <Stars rating={1} max={1} size={20} />
          <AppText kind="figure">{formatRating(data.rating.average)}</AppText>
          <AppText>{`(${pluralize(data.rating.count, 'review')})`}</AppText>
        </View>
      ) : null}
      {data && !error && !busy ? (
        <>
          <Reviews label="Reviews received" reviews={data.received} shownUser="reviewer" />
          <Reviews label="Reviews given" reviews={data.given} shownUser="target" />
        </>
      ) : null}
    </Card>
  );
}

interface ReviewsProps {
  label: string;
  reviews: ProfileReview[];
  /** Whose name is shown above each review. */
  shownUser: 'reviewer' | 'target';
}

/**
 * `shownUser` is used directly as a key of the review, so its values must stay names of user
 * fields in `ProfileReview`. The label also builds the text for an empty list: "Reviews given"
 * becomes "No reviews given yet."
 */
function Reviews({ label, reviews, shownUser }: ReviewsProps) {
  // The rating is compared with `null` rather than tested for truth, so a rating of 0 would still
  // be shown. `Date.parse` returns NaN for a date it cannot read, and the date line is then
  // dropped instead of being formatted. A missing user or an empty display name gets the generic
  // name.
  return (
    <View style={styles.group}>
      <AppText kind="cardTitle">{label}</AppText>
      {reviews.length ? null : <AppText kind="note">{`No ${label.toLowerCase()} yet.`}</AppText>}
      {reviews.map((review) => (
        <View key={review.id} style={styles.review}>
          <View style={styles.row}>
            <AppText kind="rowTitle" style={styles.name}>
              {review[shownUser]?.displayName || 'Velostra user'}
            </AppText>
            {review.rating === null ? null : (
              <AppText kind="rowTitle">{`${formatRating(review.rating)} / 5`}</AppText>
            )}
          </View>
          {review.comment ? <AppText>{review.comment}</AppText> : null}
          {Number.isNaN(Date.parse(review.createdAt)) ? null : (
            <AppText kind="note">{formatNumericDate(review.createdAt)}</AppText>
          )}
        </View>
      ))}
    </View>
  );
}

/**
 * `name` takes the free width, which pushes the rating to the right edge and lets a long name
 * wrap.
 */
const styles = StyleSheet.create({
  rating: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  group: { gap: 10 },
  review: { gap: 4, paddingTop: 10, borderTopWidth: 1, borderTopColor: Colors.border },
  row: { flexDirection: 'row', gap: 12 },
  name: { flex: 1 },
});
