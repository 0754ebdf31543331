/*
 * Picks the page by account role: `insurance_partner` gets the partner operations, and other roles
 * get the finance page.
 */
import { useAuthStore } from '@/core/session/authStore';
import { FinanceScreen } from './FinanceScreen';
import { LegacyPartnerOperations } from './partner/LegacyPartnerOperations';

/** The dashboard of finance and insurance partners. */
export function LegacyPartnerDashboardScreen() {
  const isInsurer = useAuthStore(({ accountRole }) => accountRole === 'insurance_partner');
  return isInsurer ? <LegacyPartnerOperations /> : <FinanceScreen />;
}
