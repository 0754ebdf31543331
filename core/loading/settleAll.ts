/**
 * Awaits named checks side by side and files each value under its check's name, so one failure
 * doesn't lose the rest.
 */
type Outcomes<T> = { [Name in keyof T]?: Awaited<T[Name]> };

/** Waits for all checks. `results` lacks those that have failed. */
export async function settleAll<T extends Record<string, unknown>>(
  checks: T,
): Promise<{ results: Outcomes<T>; failed: boolean }> {
  const results: Outcomes<T> = {};
  const outcomes = await Promise.allSettled(
    Object.entries(checks).map(async ([name, check]) => {
      // A rejected check throws here before the assignment.
      results[name as keyof T] = (await check) as Awaited<T[keyof T]>;
    }),
  );
  return { results, failed: outcomes.some(({ status }) => status === 'rejected') };
}
