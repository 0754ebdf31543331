export class HttpError extends Error {
  constructor(
    readonly status: number,
    message: string,
    /** Machine-readable error code, for the hosted services and the chat socket. */
    readonly code?: string,
  ) {
    super(message);
  }
}

/**
 * Ends the request with an error message, which the app usually shows to the user. Use 401 only for a missing or
 * ended session: this status can make the app sign the user out.
 */
export function throwHttpError(status: number, message: string, code?: string): never {
  throw new HttpError(status, message, code);
}

/** Throws a 404 error if there is no value. */
export function requireFound<T>(value: T | null | undefined, name: string): T {
  return value ?? throwHttpError(404, `${name} could not be found.`);
}
