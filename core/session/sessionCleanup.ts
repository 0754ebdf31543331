/** `isSigningOut`: the person has asked to be signed out. Else their session was over, and they may be back in a moment. */
type ClearStore = (isSigningOut: boolean) => Promise<unknown>;

const stores = new Set<ClearStore>();

/**
 * For a store that holds what is one person's own: it is cleared before anybody else can sign in. Gives what ends that.
 */
export function registerSessionStore(clearStore: ClearStore): () => void {
  stores.add(clearStore);
  return () => stores.delete(clearStore);
}

let sessionNumber = 0;

/** Taken when somebody sets something off. The result tells whether nobody has left since. */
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
 * For what the marketplace must hear of this device while the session still lives. That is no longer stored by then: its
 * headers speak for it.
 */
export function registerSignOutRequest(request: SignOutRequest): void {
  signOutRequests.push(request);
}

export async function sendSignOutRequests(session: { Authorization: string }): Promise<void> {
  await Promise.all(signOutRequests.map((request) => request(session)));
}
