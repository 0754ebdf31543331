import { NavigationContext } from '@react-navigation/native';
import { createContext, type RefObject, use, useEffect, useRef } from 'react';
import type { TextInstance, ViewInstance } from 'react-native';

/** What can be pressed, what is read, and the cards on which both stand. */
type Kind = 'control' | 'text' | 'card';

export interface Area extends Pick<DOMRect, 'left' | 'top' | 'right' | 'bottom'> {
  kind: Kind;
}

interface Screen {
  isFocused: () => boolean;
}

type Part = ViewInstance | TextInstance;

const parts = new Map<Part, { kind: Kind; screen: Screen }>();

/** Set around a part of a screen that may be out of sight while the screen itself is on show. */
export const PartOfScreen = createContext<Screen | null>(null);

function useArea<P extends Part>(kind: Kind): RefObject<P | null> {
  const screen = use(PartOfScreen) ?? use(NavigationContext);
  const ref = useRef<P>(null);
  useEffect(() => {
    const part = ref.current;
    // What isn't on a screen floats above them all.
    if (!part || !screen) return;
    parts.set(part, { kind, screen });
    return () => void parts.delete(part);
  }, [kind, screen]);
  return ref;
}

/** The refs of what a screen consists of: whatever floats above the screens keeps clear of it. */
export const useControlArea = () => useArea<ViewInstance>('control');
export const useTextArea = () => useArea<TextInstance>('text');
export const useCardArea = () => useArea<ViewInstance>('card');

/** Where all that is on the screen on show stands in the window. What is on a page that it covers doesn't count. */
export function areasOnShow(): Area[] {
  const shown = new Map<Screen, boolean>();
  const areas: Area[] = [];
  for (const [part, { kind, screen }] of parts) {
    if (!shown.has(screen)) shown.set(screen, screen.isFocused());
    if (!shown.get(screen)) continue;
    const { left, top, right, bottom } = part.getBoundingClientRect();
    areas.push({ kind, left, top, right, bottom });
  }
  return areas;
}
