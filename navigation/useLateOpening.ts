import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { openTarget, type RouteTarget } from '@/core/navigationRef';

/**
 * Opens a screen that must first be found out. Only the newest press opens one, and none does over whatever the person
 * has gone to meanwhile.
 */
export function useLateOpening() {
  const navigation = useNavigation();
  const newest = useRef(0);

  return async (find: () => Promise<RouteTarget | null>): Promise<void> => {
    newest.current += 1;
    const mine = newest.current;
    const target = await find();
    if (target && mine === newest.current && navigation.isFocused()) openTarget(target);
  };
}
