import { storage } from './storage';

/** For the parts of a session that aren't secret, because `secureStorage` only takes short values on phones. */
export const sessionDetailsStorage = storage;
