import { memo } from 'react';
import type { AccountRole, PreviewRole } from '@/core/session/accountMapping';
import { useAuthStore } from '@/core/session/authStore';
import type { Screen } from '@/navigation/gates/gatedScreen';

const dashboards = {
  provider: () => require('@/features/services/ProviderOverviewScreen').ProviderOverviewScreen,
  partner: () => require('@/features/finance/LegacyPartnerDashboardScreen').LegacyPartnerDashboardScreen,
  admin: () => require('@/features/admin/AdminDashboardScreen').AdminDashboardScreen,
  dealer: () => require('@/features/dealer/DealerProfileScreen').DealerProfileScreen,
  personal: () => require('@/navigation/dashboard/UnifiedDashboardScreen').UnifiedDashboardScreen,
} satisfies Record<string, () => Screen>;

/** Whose dashboard the tab shows. */
export function dashboardFor(accountRole: AccountRole, role: PreviewRole): keyof typeof dashboards {
  if (accountRole === 'contractor') return 'provider';
  if (accountRole === 'finance_partner' || accountRole === 'insurance_partner') return 'partner';
  if (accountRole === 'admin') return 'admin';
  return role === 'dealer' ? 'dealer' : 'personal';
}

export const ProfileTabScreen = memo(function ProfileTabScreen(tab: object) {
  const dashboard = useAuthStore(({ accountRole, role }) => dashboardFor(accountRole, role));
  const Dashboard: Screen = dashboards[dashboard]();
  return <Dashboard {...(dashboard === 'admin' ? {} : tab)} />;
});
