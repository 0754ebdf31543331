import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { navigateToTarget, type RouteTarget } from '@/core/navigationRef';

/**
 * Opens a screen after an asynchronous lookup. If the user has started another lookup or left the screen in the
 * meantime, the result and any error are ignored. `findTarget` must check `isCurrent` before it shows a message itself.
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
