/*
 * Derives the user's roles from the session: a dealer account marked as staff is a dealer but not
 * an owner, and a contractor is only a partner.
 */
import { useAuthStore } from '@/core/session/authStore';

export function useSettingsRoles() {
  const accountRole = useAuthStore((state) => state.accountRole);
  const isDealerStaff = useAuthStore((state) => state.user?.isDealerStaff === true);
  const isDealer = accountRole === 'dealer';
  return {
    isDealer,
    isDealerStaff,
    isDealerOwner: isDealer && !isDealerStaff,
    isPartner: isDealer || accountRole === 'contractor',
  };
}
