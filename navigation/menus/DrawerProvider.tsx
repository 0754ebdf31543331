import { createContext, type ReactNode, use, useState } from 'react';

interface Drawer {
  isOpen: boolean;
  /** The height of the top bar that stays visible above the menu, or 0 if there is none. */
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
  // Created only once, so that these functions don't change between renders.
  const [actions] = useState(() => ({
    openDrawer: () => setOpen(true),
    closeDrawer: () => setOpen(false),
    setSiteMenuTop: (top: number) => setTop((current) => (Math.abs(top - current) < 1 ? current : top)),
  }));
  return <DrawerContext value={{ isOpen, siteMenuTop, ...actions }}>{children}</DrawerContext>;
}
