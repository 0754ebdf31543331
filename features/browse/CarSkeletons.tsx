/*
 * Draws placeholder cards for cars that are still loading, each with a block for the photo and
 * three bars for the texts.
 */
import { StyleSheet, View } from 'react-native';
import { Card } from '@/ui/Card';
import { Skeleton } from '@/ui/Skeleton';

interface CarSkeletonsProps {
  /**
   * If this differs from the photo height of the real cards, the page jumps when they take the
   * placeholders' place.
   */
  count: number;
  photoHeight: number;
}

export const CarSkeletons = ({ count, photoHeight }: CarSkeletonsProps) => (
  <View aria-label="Loading" style={styles.cards}>
    {Array.from({ length: count }, (_, index) => index).map((index) => (
      <Card key={index} style={styles.card}>
        <Skeleton w="100%" h={photoHeight} r={18} />
        <View style={styles.texts}>
          <Skeleton w="75%" h={20} r={6} />
          <Skeleton w="55%" h={14} r={6} />
          <Skeleton w="40%" h={26} r={6} />
        </View>
      </Card>
    ))}
  </View>
);

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  // One column in narrow windows, up to three in wider ones.
  card: { flexGrow: 1, flexBasis: '30%', minWidth: 260 },
  texts: { gap: 12, padding: 16 },
});
