/** In development, makes functions available in the browser's console, such as `velostra.navigate('Settings')`. */
export function exposeInConsole(_functions: Record<string, unknown>): void {}
