import type * as phone from './browserConnection';

// The library waits for a change in the kind of connection, which computers don't report.
export const watchBrowserConnection: typeof phone.watchBrowserConnection = (listener) => {
  window.addEventListener('online', listener);
  window.addEventListener('offline', listener);
};
