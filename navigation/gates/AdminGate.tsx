/*
 * Shows a screen to accounts with the `admin` role and a lock page to everyone else. The role
 * comes from the auth store, so a role change swaps the two in place without navigation. The
 * wrapped screen isn't mounted while the lock page shows.
 */
import { useNavigation } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAuthStore } from '@/core/session/authStore';
import { AdminHeader } from '@/navigation/layouts/AdminHeader';
import { Colors } from '@/ui/colors';
import { EmptyState } from '@/ui/EmptyState';

function AdminLockScreen() {
  // Without a previous screen, `onBack` is undefined and `AdminHeader` leaves out its back button.
  const navigation = useNavigation();
  return (
    <View style={styles.page}>
      <AdminHeader title="Admin" onBack={navigation.canGoBack() ? () => navigation.goBack() : undefined} />
      <EmptyState
        icon="shield-outline"
        title="Admin access required"
        subtitle="This area is only available to Velostra administrator accounts."
      />
    </View>
  );
}

export function withAdminGate<Props extends object>(Screen: ComponentType<Props>): ComponentType<Props> {
  const Gated = (props: Props) => {
    // Selecting a boolean rerenders the gate when the answer flips, not at every change in the
    // store.
    const isAdmin = useAuthStore((state) => state.accountRole === 'admin');
    return isAdmin ? <Screen {...props} /> : <AdminLockScreen />;
  };
  Gated.displayName = `withAdminGate(${Screen.displayName || Screen.name || 'Screen'})`;
  return Gated;
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.bgPrimary } });
