import type * as phone from './runAfterStartup';

/** What the first screen shows still comes over the network for a while. */
const START = 3_000;

export const runAfterStartup: typeof phone.runAfterStartup = (act) => {
  const timer = setTimeout(act, START);
  return () => clearTimeout(timer);
};
