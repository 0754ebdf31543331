import { send } from '@/core/requests/request';
import type { AuthUser } from '@/core/session/accountMapping';
import { useAuthStore } from '@/core/session/authStore';

type Details = Partial<Pick<AuthUser, 'firstName' | 'lastName' | 'phone' | 'location' | 'postcode'>>;

/** Saves `details` on the server and in the auth store, and `preferences` only on the server. */
export async function saveUserDetails(details: Details, preferences?: object): Promise<void> {
  await send('PATCH', '/users/me', { ...details, preferences });
  useAuthStore.getState().updateUser(details);
}
