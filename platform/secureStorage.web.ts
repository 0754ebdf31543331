import type { KeyValueStore } from './storage';

// Browsers have no encrypted storage, so the data is deleted when the tab is closed.
export const secureStorage: KeyValueStore = {
  getItem: async (key) => sessionStorage.getItem(key),
  setItem: async (key, value) => sessionStorage.setItem(key, value),
  removeItem: async (key) => sessionStorage.removeItem(key),
};
