import { createContext, type ReactNode, use, useState } from 'react';

interface Drawer {
  /** The site menu is on show. */
  isOpen: boolean;
  /** How far from the top of the window the menu begins; 0 while no top bar has said where it ends. */
  siteMenuTop: number;
  openDrawer: () => void;
  closeDrawer: () => void;
  setSiteMenuTop: (top: number) => void;
}

const noop = () => {};

const DrawerContext = createContext<Drawer>({
  isOpen: false,
  siteMenuTop: 0,
  openDrawer: noop,
  closeDrawer: noop,
  setSiteMenuTop: noop,
});

export const useDrawer = (): Drawer => use(DrawerContext);

export function DrawerProvider({ children }: { children: ReactNode }) {
  const [isOpen, setOpen] = useState(false);
  const [siteMenuTop, setTop] = useState(0);
  // Made once: whoever holds on to them holds the right ones.
  const [actions] = useState(() => ({
    openDrawer: () => setOpen(true),
    closeDrawer: () => setOpen(false),
    setSiteMenuTop: (top: number) => setTop((current) => (Math.abs(top - current) < 1 ? current : top)),
  }));
  return <DrawerContext value={{ isOpen, siteMenuTop, ...actions }}>{children}</DrawerContext>;
}
