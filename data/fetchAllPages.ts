interface ErrorMessages {
  /** For a record without an id. */
  invalid: string;
  /** For a record that appears twice. If omitted, the later copy replaces the earlier one. */
  repeated?: string;
  /** For an empty page or a repeated cursor before all records have arrived. */
  incomplete: string;
  /** For more pages than `maxPages`. */
  tooLong: string;
}

interface Page<T, Cursor> {
  items: readonly T[];
  /** Returns the next page's cursor, or `null` after the last page. `itemCount` is the number of records so far. */
  next: (itemCount: number) => Cursor | null;
}

/** Loads all pages of a collection. Throws instead of returning an incomplete list. */
export async function fetchAllPages<T extends { id: string }, Cursor>(
  firstCursor: Cursor,
  readPage: (cursor: Cursor) => Promise<Page<T, Cursor>>,
  maxPages: number,
  messages: ErrorMessages,
): Promise<T[]> {
  const itemsById = new Map<string, T>();
  const seenCursors = new Set([firstCursor]);
  let cursor = firstCursor;
  while (seenCursors.size <= maxPages) {
    const { items, next } = await readPage(cursor);
    for (const item of items) {
      if (!item?.id) throw new Error(messages.invalid);
      if (messages.repeated && itemsById.has(item.id)) throw new Error(messages.repeated);
      itemsById.set(item.id, item);
    }
    const nextCursor = next(itemsById.size);
    if (nextCursor === null) return [...itemsById.values()];
    if (items.length === 0 || seenCursors.has(nextCursor)) throw new Error(messages.incomplete);
    seenCursors.add(nextCursor);
    cursor = nextCursor;
  }
  throw new Error(messages.tooLong);
}

interface NumberedErrorMessages extends ErrorMessages {
  /** For a total that is missing, invalid or above `PAGE_SIZE * MAX_PAGES`. */
  tooMany: string;
  /** For a total that differs from the previous page's. */
  changed: string;
}

const PAGE_SIZE = 50;
const MAX_PAGES = 40;

/** Like `fetchAllPages`, for endpoints with page numbers and a total in each response. */
export function fetchAllNumberedPages<T extends { id: string }>(
  readPage: (page: number, limit: number) => Promise<{ data: readonly T[]; total: number }>,
  messages: NumberedErrorMessages,
): Promise<T[]> {
  let expected: number | undefined;
  return fetchAllPages(
    1,
    async (page) => {
      const { data, total: sent } = await readPage(page, PAGE_SIZE);
      const total = Number(sent ?? Number.NaN);
      if (!Number.isInteger(total) || total < 0 || total > PAGE_SIZE * MAX_PAGES)
        throw new Error(messages.tooMany);
      if (expected !== undefined && expected !== total) throw new Error(messages.changed);
      expected = total;
      return { items: data, next: (itemCount) => (itemCount === total ? null : page + 1) };
    },
    MAX_PAGES,
    messages,
  );
}
