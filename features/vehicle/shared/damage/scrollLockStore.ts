import { create } from 'zustand';

interface ScrollLock {
  locked: boolean;
  setLocked(locked: boolean): void;
}

/** Set while a finger turns a 3D model, so that the page beneath it stays. */
export const useScrollLockStore = create<ScrollLock>()((set) => ({
  locked: false,
  setLocked: (locked) => set({ locked }),
}));

/** Whether the page's own scrolling must rest. */
export const useScrollLocked = () => useScrollLockStore(({ locked }) => locked);
