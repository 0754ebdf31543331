/** Runs work whose failure is always a rejected promise, even one that comes before there is a promise. */
export const promiseTry = async <T>(work: () => T | Promise<T>): Promise<T> => work();
