type Fields = Record<string, unknown>;

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' &&
  value !== null &&
  [Object.prototype, null].includes(Object.getPrototypeOf(value));

/** What stood in a list for this entry: the record with its id, wherever that was, or else what was in its place. */
function earlierIn(list: readonly unknown[]) {
  const byId = new Map(list.map((entry, index) => [isRecord(entry) ? (entry.id ?? index) : index, entry]));
  return (entry: unknown, index: number) => byId.get(isRecord(entry) ? (entry.id ?? index) : index);
}

/**
 * The newer data, made of the older ones as far as they are equal. Components know an unchanged record by its identity:
 * of a list that is loaded again, only the rows that have changed are drawn again.
 */
export function replaceEqualDeep<T>(older: unknown, newer: T): T {
  if (Array.isArray(older) && Array.isArray(newer)) {
    const earlier = earlierIn(older);
    const kept = newer.map((entry, index) => replaceEqualDeep(earlier(entry, index), entry));
    const isSame =
      kept.length === older.length && kept.every((entry, index) => Object.is(entry, older[index]));
    return (isSame ? older : kept) as T;
  }
  if (isRecord(older) && isRecord(newer)) {
    const kept = Object.entries(newer).map(
      ([name, value]) => [name, replaceEqualDeep(older[name], value)] as const,
    );
    const isSame =
      kept.length === Object.keys(older).length &&
      kept.every(([name, value]) => Object.hasOwn(older, name) && Object.is(value, older[name]));
    return (isSame ? older : Object.fromEntries(kept)) as T;
  }
  return newer;
}
