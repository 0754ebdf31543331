import { navigateToTarget } from '@/core/navigationRef';
import { nativeContentTarget } from '@/navigation/links/nativeContentTarget';

/** Does nothing if the app has no screen for the page. */
export function navigateToPath(path: string): void {
  const target = nativeContentTarget(path);
  if (target) navigateToTarget(target);
}
