/** Offers functions to a developer at the browser's console, and to the tools that drive the browser build. */
export function exposeInConsole(_functions: Record<string, unknown>): void {}
