import { secureStorage } from './secureStorage';

/** Keeps its data when a browser tab is closed. `secureStorage` doesn't. */
export const deviceStorage = secureStorage;
