import { keeps } from '../kit/world';
import { sampleSavedCars } from './sample';

export type SavedCar = { id: string; userId: string; listingId: string; createdAt: string };

/** What people have saved, the latest first. */
export const savedCarsIn = keeps((world): SavedCar[] => sampleSavedCars(world));
