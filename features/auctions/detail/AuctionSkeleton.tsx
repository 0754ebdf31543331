/*
 * Draws grey placeholders for the photo, two lines of text and three rows; the photo's negative
 * margins pull it 20 outwards at the top and sides.
 */
import { StyleSheet, View } from 'react-native';
import { Skeleton } from '@/ui/Skeleton';
import { SkeletonRows } from '@/ui/SkeletonRows';

export const AuctionSkeleton = () => (
  <>
    <View style={styles.photo}>
      <Skeleton w="100%" h={240} r={0} />
    </View>
    <View style={styles.texts}>
      <Skeleton w={200} h={28} r={8} />
      <Skeleton w={140} h={20} r={8} />
    </View>
    <SkeletonRows count={3} />
  </>
);

const styles = StyleSheet.create({
  photo: { marginTop: -20, marginHorizontal: -20 },
  texts: { gap: 8 },
});
