import type * as phone from './runAfterStartup';

/** What the first screen shows still comes over the network for a while. */
const STARTUP_MS = 3_000;

export const runAfterStartup: typeof phone.runAfterStartup = (callback) => {
  const timer = setTimeout(callback, STARTUP_MS);
  return () => clearTimeout(timer);
};
