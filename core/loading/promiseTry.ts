/** Like `Promise.try`: an exception thrown by `work` becomes a rejected promise. */
export const promiseTry = async <T>(work: () => T | Promise<T>): Promise<T> => work();
