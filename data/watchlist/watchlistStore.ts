import { create } from 'zustand';
import { getCurrentTarget, navigationRef } from '@/core/navigationRef';
import { selectCurrentUserId } from '@/core/session/authState';
import { getCurrentUserId, useAuthStore } from '@/core/session/authStore';
import type { ListingParam } from '@/data/auctions/auctionsApi';
import { fetchAllPages } from '@/data/fetchAllPages';
import type { CarListing } from '@/data/listings/carListing';
import { addToWatchlist, getWatchlist, removeFromWatchlist } from './watchlistApi';

/** A full `CarListing`, or at least the fields that it shares with `ListingParam`. */
export type SavedListing = Pick<CarListing, keyof CarListing & keyof ListingParam> & Partial<CarListing>;

interface WatchlistStore {
  savedIds: ReadonlySet<string>;
  savedListings: readonly SavedListing[];
  isLoading: boolean;
  loadError: string | null;
  /** Why a change was reverted. A new object each time, so that a repeated error shows another toast. */
  changeError: { message: string } | null;
  /** The user whose saved cars the store contains. `null` until the first load has succeeded or failed. */
  ownerId: string | null;
  /** Reloads the whole watchlist. The store also calls this itself when a user signs in. */
  hydrateFromApi(): Promise<void>;
  save(listing: SavedListing): Promise<void>;
  unsave(listingId: string): Promise<void>;
  /** Saves or removes a listing. Guests are taken to the sign-in screen. */
  toggle(listing: SavedListing): Promise<void>;
  isSaved(listingId: string): boolean;
}

const emptyState = {
  savedIds: new Set<string>(),
  savedListings: [],
  isLoading: false,
  loadError: null,
  changeError: null,
  ownerId: null,
};

const INCOMPLETE = 'Incomplete watchlist';

async function loadWatchlist(): Promise<CarListing[]> {
  const readPage = async (page: number) => {
    const { items, total } = await getWatchlist(page, 50);
    return { items, next: (itemCount: number) => (itemCount >= total ? null : page + 1) };
  };
  const rows = await fetchAllPages(1, readPage, 100, {
    invalid: INCOMPLETE,
    repeated: INCOMPLETE,
    incomplete: INCOMPLETE,
    tooLong: INCOMPLETE,
  });
  return rows.flatMap(({ mappedListing }) => mappedListing ?? []);
}

function openSignIn() {
  if (!navigationRef.isReady()) return;
  useAuthStore.getState().setPostLoginRedirect(getCurrentTarget());
  navigationRef.navigate('Auth', { screen: 'Login' });
}

/** Called again whenever the user changes. Requests that use the previous object then no longer affect the store. */
const createSyncState = () => ({
  loads: 0,
  requests: new Map<string, Promise<void>>(),
  /**
   * The ids of listings whose change was sent after the latest load began, or was still being sent at that time. The
   * loaded watchlist may not contain these changes.
   */
  changed: new Set<string>(),
});

export const useWatchlistStore = create<WatchlistStore>()((set, get) => {
  let syncState = createSyncState();

  const removeFromState = (id: string, refusal: WatchlistStore['changeError'] = null) =>
    set(({ savedIds, savedListings }) => ({
      changeError: refusal,
      savedIds: new Set([...savedIds].filter((saved) => saved !== id)),
      savedListings: savedListings.filter((saved) => saved.id !== id),
    }));

  const addToState = (listing: SavedListing, refusal: WatchlistStore['changeError'] = null) =>
    set(({ savedIds, savedListings }) => ({
      changeError: refusal,
      savedIds: new Set(savedIds).add(listing.id),
      savedListings: [listing, ...savedListings.filter(({ id }) => id !== listing.id)],
    }));

  /** Sends a listing's displayed state to the server, and reverts it if the request fails. */
  async function syncWithServer(id: string, listing?: SavedListing) {
    const ownSyncState = syncState;
    let isSavedOnServer = !get().isSaved(id);
    do {
      const shouldBeSaved = get().isSaved(id);
      try {
        await (shouldBeSaved ? addToWatchlist(id) : removeFromWatchlist(id));
        isSavedOnServer = shouldBeSaved;
      } catch {
        if (syncState !== ownSyncState) return;
        if (!isSavedOnServer)
          removeFromState(id, { message: 'Could not save this vehicle. Please try again.' });
        else if (listing)
          addToState(listing, { message: 'Could not remove this vehicle. Please try again.' });
        return;
      }
    } while (syncState === ownSyncState && get().isSaved(id) !== isSavedOnServer);
  }

  /** Sends one request at a time for each listing. The running `syncWithServer` also sends later changes. */
  function sendChange(id: string, listing?: SavedListing): Promise<void> {
    const { changed, requests } = syncState;
    changed.add(id);
    const request = requests.get(id) ?? syncWithServer(id, listing).finally(() => requests.delete(id));
    requests.set(id, request);
    return request;
  }

  useAuthStore.subscribe((now, before) => {
    if (selectCurrentUserId(now) === selectCurrentUserId(before)) return;
    syncState = createSyncState();
    set(emptyState);
    if (selectCurrentUserId(now)) void get().hydrateFromApi();
  });

  return {
    ...emptyState,

    async hydrateFromApi() {
      const ownSyncState = syncState;
      ownSyncState.loads += 1;
      ownSyncState.changed = new Set(ownSyncState.requests.keys());
      const { loads } = ownSyncState;
      set({ isLoading: true, loadError: null });
      const loadedListings = await loadWatchlist().catch(() => null);
      if (syncState !== ownSyncState || ownSyncState.loads !== loads) return;
      const endState = { isLoading: false, ownerId: getCurrentUserId() ?? null };
      if (!loadedListings) {
        set({ ...endState, loadError: 'Your saved cars could not be loaded. Please retry.' });
        return;
      }
      const savedListings = [
        ...get().savedListings.filter(({ id }) => ownSyncState.changed.has(id)),
        ...loadedListings.filter(({ id }) => !ownSyncState.changed.has(id)),
      ];
      set({ ...endState, savedListings, savedIds: new Set(savedListings.map(({ id }) => id)) });
    },

    async save(listing) {
      if (get().isSaved(listing.id)) return;
      addToState(listing);
      await sendChange(listing.id, listing);
    },

    async unsave(listingId) {
      const listing = get().savedListings.find(({ id }) => id === listingId);
      removeFromState(listingId);
      await sendChange(listingId, listing);
    },

    async toggle(listing) {
      if (!useAuthStore.getState().isAuthenticated) openSignIn();
      else if (get().isSaved(listing.id)) await get().unsave(listing.id);
      else await get().save(listing);
    },

    isSaved: (listingId) => get().savedIds.has(listingId),
  };
});

if (getCurrentUserId()) void useWatchlistStore.getState().hydrateFromApi();
