/**
 * Makes the browser's Back button call `close` instead of leaving the page, for example while a dialog is open. If
 * several layers are open, the button only closes the latest. Returns an unsubscribe function. Has no effect in
 * browsers without the Navigation API, or on phones: on Android, `BackHandler` and `Modal` handle the Back button.
 */
export function closeOnBrowserBack(_close: () => void): () => void {
  return () => {};
}
