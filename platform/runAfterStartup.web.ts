import type * as phone from './runAfterStartup';

/** In browsers, the first screen still loads its data and images for a while. */
const STARTUP_MS = 3_000;

export const runAfterStartup: typeof phone.runAfterStartup = (callback) => {
  const timer = setTimeout(callback, STARTUP_MS);
  return () => clearTimeout(timer);
};
