/*
 * Shows one review: the author's avatar, name and date beside the stars, and the comment below. It
 * holds no state and expects the initials and the date ready for display.
 */
import { StyleSheet, View } from 'react-native';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { Avatar } from '@/ui/Avatar';
import { Stars } from '@/ui/Stars';

interface ReviewRowProps {
  name: string;
  initials: string;
  photo?: string | null;
  /** Formatted for display. */
  date: string;
  rating: number;
  /**
   * Null or an empty text leaves out the paragraph, and with it the gap above.
   */
  comment: string | null;
}

/**
 * The stars form one accessible image, so a screen reader announces "4 of 5 stars" instead of
 * separate icons.
 */
export const ReviewRow = ({ name, initials, photo, date, rating, comment }: ReviewRowProps) => (
  <View style={styles.review}>
    <View style={styles.header}>
      <Avatar initials={initials} photo={photo} size={44} />
      <View style={styles.texts}>
        <ListingText kind="rowTitle" numberOfLines={1}>
          {name}
        </ListingText>
        <ListingText kind="fact">{date}</ListingText>
      </View>
      <View accessible role="img" aria-label={`${rating} of 5 stars`}>
        <Stars rating={rating} />
      </View>
    </View>
    {comment ? <ListingText kind="note">{comment}</ListingText> : null}
  </View>
);

const styles = StyleSheet.create({
  review: { gap: 8, paddingVertical: 12 },
  header: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 100, gap: 2 },
});
