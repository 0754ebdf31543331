import { ActivityIndicator, StyleSheet } from 'react-native';
import { Colors } from './colors';
import { IconButton } from './IconButton';
import { Ionicons } from './icons';
import type * as phone from './RefreshButton';

export const RefreshButton: typeof phone.RefreshButton = ({ busy, onPress }) => (
  <IconButton
    accessibilityLabel="Refresh"
    disabled={busy}
    onPress={onPress}
    style={styles.button}
    icon={
      busy ? (
        <ActivityIndicator size="small" color={Colors.textMuted} />
      ) : (
        <Ionicons name="refresh" size={16} color={Colors.textMuted} />
      )
    }
  />
);

const styles = StyleSheet.create({
  // The picture, not its touch area, ends where the page's content ends, and stands beside the title's only line.
  button: { marginRight: -14, marginVertical: -5 },
});
