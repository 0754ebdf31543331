import type * as phone from './deviceStorage';
import { storage } from './storage';

export const deviceStorage: typeof phone.deviceStorage = storage;
