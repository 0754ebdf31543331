import { type ApiEnvelope, apiClient } from '@/core/requests/apiClient';
import { send } from '@/core/requests/request';
import type { UserAccount, UserRole } from './accountMapping';

/** Makes the sign-in service's session known to the marketplace. */
export const registerSession = (token: string) => send('POST', '/auth/supabase-session', { token });

export const elevateAccount = (newRole: UserRole) => send('POST', '/users/elevate', { newRole });

export const syncNewUser = (user: {
  id: string;
  email: string;
  firstName: string;
  lastName: string;
  role: UserRole;
}) => send('POST', '/users/sync', user);

/** The signed-in user's profile, or null when the reply holds none. */
export async function fetchAccount(): Promise<UserAccount | null> {
  const response = await apiClient<ApiEnvelope<UserAccount> | undefined>('/users/me');
  return response?.success === true && response.data && typeof response.data === 'object'
    ? response.data
    : null;
}
