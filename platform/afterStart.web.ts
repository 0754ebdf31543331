import type * as phone from './afterStart';

/** What the first screen shows still comes over the network for a while. */
const START = 3_000;

export const afterStart: typeof phone.afterStart = (act) => {
  const timer = setTimeout(act, START);
  return () => clearTimeout(timer);
};
