/**
 * Makes something, an id usually, once for each request. One that is sent again unchanged keeps it, so that the server
 * does nothing twice; what has changed is another request.
 */
export function createIdempotencyKeys<T>(createKey: () => T) {
  let last: { text: string; key: T } | undefined;
  return {
    for(request: object): T {
      const text = JSON.stringify(request);
      if (last?.text !== text) last = { text, key: createKey() };
      return last.key;
    },
    /** The same request is to be a new one. */
    renew() {
      last = undefined;
    },
  };
}
