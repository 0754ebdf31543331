import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { navigateToTarget, type RouteTarget } from '@/core/navigationRef';

/**
 * Opens a screen that must first be found out. Only the newest press opens one or tells of a failure, and none does over
 * whatever the person has gone to meanwhile. `find` asks `isAwaited` before it tells anything itself.
 */
export function useAsyncNavigation() {
  const navigation = useNavigation();
  const newest = useRef(0);

  return async (find: (isCurrent: () => boolean) => Promise<RouteTarget | null>): Promise<void> => {
    newest.current += 1;
    const callId = newest.current;
    const isCurrent = () => callId === newest.current && navigation.isFocused();
    const target = await find(isCurrent).catch((error) => (isCurrent() ? Promise.reject(error) : null));
    if (target && isCurrent()) navigateToTarget(target);
  };
}
