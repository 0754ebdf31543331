/*
 * Passes each call on to `expo-secure-store` and returns its promise, so errors reach the caller.
 */
import * as SecureStore from 'expo-secure-store';
import type { KeyValueStore } from './storage';

export const secureStorage: KeyValueStore = {
  getItem: (key) => SecureStore.getItemAsync(key),
  setItem: (key, value) => SecureStore.setItemAsync(key, value),
  removeItem: (key) => SecureStore.deleteItemAsync(key),
};
