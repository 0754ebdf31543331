import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { subscribeToConnectivity } from '@/core/requests/networkMonitor';
import { useAuthStore } from '@/core/session/authStore';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { FontFamily, FontSize } from '@/ui/tokens';

/**
 * Covers the top of every screen while the server can't be reached. Also shown while a stored session can't be
 * restored, because users would otherwise think that they are signed out.
 */
export function OfflineBanner() {
  const { top } = useSafeAreaInsets();
  const [isOffline, setOffline] = useState(false);
  useEffect(() => subscribeToConnectivity((online) => setOffline(!online)), []);
  const isAccountMissing = useAuthStore((state) => state.isRestoreDue && !state.isAuthenticated);

  if (!isOffline && !isAccountMissing) return null;
  const message = isOffline ? 'Unable to reach Velostra' : 'Can’t load your account. Trying again…';
  return (
    <View role="alert" aria-label={message} style={styles.banner}>
      <View style={[styles.row, { paddingTop: top + 8 }]}>
        <Ionicons name="cloud-offline-outline" size={14} color={Colors.warning} />
        <Text style={styles.text}>{message}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Opaque, because the row's tint is transparent and would let the text of the screen through.
  banner: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 999,
    pointerEvents: 'none',
    backgroundColor: Colors.bgElevated,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingBottom: 8,
    borderBottomWidth: 1,
    borderBottomColor: Colors.warningAlpha30,
    backgroundColor: Colors.warningAlpha15,
  },
  text: { flexShrink: 1, fontFamily: FontFamily.medium, fontSize: FontSize.size12, color: Colors.warning },
});
