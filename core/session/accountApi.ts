import { type ApiEnvelope, apiClient } from '@/core/requests/apiClient';
import { send } from '@/core/requests/request';
import type { UserAccount, UserRole } from './accountMapping';

/** Tells the API about a session of the auth service. */
export const registerSession = (token: string) => send('POST', '/auth/supabase-session', { token });

export const elevateAccount = (newRole: UserRole) => send('POST', '/users/elevate', { newRole });

export const syncNewUser = (user: {
  id: string;
  email: string;
  firstName: string;
  lastName: string;
  role: UserRole;
}) => send('POST', '/users/sync', user);

/** Returns null if the response contains no profile. */
export async function fetchAccount(): Promise<UserAccount | null> {
  const response = await apiClient<ApiEnvelope<UserAccount> | undefined>('/users/me');
  return response?.success === true && response.data && typeof response.data === 'object'
    ? response.data
    : null;
}
