/*
 * Loads the inventory page by page and returns it only if it is complete. `fetchAllPages` drives
 * the loop, while the callback here fetches a page, checks its counts and names the next one. The
 * total is remembered between pages, so a change on the server during loading ends in an error
 * instead of a list with gaps.
 */
import { rethrowInvalidResponseAs } from '@/core/requests/errorMessages';
import { requestPage } from '@/core/requests/request';
import { fetchAllPages } from '@/data/fetchAllPages';
import type { ApiListing } from './apiListing';

const PAGE_SIZE = 50;
const MAX_PAGES = 40;
const CHANGED_MESSAGE = 'Your inventory changed while loading. Please refresh.';

/** Loads all listings of the user or their dealership, including sold ones. */
export function fetchAllMyListings(): Promise<ApiListing[]> {
  let expectedTotal: number | undefined;
  return fetchAllPages(
    1,
    async (page) => {
      const response = await requestPage<ApiListing>('/listings/my?includeSold=true', page, PAGE_SIZE).catch(
        rethrowInvalidResponseAs('Could not load your complete listings. Please retry.'),
      );
      // `null` becomes 0 and is accepted, whereas a missing count becomes `NaN` and is refused
      // below.
      const pages = Number(response.totalPages);
      if (!Number.isInteger(pages) || pages < 0 || pages > MAX_PAGES) {
        throw new Error('Your inventory exceeds the supported page range. Please use the website.');
      }
      const total = Number(response.total);
      // Pages are numbered by position, so a listing added or removed meanwhile shifts the others.
      // A total that goes from 4 to 3 stops the loading. A missing total becomes `NaN`, which
      // equals nothing, so it can't pass as complete.
      if (expectedTotal !== undefined && expectedTotal !== total) throw new Error(CHANGED_MESSAGE);
      expectedTotal = total;
      return {
        items: response.items,
        next(found) {
          if (page < pages) return page + 1;
          // The newest listings are on page 1, so one that was added during loading may be missing.
          if (found !== total) throw new Error(CHANGED_MESSAGE);
          return null;
        },
      };
    },
    MAX_PAGES,
    {
      invalid: 'Invalid listing received from server.',
      incomplete: CHANGED_MESSAGE,
      tooLong: 'Could not load the complete inventory. Please use the website.',
    },
  );
}
