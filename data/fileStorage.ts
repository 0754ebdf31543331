import { getAccessToken } from '@/core/session/authClient';
import { settings } from '@/core/settings';

/** A place for files at the hosted service, as the person who is signed in may use it. */
export async function openBucket(name: string) {
  // Read only now: nobody uploads at the start.
  const { StorageClient } = await import('@supabase/storage-js');
  const { AUTH_SERVICE_URL, AUTH_PUBLIC_KEY: apikey } = settings;
  const token = (await getAccessToken()) ?? apikey;
  return new StorageClient(`${AUTH_SERVICE_URL}/storage/v1`, {
    apikey,
    Authorization: `Bearer ${token}`,
  }).from(name);
}
