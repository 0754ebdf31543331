import { navigateToTarget } from '@/core/navigationRef';
import { nativeContentTarget } from '@/navigation/links/nativeContentTarget';

/** Opens the screen that shows a page of the website. */
export function openWebsitePage(path: string): void {
  const target = nativeContentTarget(path);
  if (target) navigateToTarget(target);
}
