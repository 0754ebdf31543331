import type * as phone from './connectionChanges';

// The library waits for a change in the kind of connection, which computers don't report.
export const watchConnectionChanges: typeof phone.watchConnectionChanges = (listener) => {
  window.addEventListener('online', listener);
  window.addEventListener('offline', listener);
};
