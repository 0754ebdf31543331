/*
 * Is null, which on phones means that updates are disabled.
 */
import type * as phone from './otaUpdates';

export const otaUpdates: typeof phone.otaUpdates = null;
