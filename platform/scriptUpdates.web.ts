/*
 * Gives browsers null, which the phone module's type has to allow.
 */
import type * as phone from './scriptUpdates';

export const scriptUpdates: typeof phone.scriptUpdates = null;
