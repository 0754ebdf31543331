/*
 * Reloads the whole page and ignores the reason that phones pass on.
 */
import type * as phone from './reloadApp';

export const reloadApp: typeof phone.reloadApp = async () => location.reload();
