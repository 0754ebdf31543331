/** Does one piece of work after another, in the order given. One that fails doesn't hold up the next. */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve();
  return {
    run<T>(work: () => Promise<T>): Promise<T> {
      const turn = last.then(work);
      last = turn.catch(() => {});
      return turn;
    },
    /** Ends when the work that is under way or waiting has been done. */
    settled: (): Promise<unknown> => last,
  };
}
