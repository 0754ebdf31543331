import { useEffect, useRef } from 'react';
import { navigateToTarget } from '@/core/navigationRef';
import { watchLinks } from '@/platform/incomingLinks';
import { targetOfLink } from './linking';

/**
 * The navigation drops a link that comes while the intro or a gate stands before the marketplace. Its screen opens
 * as soon as the marketplace is there.
 */
export function useOpenPendingLink(isInMarketplace: boolean): void {
  const isBarred = useRef(!isInMarketplace);
  const waiting = useRef<string>(undefined);

  useEffect(
    () =>
      watchLinks((link) => {
        if (isBarred.current) waiting.current = link;
      }),
    [],
  );

  useEffect(() => {
    isBarred.current = !isInMarketplace;
    const target = isInMarketplace && waiting.current ? targetOfLink(waiting.current) : null;
    if (!target) return;
    const timer = setTimeout(() => {
      waiting.current = undefined;
      navigateToTarget(target);
    }, 0);
    return () => clearTimeout(timer);
  }, [isInMarketplace]);
}
