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
  // Negative margins align the icon, not its larger touch area, with the edge of the content, and keep the title's line
  // from growing.
  button: { marginRight: -14, marginVertical: -5 },
});
