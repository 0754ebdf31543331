/**
 * Sets time limits for asynchronous work. `withAbortTimeout` only aborts the signal and keeps
 * waiting, so `work` must heed the signal to end early. `withTimeout` stops waiting and rejects
 * with `REQUEST_TIMEOUT`. Both clear their timer afterwards.
 */
export async function withAbortTimeout<T>(
  milliseconds: number,
  work: (signal: AbortSignal) => Promise<T>,
): Promise<T> {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), milliseconds);
  return work(controller.signal).finally(() => clearTimeout(timer));
}

/** Rejects if `promise` takes longer than `milliseconds`. The work behind `promise` continues. */
export async function withTimeout<T>(milliseconds: number, promise: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('REQUEST_TIMEOUT')), milliseconds);
  });
  try {
    return await Promise.race([promise, timeout]);
  } finally {
    clearTimeout(timer);
  }
}
