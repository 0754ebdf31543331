/** What a table holds for a word from outside, if anything. */
export const getOwnValue = <Value>(
  table: Partial<Record<string, Value>>,
  key: string | null | undefined,
): Value | undefined => (key != null && Object.hasOwn(table, key) ? table[key] : undefined);
