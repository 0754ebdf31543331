/** Does one piece of work after another, in the order given. One that fails doesn't hold up the next. */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve();
  return {
    run<T>(work: () => Promise<T>): Promise<T> {
      const result = last.then(work);
      last = result.catch(() => {});
      return result;
    },
    /** Ends when the work that is under way or waiting has been done. */
    waitUntilIdle: (): Promise<unknown> => last,
  };
}
