import type * as phone from './runAfterStartup';

/** Gives the first screen time to load its data and images. */
const STARTUP_MS = 3_000;

export const runAfterStartup: typeof phone.runAfterStartup = (callback) => {
  const timer = setTimeout(callback, STARTUP_MS);
  return () => clearTimeout(timer);
};
