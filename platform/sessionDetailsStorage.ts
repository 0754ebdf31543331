import { storage } from './storage';

/** For the parts of a session that aren't secret. */
export const sessionDetailsStorage = storage;
