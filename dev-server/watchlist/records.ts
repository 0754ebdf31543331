import { defineStore } from '../kit/serverState';

export type WatchlistItem = { id: string; userId: string; listingId: string; createdAt: string };

/** New items are added at the start. */
export const watchlistItemsIn = defineStore((): WatchlistItem[] => []);
