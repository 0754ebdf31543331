import { StyleSheet, useWindowDimensions } from 'react-native';
import { Photo } from '@/ui/Photo';
import { Radius } from '@/ui/tokens';

/** From this window width, the photo has a fixed height instead of a fixed shape. */
const WIDE = 640;

export function VehiclePhoto({ uri }: { uri: string | undefined }) {
  const isWide = useWindowDimensions().width >= WIDE;
  return <Photo uri={uri} style={[styles.photo, isWide ? styles.wide : styles.usual]} />;
}

const styles = StyleSheet.create({
  photo: { borderTopLeftRadius: Radius.card - 1, borderTopRightRadius: Radius.card - 1 },
  usual: { aspectRatio: 16 / 10 },
  wide: { height: 320 },
});
