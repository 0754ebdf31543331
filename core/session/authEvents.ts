import type { AuthChangeEvent, Session } from '@supabase/auth-js';
import { supabase } from './authClient';

export type AuthEventHandler = (event: AuthChangeEvent, session: Session | null) => unknown;

/**
 * Calls `handler` for events of `auth-js`, but only after a `setTimeout`. `auth-js` waits for its listeners, so a
 * listener that waits for the session queue could cause a deadlock. Returns an unsubscribe function.
 */
export function subscribeDeferredAuthChanges(handler: AuthEventHandler): () => void {
  let isActive = true;
  const timers = new Set<ReturnType<typeof setTimeout>>();

  async function handleEvent(event: AuthChangeEvent, session: Session | null) {
    try {
      await handler(event, session);
    } catch (error) {
      console.warn('Auth event processing failed', error);
    }
  }

  const { data } = supabase.auth.onAuthStateChange((event, session) => {
    if (!isActive) return;
    const timer = setTimeout(() => {
      timers.delete(timer);
      void handleEvent(event, session);
    }, 0);
    timers.add(timer);
  });

  return () => {
    isActive = false;
    data.subscription.unsubscribe();
    for (const timer of timers) clearTimeout(timer);
    timers.clear();
  };
}
