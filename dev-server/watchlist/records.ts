import { defineStore } from '../kit/serverState';

export type WatchlistItem = { id: string; userId: string; listingId: string; createdAt: string };

/** What people have saved, the latest first. */
export const watchlistItemsIn = defineStore((): WatchlistItem[] => []);
