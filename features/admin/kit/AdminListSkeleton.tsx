/*
 * Shows equally high blocks in place of a loading list, two of height 160 by default. The index
 * serves as the key because the blocks are identical and never change order.
 */
import { StyleSheet, View } from 'react-native';
import { Skeleton } from '@/ui/Skeleton';
import { Radius } from '@/ui/tokens';

export const AdminListSkeleton = ({ count = 2, height = 160 }: { count?: number; height?: number }) => (
  <View aria-label="Loading" style={styles.blocks}>
    {Array.from({ length: count }, (_, index) => index).map((index) => (
      <Skeleton key={index} w="100%" h={height} r={Radius.card} />
    ))}
  </View>
);

const styles = StyleSheet.create({ blocks: { gap: 12 } });
