type Fields = Record<string, unknown>;

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' &&
  value !== null &&
  [Object.prototype, null].includes(Object.getPrototypeOf(value));

/** Returns a function that finds the previous version of a list entry by its id, or by its index if it has no id. */
function createPreviousFinder(list: readonly unknown[]) {
  const byId = new Map(list.map((entry, index) => [isRecord(entry) ? (entry.id ?? index) : index, entry]));
  return (entry: unknown, index: number) => byId.get(isRecord(entry) ? (entry.id ?? index) : index);
}

/**
 * Returns `next`, but reuses the parts of `previous` that are equal. After a reload, React can then skip list rows with
 * unchanged records.
 */
export function replaceEqualDeep<T>(previous: unknown, next: T): T {
  if (Array.isArray(previous) && Array.isArray(next)) {
    const findPrevious = createPreviousFinder(previous);
    const result = next.map((entry, index) => replaceEqualDeep(findPrevious(entry, index), entry));
    const isUnchanged =
      result.length === previous.length && result.every((entry, index) => Object.is(entry, previous[index]));
    return (isUnchanged ? previous : result) as T;
  }
  if (isRecord(previous) && isRecord(next)) {
    const result = Object.entries(next).map(
      ([name, value]) => [name, replaceEqualDeep(previous[name], value)] as const,
    );
    const isUnchanged =
      result.length === Object.keys(previous).length &&
      result.every(([name, value]) => Object.hasOwn(previous, name) && Object.is(value, previous[name]));
    return (isUnchanged ? previous : Object.fromEntries(result)) as T;
  }
  return next;
}
