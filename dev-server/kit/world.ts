import type { Faults } from './faults';
import type { Outbox } from './outbox';

/** What one running marketplace knows. Areas hang their own records on it with `keeps`. */
export type World = {
  /** The address under which links and pictures are kept; replies name the address that the caller used. */
  origin: string;
  readonly confirmEmails: boolean;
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

const everyKind: ((world: World) => unknown)[] = [];

/**
 * Records of one kind: made at the start from those that they build on, and fresh after a reset.
 *
 *     export const reviewsIn = keeps((world) => sampleReviews(world));
 *     reviewsIn(world).push(review);
 */
export function keeps<T>(make: (world: World) => T): (world: World) => T {
  const recordsIn = (world: World): T => {
    if (!world.kept.has(recordsIn)) world.kept.set(recordsIn, make(world));
    return world.kept.get(recordsIn) as T;
  };
  everyKind.push(recordsIn);
  return recordsIn;
}

/** Makes all records anew, before anybody can change those on which others build. */
export function makeRecords(world: World): void {
  world.kept.clear();
  for (const recordsIn of everyKind) recordsIn(world);
}
