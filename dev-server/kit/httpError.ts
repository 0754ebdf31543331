export class HttpError extends Error {
  constructor(
    readonly status: number,
    message: string,
    /** A word for programs, where the client wants one. */
    readonly code?: string,
  ) {
    super(message);
  }
}

/**
 * Ends the call with a message for the person.
 * 401 is kept for "this session is over", which signs the app out; everything else has another status.
 */
export function throwHttpError(status: number, message: string, code?: string): never {
  throw new HttpError(status, message, code);
}

/** Gives the value, or refuses with 404 when there is none. */
export function requireFound<T>(value: T | null | undefined, name: string): T {
  return value ?? throwHttpError(404, `${name} could not be found.`);
}
