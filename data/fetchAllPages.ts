/** What each fault of a load is told as. */
interface ErrorMessages {
  /** A record without an id. */
  invalid: string;
  /** A record that comes twice. Left out, the later copy takes the earlier one's place. */
  repeated?: string;
  /** The pages end, or begin again, before everything has come. */
  incomplete: string;
  /** More pages than the app reads. */
  tooLong: string;
}

interface Page<T, Cursor> {
  items: readonly T[];
  /** Where the next page begins, given how many records have come so far; null when these are all. */
  next: (itemCount: number) => Cursor | null;
}

/** Reads a collection page by page. It comes whole, in the server's order, or not at all. */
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
  /** No total, or one beyond what the app reads. */
  tooMany: string;
  /** A total that differs from the page before. */
  changed: string;
}

const PAGE_SIZE = 50;
const MAX_PAGES = 40;

/** The same for numbered pages that each tell how many records there are in all. */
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
