/*
 * Shows two placeholder cards that imitate the layout of a live auction while the page loads.
 */
import { StyleSheet, View } from 'react-native';
import { Card } from '@/ui/Card';
import { Skeleton } from '@/ui/Skeleton';

/**
 * The block with a height of 196 matches the photos in `LiveLot`; keep them equal so that the
 * content doesn't jump when it arrives.
 */
export const LotSkeletons = () => (
  <View aria-label="Loading" style={styles.lots}>
    {[1, 2].map((lot) => (
      <Card key={lot}>
        <Skeleton w="100%" h={196} r={18} />
        <View style={styles.facts}>
          <Skeleton w="60%" h={20} r={6} />
          <Skeleton w="85%" h={16} r={6} />
          <View style={styles.figures}>
            <Skeleton w={120} h={32} r={6} />
            <Skeleton w={140} h={32} r={6} />
          </View>
          <Skeleton w="100%" h={52} r={12} />
        </View>
      </Card>
    ))}
  </View>
);

const styles = StyleSheet.create({
  lots: { gap: 12 },
  facts: { gap: 12, padding: 16 },
  figures: { flexDirection: 'row', justifyContent: 'space-between' },
});
