/*
 * Shows the dashboard that fits the account. `dashboardFor` turns the two roles of the session
 * into a key of `dashboards`, and the screen stored there is rendered in the tab.
 */
import { memo } from 'react';
import type { AccountRole, PreviewRole } from '@/core/session/accountMapping';
import { useAuthStore } from '@/core/session/authStore';
import { lazyScreen } from '@/navigation/lazyScreen';

/**
 * Created once at module level, so a dashboard keeps its component identity, and thus its state,
 * across renders.
 */
const dashboards = {
  provider: lazyScreen('services/ProviderOverviewScreen'),
  partner: lazyScreen('finance/LegacyPartnerDashboardScreen'),
  admin: lazyScreen('admin/AdminDashboardScreen'),
  dealer: lazyScreen('dealer/DealerProfileScreen'),
  personal: lazyScreen('dashboard/UnifiedDashboardScreen'),
};

export function dashboardFor(accountRole: AccountRole, role: PreviewRole): keyof typeof dashboards {
  if (accountRole === 'contractor') return 'provider';
  if (accountRole === 'finance_partner' || accountRole === 'insurance_partner') return 'partner';
  if (accountRole === 'admin') return 'admin';
  // `role` matters only from here on: a dealer in the buyer's view gets `personal`.
  return role === 'dealer' ? 'dealer' : 'personal';
}

export const ProfileTabScreen = memo(function ProfileTabScreen(tab: object) {
  const dashboard = useAuthStore(({ accountRole, role }) => dashboardFor(accountRole, role));
  const Dashboard = dashboards[dashboard];
  return <Dashboard {...(dashboard === 'admin' ? {} : tab)} />;
});
