/*
 * Keeps strings under string keys in AsyncStorage, behind an interface that the browser's store
 * implements too. A key without a value reads as null, so callers must expect that.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

export interface KeyValueStore {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
}

/** For preferences, drafts and other data that isn't secret. */
export const storage: KeyValueStore = {
  getItem: (key) => AsyncStorage.getItem(key),
  setItem: (key, value) => AsyncStorage.setItem(key, value),
  removeItem: (key) => AsyncStorage.removeItem(key),
};

export const getStorageKeys = (): Promise<readonly string[]> => AsyncStorage.getAllKeys();
