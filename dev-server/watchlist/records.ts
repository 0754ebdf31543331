import { keeps } from '../kit/world';

export type SavedCar = { id: string; userId: string; listingId: string; createdAt: string };

/** What people have saved, the latest first. */
export const savedCarsIn = keeps((): SavedCar[] => []);
