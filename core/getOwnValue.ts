/** For keys from outside the app: `table[key]` would also return inherited values such as `constructor`. */
export const getOwnValue = <Value>(
  table: Partial<Record<string, Value>>,
  key: string | null | undefined,
): Value | undefined => (key != null && Object.hasOwn(table, key) ? table[key] : undefined);
