/** Runs tasks one after another. A failed task doesn't stop the next one. */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve();
  return {
    run<T>(work: () => Promise<T>): Promise<T> {
      const result = last.then(work);
      last = result.catch(() => {});
      return result;
    },
    /** Resolves when all tasks that are queued now have finished. */
    waitUntilIdle: (): Promise<unknown> => last,
  };
}
