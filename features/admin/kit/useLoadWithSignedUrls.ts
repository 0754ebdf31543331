import { type LoadOptions, useLoad } from '@/core/loading/useLoad';
import { useOnAppForeground } from '@/core/useOnAppForeground';

/** The addresses of private documents open for ten minutes. */
const RENEW_MS = 5 * 60_000;

/** Loads records with private documents, and again before these can't be opened any more. */
export function useLoadWithSignedUrls<T>(load: () => Promise<T>, options: LoadOptions) {
  const loaded = useLoad(load, { ...options, every: RENEW_MS });
  useOnAppForeground(() => void loaded.reload());
  return loaded;
}
