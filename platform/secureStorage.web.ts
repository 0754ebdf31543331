import type { KeyValueStore } from './storage';

// A browser has no encrypted store: what is kept here ends with the tab.
export const secureStorage: KeyValueStore = {
  getItem: async (key) => sessionStorage.getItem(key),
  setItem: async (key, value) => sessionStorage.setItem(key, value),
  removeItem: async (key) => sessionStorage.removeItem(key),
};
