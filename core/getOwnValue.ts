/** What a table holds for a word from outside, if anything. */
export const getOwnValue = <Value>(
  table: Partial<Record<string, Value>>,
  word: string | null | undefined,
): Value | undefined => (word != null && Object.hasOwn(table, word) ? table[word] : undefined);
