/** Calls `listener` when a browser goes online or offline. */
export function watchBrowserConnection(_listener: () => void): void {}
