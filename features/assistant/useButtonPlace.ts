import { useRef, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useEvery } from '@/core/useEvery';
import { getBottomTabBarHeight } from '@/navigation/tabs/tabBarMetrics';
import { areasOnShow } from '@/ui/controlAreas';
import { MARGIN, type Place, placeButton } from './buttonPlace';

const LOOK_AGAIN = 400;

/** Above the tab bar, also on screens that have none: so the button is found at the same place. */
export function useLowestPlace(): number {
  const { fontScale } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  return Math.max(bottom, MARGIN) + Math.max(96, getBottomTabBarHeight(fontScale) + 8);
}

/** Follows what is on the page: nothing else tells that it has been scrolled or has grown. */
export function useButtonPlace(greetingWidth: number, page: string): (Place & { page: string }) | null {
  const { width, height } = useWindowDimensions();
  const bottom = useLowestPlace();
  const [place, setPlace] = useState<(Place & { page: string }) | null>(null);
  const lastLook = useRef('');

  useEvery(LOOK_AGAIN, () => {
    const free = placeButton({ width, height, bottom, greetingWidth }, areasOnShow());
    const next = free && { ...free, page };
    const look = JSON.stringify(next);
    // While the page moves, the button stays where it is.
    if (look === lastLook.current && look !== JSON.stringify(place)) setPlace(next);
    lastLook.current = look;
  });
  return place;
}
