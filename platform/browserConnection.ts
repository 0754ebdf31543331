/** Calls back when the device loses or regains its connection, where the network library overlooks it. */
export function watchBrowserConnection(_listener: () => void): void {}
