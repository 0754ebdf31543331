import { type LoadOptions, useLoad } from '@/core/loading/useLoad';
import { useOnAppForeground } from '@/core/useOnAppForeground';

/** Signed URLs expire after ten minutes. */
const RENEW_MS = 5 * 60_000;

/** Loads records that contain signed URLs, and reloads them regularly, because the URLs expire. */
export function useLoadWithSignedUrls<T>(load: () => Promise<T>, options: LoadOptions) {
  const loaded = useLoad(load, { ...options, every: RENEW_MS });
  useOnAppForeground(() => void loaded.reload());
  return loaded;
}
