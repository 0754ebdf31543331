import { storage } from './storage';

/** Where the part of a session that is no secret is kept: the secure storage of phones takes only short values. */
export const sessionDetailsStorage = storage;
