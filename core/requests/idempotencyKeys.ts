/**
 * Creates one key for each request. If the last request is repeated unchanged, it gets the same key, so that the server
 * doesn't process it twice.
 */
export function createIdempotencyKeys<T>(createKey: () => T) {
  let last: { text: string; key: T } | undefined;
  return {
    for(request: object): T {
      const text = JSON.stringify(request);
      if (last?.text !== text) last = { text, key: createKey() };
      return last.key;
    },
    /** Treats the next request as a new one, even if it's unchanged. */
    renew() {
      last = undefined;
    },
  };
}
