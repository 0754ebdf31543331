import { create } from 'zustand';

interface GuidedTourStore {
  /** The id of the user for whom the tour is open. */
  openFor: string | null;
  replay: (userId: string) => void;
  close: () => void;
}

export const useGuidedTourStore = create<GuidedTourStore>()((set) => ({
  openFor: null,
  replay: (userId) => set({ openFor: userId }),
  close: () => set({ openFor: null }),
}));
