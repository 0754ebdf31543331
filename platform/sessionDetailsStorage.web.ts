import type * as phone from './sessionDetailsStorage';

// Each tab has its own session. Its tokens are in `sessionStorage`, so the details must be, too.
const toStorageKey = (key: string) => `${key}.details`;

export const sessionDetailsStorage: typeof phone.sessionDetailsStorage = {
  getItem: async (key) => sessionStorage.getItem(toStorageKey(key)),
  setItem: async (key, value) => sessionStorage.setItem(toStorageKey(key), value),
  removeItem: async (key) => sessionStorage.removeItem(toStorageKey(key)),
};
