import { createContext, use } from 'react';
import { useLoad } from '@/core/loading/useLoad';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { type AccountNotice, fetchTermsStatus } from '@/features/account/shared/accountTerms';

export const AccountNoticeContext = createContext<AccountNotice | null>(null);

/**
 * Call this only once in the wizard. Two requests could have different results, and the consent that is sent
 * must match the text that the seller has read.
 */
export function useLoadAccountNotice(): AccountNotice | null {
  const userId = useAuthStore(selectCurrentUserId);
  const { data } = useLoad(fetchTermsStatus, { key: userId, enabled: userId !== undefined, on: 'mount' });
  return data?.accountNotice ?? null;
}

/**
 * The partner notice of the user's account. `null` if there is none or it hasn't loaded: the form then shows
 * the full partner disclosure.
 */
export const useAccountNotice = (): AccountNotice | null => use(AccountNoticeContext);
