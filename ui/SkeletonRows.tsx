/*
 * Fills the place of a list that is loading with grey rows, each with two lines of text and an
 * optional picture.
 */
import { StyleSheet, View } from 'react-native';
import { Skeleton } from './Skeleton';

/**
 * Without `photo`, the lines take the full width. A `count` of 0 leaves the labelled container
 * empty.
 */
export const SkeletonRows = ({ count = 5, photo = true }: { count?: number; photo?: boolean }) => (
  <View aria-label="Loading" style={styles.rows}>
    {Array.from({ length: count }, (_, index) => index).map((index) => (
      <View key={index} style={styles.row}>
        {photo ? <Skeleton w={64} h={48} r={8} /> : null}
        <View style={styles.texts}>
          <Skeleton w="70%" h={16} r={6} />
          <Skeleton w="45%" h={12} r={6} />
        </View>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  rows: { gap: 24, paddingVertical: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 8 },
});
