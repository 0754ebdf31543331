import { createContext, use } from 'react';
import { useLoad } from '@/core/loading/useLoad';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { type AccountNotice, fetchTermsStatus } from '@/features/account/shared/accountTerms';

export const AccountNoticeContext = createContext<AccountNotice | null>(null);

/** Read once for the whole wizard, so that the consent which is sent is the one that the seller has read. */
export function useLoadAccountNotice(): AccountNotice | null {
  const userId = useAuthStore(selectCurrentUserId);
  const { data } = useLoad(fetchTermsStatus, { key: userId, enabled: userId !== undefined, on: 'mount' });
  return data?.accountNotice ?? null;
}

/**
 * What the seller's account says about the partner that may show listings. Null while that isn't known: then the form asks
 * for it itself.
 */
export const useAccountNotice = (): AccountNotice | null => use(AccountNoticeContext);
