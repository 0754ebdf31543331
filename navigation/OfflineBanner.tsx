import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { subscribeToConnectivity } from '@/core/requests/networkMonitor';
import { useAuthStore } from '@/core/session/authStore';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { FontFamily, FontSize } from '@/ui/tokens';

/**
 * Lies over the top of every screen while the marketplace can't be reached, or can't say whose account this is: they
 * would take themselves for signed out. Touches go through it.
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
  // The tint lets through what lies beneath; without this ground two texts would stand on each other.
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
