import { create } from 'zustand';
import { getCurrentTarget, navigationRef } from '@/core/navigationRef';
import { selectCurrentUserId } from '@/core/session/authState';
import { getCurrentUserId, useAuthStore } from '@/core/session/authStore';
import type { ListingParam } from '@/data/auctions/auctionsApi';
import { fetchAllPages } from '@/data/fetchAllPages';
import type { CarListing } from '@/data/listings/carListing';
import { addToWatchlist, getWatchlist, removeFromWatchlist } from './watchlistApi';

/** A listing, or an auction in its shape. */
export type SavedListing = Pick<CarListing, keyof CarListing & keyof ListingParam> & Partial<CarListing>;

interface WatchlistStore {
  savedIds: ReadonlySet<string>;
  savedListings: readonly SavedListing[];
  isLoading: boolean;
  loadError: string | null;
  /** Why the last change was taken back. A new record each time. */
  refusal: { message: string } | null;
  /** Whose saved cars these are; null until the first load of the signed-in user has ended. */
  ownerId: string | null;
  /** Loads the whole list again. A change of user does so by itself. */
  hydrateFromApi(): Promise<void>;
  save(listing: SavedListing): Promise<void>;
  unsave(listingId: string): Promise<void>;
  /** What a heart does. Takes a guest to the sign-in screen. */
  toggle(listing: SavedListing): Promise<void>;
  isSaved(listingId: string): boolean;
}

const nothing = {
  savedIds: new Set<string>(),
  savedListings: [],
  isLoading: false,
  loadError: null,
  refusal: null,
  ownerId: null,
};

const INCOMPLETE = 'Incomplete watchlist';

async function readWatchlist(): Promise<CarListing[]> {
  const readPage = async (page: number) => {
    const { items, total } = await getWatchlist(page, 50);
    return { items, next: (found: number) => (found >= total ? null : page + 1) };
  };
  const rows = await fetchAllPages(1, readPage, 100, {
    invalid: INCOMPLETE,
    repeated: INCOMPLETE,
    incomplete: INCOMPLETE,
    tooLong: INCOMPLETE,
  });
  return rows.flatMap(({ mappedListing }) => mappedListing ?? []);
}

function takeToSignIn() {
  if (!navigationRef.isReady()) return;
  useAuthStore.getState().setPostLoginRedirect(getCurrentTarget());
  navigationRef.navigate('Auth', { screen: 'Login' });
}

/** One user's time with the store. What is still running when it ends changes nothing any more. */
const newVisit = () => ({
  loads: 0,
  requests: new Map<string, Promise<void>>(),
  /** Listings saved or removed since the newest load began: it may have read them as they were before. */
  changed: new Set<string>(),
});

export const useWatchlistStore = create<WatchlistStore>()((set, get) => {
  let visit = newVisit();

  const take = (id: string, refusal: WatchlistStore['refusal'] = null) =>
    set(({ savedIds, savedListings }) => ({
      refusal,
      savedIds: new Set([...savedIds].filter((saved) => saved !== id)),
      savedListings: savedListings.filter((saved) => saved.id !== id),
    }));

  const put = (listing: SavedListing, refusal: WatchlistStore['refusal'] = null) =>
    set(({ savedIds, savedListings }) => ({
      refusal,
      savedIds: new Set(savedIds).add(listing.id),
      savedListings: [listing, ...savedListings.filter(({ id }) => id !== listing.id)],
    }));

  /** Tells the server what is shown for a listing, and takes back what it refuses. */
  async function tellServer(id: string, listing?: SavedListing) {
    const mine = visit;
    let isSavedThere = !get().isSaved(id);
    do {
      const wanted = get().isSaved(id);
      try {
        await (wanted ? addToWatchlist(id) : removeFromWatchlist(id));
        isSavedThere = wanted;
      } catch {
        if (visit !== mine) return;
        if (!isSavedThere) take(id, { message: 'Could not save this vehicle. Please try again.' });
        else if (listing) put(listing, { message: 'Could not remove this vehicle. Please try again.' });
        return;
      }
    } while (visit === mine && get().isSaved(id) !== isSavedThere);
  }

  /** One request at a time for each listing: the running one sees to what has been pressed since. */
  function confirmChange(id: string, listing?: SavedListing): Promise<void> {
    const { changed, requests } = visit;
    changed.add(id);
    const request = requests.get(id) ?? tellServer(id, listing).finally(() => requests.delete(id));
    requests.set(id, request);
    return request;
  }

  useAuthStore.subscribe((now, before) => {
    if (selectCurrentUserId(now) === selectCurrentUserId(before)) return;
    visit = newVisit();
    set(nothing);
    if (selectCurrentUserId(now)) void get().hydrateFromApi();
  });

  return {
    ...nothing,

    async hydrateFromApi() {
      const mine = visit;
      mine.loads += 1;
      mine.changed = new Set(mine.requests.keys());
      const { loads } = mine;
      set({ isLoading: true, loadError: null });
      const read = await readWatchlist().catch(() => null);
      if (visit !== mine || mine.loads !== loads) return;
      const ended = { isLoading: false, ownerId: getCurrentUserId() ?? null };
      if (!read) {
        set({ ...ended, loadError: 'Your saved cars could not be loaded. Please retry.' });
        return;
      }
      const savedListings = [
        ...get().savedListings.filter(({ id }) => mine.changed.has(id)),
        ...read.filter(({ id }) => !mine.changed.has(id)),
      ];
      set({ ...ended, savedListings, savedIds: new Set(savedListings.map(({ id }) => id)) });
    },

    async save(listing) {
      if (get().isSaved(listing.id)) return;
      put(listing);
      await confirmChange(listing.id, listing);
    },

    async unsave(listingId) {
      const listing = get().savedListings.find(({ id }) => id === listingId);
      take(listingId);
      await confirmChange(listingId, listing);
    },

    async toggle(listing) {
      if (!useAuthStore.getState().isAuthenticated) takeToSignIn();
      else if (get().isSaved(listing.id)) await get().unsave(listing.id);
      else await get().save(listing);
    },

    isSaved: (listingId) => get().savedIds.has(listingId),
  };
});

if (getCurrentUserId()) void useWatchlistStore.getState().hydrateFromApi();
