import { useEffect, useRef } from 'react';
import { navigateToTarget } from '@/core/navigationRef';
import { watchLinks } from '@/platform/incomingLinks';
import { getLinkTarget } from './linking';

/**
 * The navigation drops a link that comes while the intro or a gate stands before the marketplace. Its screen opens
 * as soon as the marketplace is there.
 */
export function useOpenPendingLink(isInMarketplace: boolean): void {
  const isBlocked = useRef(!isInMarketplace);
  const pendingLink = useRef<string>(undefined);

  useEffect(
    () =>
      watchLinks((link) => {
        if (isBlocked.current) pendingLink.current = link;
      }),
    [],
  );

  useEffect(() => {
    isBlocked.current = !isInMarketplace;
    const target = isInMarketplace && pendingLink.current ? getLinkTarget(pendingLink.current) : null;
    if (!target) return;
    const timer = setTimeout(() => {
      pendingLink.current = undefined;
      navigateToTarget(target);
    }, 0);
    return () => clearTimeout(timer);
  }, [isInMarketplace]);
}
