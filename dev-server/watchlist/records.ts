import { defineStore } from '../kit/serverState';

export type WatchlistItem = { id: string; userId: string; listingId: string; createdAt: string };

/** Latest first. */
export const watchlistItemsIn = defineStore((): WatchlistItem[] => []);
