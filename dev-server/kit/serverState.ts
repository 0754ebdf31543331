import type { Faults } from './faults';
import type { Outbox } from './outbox';

/** What one running marketplace knows. Subjects hang their own records on it with `defineStore`. */
export type ServerState = {
  /** The address under which links and pictures are kept; replies name the address that the caller used. */
  origin: string;
  readonly outbox: Outbox;
  readonly sockets: SocketEvents;
  readonly faults: Faults;
  readonly stores: Map<unknown, unknown>;
  /** Everything as at the start: sample data, no sessions, no e-mails, no faults. */
  reset(): void;
};

export const socketNamespaces = ['/chat', '/notifications', '/auctions'] as const;
export type SocketNamespace = (typeof socketNamespaces)[number];

export type SocketEvents = {
  /** Sends an event to every open connection of these accounts, or to those that have joined a room. */
  emit(namespace: SocketNamespace, to: string[] | { room: string }, event: string, payload: unknown): void;
  /** Closes the connections of a session that has ended, or all of them. */
  disconnect(sessionId?: string): void;
};

/**
 * Records of one kind. They start empty, and are empty again after a reset; samples are planted from outside.
 *
 *     export const reviewsIn = defineStore((): Review[] => []);
 *     reviewsIn(state).push(review);
 */
export function defineStore<T>(make: (state: ServerState) => T): (state: ServerState) => T {
  const recordsIn = (state: ServerState): T => {
    if (!state.stores.has(recordsIn)) state.stores.set(recordsIn, make(state));
    return state.stores.get(recordsIn) as T;
  };
  return recordsIn;
}
