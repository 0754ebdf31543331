import { StyleSheet } from 'react-native';
import { Photo } from '@/ui/Photo';
import { Radius } from '@/ui/tokens';

/** The purchased vehicle, flush with the top of its card. */
export const VehiclePhoto = ({ uri }: { uri: string | undefined }) => (
  <Photo uri={uri} style={styles.photo} />
);

const styles = StyleSheet.create({
  photo: {
    aspectRatio: 16 / 10,
    borderTopLeftRadius: Radius.card - 1,
    borderTopRightRadius: Radius.card - 1,
  },
});
