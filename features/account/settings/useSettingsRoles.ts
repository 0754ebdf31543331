import { useAuthStore } from '@/core/session/authStore';

/** What the signed-in person is, as the settings tell people apart. */
export function useSettingsRoles() {
  const accountRole = useAuthStore((state) => state.accountRole);
  const isDealerStaff = useAuthStore((state) => state.user?.isDealerStaff === true);
  const isDealer = accountRole === 'dealer';
  return {
    isDealer,
    isDealerStaff,
    isDealerOwner: isDealer && !isDealerStaff,
    /** Whoever works under the business partner agreement. */
    isPartner: isDealer || accountRole === 'contractor',
  };
}
