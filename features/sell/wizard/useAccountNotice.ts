import { useLoad } from '@/core/loading/useLoad';
import { signedInUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { type AccountNotice, fetchTermsStatus } from '@/features/account/offered/accountTerms';

/**
 * What the seller's account says about the partner that may show listings. Null while that isn't known: then the form asks
 * for it itself.
 */
export function useAccountNotice(): AccountNotice | null {
  const userId = useAuthStore(signedInUserId);
  const { data } = useLoad(fetchTermsStatus, { key: userId, enabled: userId !== undefined, on: 'mount' });
  return data?.accountNotice ?? null;
}
