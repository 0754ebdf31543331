import type { Faults } from './faults';
import type { Outbox } from './outbox';

/** What one running marketplace knows. Subjects hang their own records on it with `keeps`. */
export type World = {
  /** The address under which links and pictures are kept; replies name the address that the caller used. */
  origin: string;
  readonly outbox: Outbox;
  readonly live: LiveEvents;
  readonly faults: Faults;
  readonly kept: Map<unknown, unknown>;
  /** Everything as at the start: sample data, no sessions, no e-mails, no faults. */
  reset(): void;
};

export const liveSpaces = ['/chat', '/notifications', '/auctions'] as const;
export type LiveSpace = (typeof liveSpaces)[number];

export type LiveEvents = {
  /** Sends an event to every open connection of these accounts, or to those that have joined a room. */
  tell(space: LiveSpace, to: string[] | { room: string }, event: string, payload: unknown): void;
  /** Closes the connections of a session that has ended, or all of them. */
  drop(sessionId?: string): void;
};

/**
 * Records of one kind. They start empty, and are empty again after a reset; samples are planted from outside.
 *
 *     export const reviewsIn = keeps((): Review[] => []);
 *     reviewsIn(world).push(review);
 */
export function keeps<T>(make: (world: World) => T): (world: World) => T {
  const recordsIn = (world: World): T => {
    if (!world.kept.has(recordsIn)) world.kept.set(recordsIn, make(world));
    return world.kept.get(recordsIn) as T;
  };
  return recordsIn;
}
