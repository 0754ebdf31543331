import { create } from 'zustand';

interface ScrollLock {
  locked: boolean;
  setLocked(locked: boolean): void;
}

/** Locked while a finger is on a 3D model, so that the page doesn't scroll. */
export const useScrollLockStore = create<ScrollLock>()((set) => ({
  locked: false,
  setLocked: (locked) => set({ locked }),
}));

export const useScrollLocked = () => useScrollLockStore(({ locked }) => locked);
