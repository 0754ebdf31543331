import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { openTarget, type RouteTarget } from '@/core/navigationRef';

/**
 * Opens a screen that must first be found out. Only the newest press opens one or tells of a failure, and none does over
 * whatever the person has gone to meanwhile. `find` asks `isAwaited` before it tells anything itself.
 */
export function useLateOpening() {
  const navigation = useNavigation();
  const newest = useRef(0);

  return async (find: (isAwaited: () => boolean) => Promise<RouteTarget | null>): Promise<void> => {
    newest.current += 1;
    const mine = newest.current;
    const isAwaited = () => mine === newest.current && navigation.isFocused();
    const target = await find(isAwaited).catch((error) => (isAwaited() ? Promise.reject(error) : null));
    if (target && isAwaited()) openTarget(target);
  };
}
