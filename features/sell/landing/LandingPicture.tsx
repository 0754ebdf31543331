import { StyleSheet, View } from 'react-native';
import { useLater } from '@/core/loading/useLater';
import { Photo } from '@/ui/Photo';
import { Radius } from '@/ui/tokens';

const readPictures = () => import('@/assets/images/homeMarketplaceImages');

/** The pictures weigh more than the page, which doesn't wait for them. */
export function LandingPicture() {
  const pictures = useLater(readPictures)?.homeMarketplaceImages;
  return (
    <View style={styles.frame}>
      <Photo uri={pictures?.suv} style={styles.picture} />
    </View>
  );
}

const styles = StyleSheet.create({
  // The picture's own width.
  frame: { maxWidth: 540 },
  picture: { width: '100%', aspectRatio: 16 / 9, borderRadius: Radius.card },
});
