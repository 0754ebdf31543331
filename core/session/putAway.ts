/** `isLeaving`: the person has asked to be signed out. Else their session was over, and they may be back in a moment. */
type PutAway = (isLeaving: boolean) => Promise<unknown>;

const stores = new Set<PutAway>();

/**
 * For a store that holds what is one person's own: it's put away before anybody else can sign in. Gives what ends that.
 */
export function putAwayAtSignOut(putAway: PutAway): () => void {
  stores.add(putAway);
  return () => stores.delete(putAway);
}

let departures = 0;

/** Taken when somebody sets something off. The result tells whether nobody has left since. */
export function sameSession(): () => boolean {
  const before = departures;
  return () => before === departures;
}

export async function putAwayAll(isLeaving = true): Promise<void> {
  departures += 1;
  const outcomes = await Promise.allSettled([...stores].map((putAway) => putAway(isLeaving)));
  for (const outcome of outcomes) {
    if (outcome.status === 'rejected') console.warn('Something could not be put away:', outcome.reason);
  }
}

type Farewell = (session: { Authorization: string }) => Promise<unknown>;

const farewells: Farewell[] = [];

/**
 * For what the marketplace must hear of this device while the session still lives. That is no longer stored by then: its
 * headers speak for it.
 */
export function sayAtSignOut(farewell: Farewell): void {
  farewells.push(farewell);
}

export async function sayFarewells(session: { Authorization: string }): Promise<void> {
  await Promise.all(farewells.map((farewell) => farewell(session)));
}
