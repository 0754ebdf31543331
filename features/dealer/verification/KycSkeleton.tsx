/*
 * Draws placeholders while the page loads: two blocks, then sections of four and two bars.
 */
import { StyleSheet, View } from 'react-native';
import { Skeleton } from '@/ui/Skeleton';

/**
 * The bar counts also serve as React keys, so two sections can't have the same count.
 */
export const KycSkeleton = () => (
  <View aria-label="Loading" style={styles.page}>
    <Skeleton w="100%" h={48} />
    <Skeleton w="100%" h={120} r={18} />
    {[4, 2].map((fields) => (
      <View key={fields} style={styles.section}>
        <Skeleton w="45%" h={18} r={6} />
        {Array.from({ length: fields }, (_, index) => index).map((index) => (
          <Skeleton key={index} w="100%" h={54} r={12} />
        ))}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({ page: { gap: 20 }, section: { gap: 12 } });
