import type * as phone from './sessionDetailsStorage';

// Each tab has its own session, so the details stay with the tab too, as its tokens do.
const name = (key: string) => `${key}.details`;

export const sessionDetailsStorage: typeof phone.sessionDetailsStorage = {
  getItem: async (key) => sessionStorage.getItem(name(key)),
  setItem: async (key, value) => sessionStorage.setItem(name(key), value),
  removeItem: async (key) => sessionStorage.removeItem(name(key)),
};
