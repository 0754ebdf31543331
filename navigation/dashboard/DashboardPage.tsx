/*
 * Gives a dashboard its page frame, scrolling and pull-to-refresh. The parent owns the checking
 * state and supplies the content.
 */
import type { ReactNode } from 'react';
import { RefreshControl, StyleSheet } from 'react-native';
import { Page } from '@/navigation/layouts/Page';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { Colors } from '@/ui/colors';
import { FormScrollView } from '@/ui/FormScrollView';
import { DASHBOARD_MARGIN } from './dashboardItems';

interface DashboardPageProps {
  /**
   * Keeps the refresh indicator visible until the parent sets it to false.
   */
  isChecking: boolean;
  onRefresh: () => void;
  children: ReactNode;
}

export function DashboardPage({ isChecking, onRefresh, children }: DashboardPageProps) {
  const paddingBottom = usePageBottomPadding();
  return (
    <Page>
      <FormScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, { paddingBottom }]}
        refreshControl={
          <RefreshControl refreshing={isChecking} onRefresh={onRefresh} tintColor={Colors.accent} />
        }
      >
        {children}
      </FormScrollView>
    </Page>
  );
}

/**
 * The bottom padding from the hook is more specific than `padding`, so it replaces the margin on
 * that side.
 */
const styles = StyleSheet.create({
  content: { gap: 28, padding: DASHBOARD_MARGIN },
});
