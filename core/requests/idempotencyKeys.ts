/**
 * Makes something, an id usually, once for each request. One that is sent again unchanged keeps it, so that the server
 * does nothing twice; what has changed is another request.
 */
export function createIdempotencyKeys<T>(make: () => T) {
  let last: { text: string; made: T } | undefined;
  return {
    for(request: object): T {
      const text = JSON.stringify(request);
      if (last?.text !== text) last = { text, made: make() };
      return last.made;
    },
    /** The same request is to be a new one. */
    renew() {
      last = undefined;
    },
  };
}
