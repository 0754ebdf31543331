import type { ReactNode } from 'react';
import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { WebsiteTopBar } from '@/navigation/frames/WebsiteTopBar';
import { useTabBarClearance } from '@/navigation/tabs/tabBarMetrics';
import { Colors } from '@/ui/colors';

interface DashboardPageProps {
  isChecking: boolean;
  onRefresh: () => void;
  children: ReactNode;
}

/** The frame of a dashboard. A pull checks the account again. */
export function DashboardPage({ isChecking, onRefresh, children }: DashboardPageProps) {
  const clearance = useTabBarClearance();
  return (
    <View style={styles.page}>
      <WebsiteTopBar />
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, { paddingBottom: clearance }]}
        refreshControl={
          <RefreshControl refreshing={isChecking} onRefresh={onRefresh} tintColor={Colors.accent} />
        }
      >
        {children}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  content: { gap: 28, paddingTop: 24 },
});
