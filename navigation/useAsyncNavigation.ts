import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { navigateToTarget, type RouteTarget } from '@/core/navigationRef';

/**
 * Opens a screen that must first be found out. Only the newest press opens one or tells of a failure, and none does over
 * whatever the person has gone to meanwhile. `findTarget` asks `isCurrent` before it tells anything itself.
 */
export function useAsyncNavigation() {
  const navigation = useNavigation();
  const latestCallId = useRef(0);

  return async (findTarget: (isCurrent: () => boolean) => Promise<RouteTarget | null>): Promise<void> => {
    latestCallId.current += 1;
    const callId = latestCallId.current;
    const isCurrent = () => callId === latestCallId.current && navigation.isFocused();
    const target = await findTarget(isCurrent).catch((error) => (isCurrent() ? Promise.reject(error) : null));
    if (target && isCurrent()) navigateToTarget(target);
  };
}
