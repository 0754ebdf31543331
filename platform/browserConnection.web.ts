import type * as phone from './browserConnection';

// In browsers with `navigator.connection`, such as Chrome, `NetInfo` doesn't listen for these events.
export const watchBrowserConnection: typeof phone.watchBrowserConnection = (listener) => {
  window.addEventListener('online', listener);
  window.addEventListener('offline', listener);
};
