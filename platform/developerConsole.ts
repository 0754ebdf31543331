/** Adds functions to `velostra` in the browser's console, for developers and scripts. */
export function exposeInConsole(_functions: Record<string, unknown>): void {}
