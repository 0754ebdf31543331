import type * as phone from './sessionDetailsStorage';

/** `secureStorage` already stores the tokens in `sessionStorage` under `key`. */
const toStorageKey = (key: string) => `${key}.details`;

// Tabs can have different sessions, so `storage` can't be used: all tabs share it.
export const sessionDetailsStorage: typeof phone.sessionDetailsStorage = {
  getItem: async (key) => sessionStorage.getItem(toStorageKey(key)),
  setItem: async (key, value) => sessionStorage.setItem(toStorageKey(key), value),
  removeItem: async (key) => sessionStorage.removeItem(toStorageKey(key)),
};
