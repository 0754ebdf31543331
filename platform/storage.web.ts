/*
 * Implements the same store on `localStorage`. The async functions turn its immediate results and
 * its exceptions, such as a full quota, into promises.
 */
import type * as phone from './storage';

export const storage: phone.KeyValueStore = {
  getItem: async (key) => localStorage.getItem(key),
  setItem: async (key, value) => localStorage.setItem(key, value),
  removeItem: async (key) => localStorage.removeItem(key),
};

export const getStorageKeys: typeof phone.getStorageKeys = async () => Object.keys(localStorage);
