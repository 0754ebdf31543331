import { navigateToTarget } from '@/core/navigationRef';
import { nativeContentTarget } from '@/navigation/links/nativeContentTarget';

/** Opens the screen for a page of the website, such as "/blog". Does nothing if the app has no such screen. */
export function navigateToPath(path: string): void {
  const target = nativeContentTarget(path);
  if (target) navigateToTarget(target);
}
