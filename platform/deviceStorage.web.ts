import type * as phone from './deviceStorage';
import { storage } from './storage';

// The secure storage of a browser ends with its tab.
export const deviceStorage: typeof phone.deviceStorage = storage;
