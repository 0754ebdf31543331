import { useEffect, useRef } from 'react';
import { navigateToTarget } from '@/core/navigationRef';
import { watchLinks } from '@/platform/incomingLinks';
import { getLinkTarget } from './linking';

/**
 * React Navigation ignores a link that arrives before the main stack exists, for example during the intro. This hook
 * opens the link's screen as soon as the main stack exists.
 */
export function useOpenPendingLink(hasMainStack: boolean): void {
  const isBlocked = useRef(!hasMainStack);
  const pendingLink = useRef<string>(undefined);

  useEffect(
    () =>
      watchLinks((link) => {
        if (isBlocked.current) pendingLink.current = link;
      }),
    [],
  );

  useEffect(() => {
    isBlocked.current = !hasMainStack;
    const target = hasMainStack && pendingLink.current ? getLinkTarget(pendingLink.current) : null;
    if (!target) return;
    const timer = setTimeout(() => {
      pendingLink.current = undefined;
      navigateToTarget(target);
    }, 0);
    return () => clearTimeout(timer);
  }, [hasMainStack]);
}
