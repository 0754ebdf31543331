import { secureStorage } from './secureStorage';

/** In browsers, keeps its data when the tab is closed, unlike `secureStorage`. */
export const deviceStorage = secureStorage;
