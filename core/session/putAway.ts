type PutAway = () => Promise<unknown>;

const stores: PutAway[] = [];

/** For a store that holds what one person has begun: it's put away before anybody else can sign in. */
export function putAwayAtSignOut(putAway: PutAway): void {
  stores.push(putAway);
}

export async function putAwayAll(): Promise<void> {
  const outcomes = await Promise.allSettled(stores.map((putAway) => putAway()));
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
