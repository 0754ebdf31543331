import { send } from '@/core/requests/request';
import type { AuthUser } from '@/core/session/accountMapping';
import { useAuthStore } from '@/core/session/authStore';

type Details = Partial<Pick<AuthUser, 'firstName' | 'lastName' | 'phone' | 'location' | 'postcode'>>;

export const isSignedInAs = (userId: string | undefined): boolean =>
  useAuthStore.getState().user?.id === userId;

/** Saves details of the signed-in user, and with them what the marketplace alone keeps. */
export async function saveDetails(details: Details, preferences?: object): Promise<void> {
  const userId = useAuthStore.getState().user?.id;
  await send('PATCH', '/users/me', { ...details, preferences });
  // Somebody else may have signed in while the request was on its way.
  if (isSignedInAs(userId)) useAuthStore.getState().updateUser(details);
}
