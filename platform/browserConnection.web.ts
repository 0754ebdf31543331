import type * as phone from './browserConnection';

// In Chrome, `NetInfo` only listens for changes of the connection type, which computers don't report.
export const watchBrowserConnection: typeof phone.watchBrowserConnection = (listener) => {
  window.addEventListener('online', listener);
  window.addEventListener('offline', listener);
};
