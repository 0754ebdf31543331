import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useRef } from 'react';
import type { ViewInstance } from 'react-native';

export type Area = Pick<DOMRect, 'left' | 'top' | 'right' | 'bottom'>;

interface Screen {
  isFocused: () => boolean;
}

const controls = new Map<ViewInstance, Screen>();

/** The ref of whatever can be pressed: what floats above the screens keeps clear of it. */
export function useControlArea() {
  const screen = use(NavigationContext);
  const ref = useRef<ViewInstance>(null);
  useEffect(() => {
    const control = ref.current;
    // What isn't on a screen floats above them all.
    if (!control || !screen) return;
    controls.set(control, screen);
    return () => void controls.delete(control);
  }, [screen]);
  return ref;
}

/** Where the controls of the screen on show stand in the window. Those of a page that it covers don't count. */
export function controlAreas(): Area[] {
  const shown = new Map<Screen, boolean>();
  const areas: Area[] = [];
  for (const [control, screen] of controls) {
    if (!shown.has(screen)) shown.set(screen, screen.isFocused());
    if (shown.get(screen)) areas.push(control.getBoundingClientRect());
  }
  return areas;
}
