/*
 * Shows a plus button that opens `SellCarFlow` without params, so no existing listing is passed.
 * `useSubmitListing` opens the same route with a `listingId` to edit one.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';

export function AddListingButton() {
  const navigation = useNavigation();
  return (
    <IconButton
      accessibilityLabel="Add listing"
      onPress={() => navigation.navigate('SellCarFlow')}
      icon={<Ionicons name="add" size={24} color={Colors.onAccent} />}
      style={styles.button}
    />
  );
}

const styles = StyleSheet.create({ button: { borderRadius: 22, backgroundColor: Colors.accent } });
