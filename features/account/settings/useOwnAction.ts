import { useState } from 'react';
import { useAuthStore } from '@/core/authStore';
import { useAction } from '@/core/useAction';
import { isSignedInAs } from '@/features/account/form/saveDetails';

/**
 * An action of the signed-in user. Its outcome is nobody else's business, should another person have signed in before
 * it comes: `run` then gives false, and no failure is told.
 */
export function useOwnAction({ title = 'Error', failure }: { title?: string; failure: string }) {
  const [userId] = useState(() => useAuthStore.getState().user?.id);
  const { busy, run } = useAction({ title, failure });

  async function runForUser(action: () => Promise<unknown>): Promise<boolean> {
    const hasSucceeded = await run(() =>
      action().catch((error) => {
        if (isSignedInAs(userId)) throw error;
      }),
    );
    return hasSucceeded && isSignedInAs(userId);
  }

  return { busy, run: runForUser };
}
