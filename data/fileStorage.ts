import { getAccessToken } from '@/core/session/authClient';
import { settings } from '@/core/settings';

/** Returns a client for one storage bucket, authorised as the current user if there is one. */
export async function openBucket(name: string) {
  // Load the library only now, because startup doesn't need it.
  const { StorageClient } = await import('@supabase/storage-js');
  const { AUTH_SERVICE_URL, AUTH_PUBLIC_KEY: apikey } = settings;
  const token = (await getAccessToken()) ?? apikey;
  return new StorageClient(`${AUTH_SERVICE_URL}/storage/v1`, {
    apikey,
    Authorization: `Bearer ${token}`,
  }).from(name);
}
