import { memo } from 'react';
import type { AccountRole, PreviewRole } from '@/core/session/accountMapping';
import { useAuthStore } from '@/core/session/authStore';
import { laterScreen } from '@/navigation/laterScreen';

const dashboards = {
  provider: laterScreen('services/ProviderOverviewScreen'),
  partner: laterScreen('finance/LegacyPartnerDashboardScreen'),
  admin: laterScreen('admin/AdminDashboardScreen'),
  dealer: laterScreen('dealer/DealerProfileScreen'),
  personal: laterScreen('dashboard/UnifiedDashboardScreen'),
};

/** Whose dashboard the tab shows. */
export function dashboardFor(accountRole: AccountRole, role: PreviewRole): keyof typeof dashboards {
  if (accountRole === 'contractor') return 'provider';
  if (accountRole === 'finance_partner' || accountRole === 'insurance_partner') return 'partner';
  if (accountRole === 'admin') return 'admin';
  return role === 'dealer' ? 'dealer' : 'personal';
}

export const ProfileTabScreen = memo(function ProfileTabScreen(tab: object) {
  const dashboard = useAuthStore(({ accountRole, role }) => dashboardFor(accountRole, role));
  const Dashboard = dashboards[dashboard];
  return <Dashboard {...(dashboard === 'admin' ? {} : tab)} />;
});
