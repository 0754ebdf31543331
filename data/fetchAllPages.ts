/** What each fault of a load is told as. */
interface Words {
  /** A record without an id. */
  invalid: string;
  /** A record that comes twice. Left out, the later copy takes the earlier one's place. */
  repeated?: string;
  /** The pages end, or begin again, before everything has come. */
  incomplete: string;
  /** More pages than the app reads. */
  tooLong: string;
}

interface Page<T, Place> {
  items: readonly T[];
  /** Where the next page begins, given how many records have come so far; null when these are all. */
  next: (found: number) => Place | null;
}

/** Reads a collection page by page. It comes whole, in the server's order, or not at all. */
export async function fetchAllPages<T extends { id: string }, Place>(
  first: Place,
  readPage: (place: Place) => Promise<Page<T, Place>>,
  maxPages: number,
  words: Words,
): Promise<T[]> {
  const found = new Map<string, T>();
  const places = new Set([first]);
  let place = first;
  while (places.size <= maxPages) {
    const { items, next } = await readPage(place);
    for (const item of items) {
      if (!item?.id) throw new Error(words.invalid);
      if (words.repeated && found.has(item.id)) throw new Error(words.repeated);
      found.set(item.id, item);
    }
    const following = next(found.size);
    if (following === null) return [...found.values()];
    if (items.length === 0 || places.has(following)) throw new Error(words.incomplete);
    places.add(following);
    place = following;
  }
  throw new Error(words.tooLong);
}

interface TotalWords extends Words {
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
  words: TotalWords,
): Promise<T[]> {
  let expected: number | undefined;
  return fetchAllPages(
    1,
    async (page) => {
      const { data, total: sent } = await readPage(page, PAGE_SIZE);
      const total = Number(sent ?? Number.NaN);
      if (!Number.isInteger(total) || total < 0 || total > PAGE_SIZE * MAX_PAGES)
        throw new Error(words.tooMany);
      if (expected !== undefined && expected !== total) throw new Error(words.changed);
      expected = total;
      return { items: data, next: (found) => (found === total ? null : page + 1) };
    },
    MAX_PAGES,
    words,
  );
}
