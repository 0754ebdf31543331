import type { Faults } from './faults';
import type { Outbox } from './outbox';

/** The data of one running dev server. Subjects add their records with `defineStore`. */
export type ServerState = {
  /**
   * Base URL of stored links and pictures. If the client has called another local origin, JSON and HTML responses
   * contain that one instead, so that phones can open the links.
   */
  origin: string;
  readonly outbox: Outbox;
  readonly sockets: SocketEvents;
  readonly faults: Faults;
  readonly stores: Map<unknown, unknown>;
  /** Restores the sample data, and clears sessions, emails and faults. */
  reset(): void;
};

export const socketNamespaces = ['/chat', '/notifications', '/auctions'] as const;
export type SocketNamespace = (typeof socketNamespaces)[number];

export type SocketEvents = {
  /** Sends an event to all sockets of these accounts, or to the sockets that have joined a room. */
  emit(namespace: SocketNamespace, to: string[] | { room: string }, event: string, payload: unknown): void;
  /** Closes the sockets of one session, or all sockets. */
  disconnect(sessionId?: string): void;
};

/**
 * Defines records of a subject. A reset clears them, and then adds the sample data again.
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
