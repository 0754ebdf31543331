import type * as phone from './deviceStorage';
import { storage } from './storage';

// In browsers, `secureStorage` is emptied when the tab is closed.
export const deviceStorage: typeof phone.deviceStorage = storage;
