import { ActivityIndicator, StyleSheet } from 'react-native';
import { Colors } from './colors';
import { IconButton } from './IconButton';
import { Ionicons } from './icons';
import type * as phone from './WebRefreshButton';

export const WebRefreshButton: typeof phone.WebRefreshButton = ({ busy, onPress }) => (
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
