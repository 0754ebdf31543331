/** `isSigningOut` is false if the same user may return soon, for example after an expired session. */
type ClearStore = (isSigningOut: boolean) => Promise<unknown>;

const stores = new Set<ClearStore>();

/** Registers a function that clears a user's data, for example at sign-out. Returns a function that unregisters it. */
export function registerSessionStore(clearStore: ClearStore): () => void {
  stores.add(clearStore);
  return () => stores.delete(clearStore);
}

let sessionNumber = 0;

/** Returns a function that returns true until `clearSessionStores` is called, for example at sign-out. */
export function createSessionGuard(): () => boolean {
  const sessionAtStart = sessionNumber;
  return () => sessionAtStart === sessionNumber;
}

export async function clearSessionStores(isSigningOut = true): Promise<void> {
  sessionNumber += 1;
  const outcomes = await Promise.allSettled([...stores].map((clearStore) => clearStore(isSigningOut)));
  for (const outcome of outcomes) {
    if (outcome.status === 'rejected') console.warn('A session store could not be cleared:', outcome.reason);
  }
}

type SignOutRequest = (session: { Authorization: string }) => Promise<unknown>;

const signOutRequests: SignOutRequest[] = [];

/**
 * Registers a request that `logout` sends, for example to stop push notifications. The request must use its `session`
 * argument as headers, because the session is no longer stored by then.
 */
export function registerSignOutRequest(request: SignOutRequest): void {
  signOutRequests.push(request);
}

export async function sendSignOutRequests(session: { Authorization: string }): Promise<void> {
  await Promise.all(signOutRequests.map((request) => request(session)));
}
