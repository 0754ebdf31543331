import { StyleSheet, View } from 'react-native';
import { Card } from '@/ui/Card';
import { Skeleton } from '@/ui/Skeleton';

/** Saved vehicles that are on their way. */
export const SavedSkeleton = () => (
  <View aria-label="Loading" style={styles.cards}>
    {[1, 2, 3].map((card) => (
      <Card key={card} style={styles.card}>
        <Skeleton w="100%" h={176} r={18} />
        <View style={styles.texts}>
          <Skeleton w={90} h={10} r={4} />
          <Skeleton w="70%" h={18} r={5} />
          <Skeleton w={110} h={16} r={6} />
        </View>
      </Card>
    ))}
  </View>
);

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 },
  // Side by side where the cards to come are.
  card: { flexGrow: 1, flexBasis: '30%', minWidth: 260 },
  texts: { gap: 12, padding: 16 },
});
