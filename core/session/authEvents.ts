import type { AuthChangeEvent, Session } from '@supabase/auth-js';
import { supabase } from './authClient';

export type AuthEventHandler = (event: AuthChangeEvent, session: Session | null) => unknown;

/**
 * Listens to the sign-in service's session events. The client waits for its listeners before it goes on, and a
 * handler that calls it would wait for itself: so handlers run on a later turn. Returns how to stop.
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
