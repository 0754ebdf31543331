import { useState } from 'react';
import { useAuthStore } from '@/core/authStore';
import { useAction } from '@/core/useAction';
import { isSignedInAs } from '@/features/account/form/saveDetails';

/**
 * A request about the signed-in user: one at a time, its failure told in a dialog. Its outcome is nobody else's
 * business, should another person have signed in before it comes.
 */
export function useOwnAction(failure: string, title = 'Error') {
  const [userId] = useState(() => useAuthStore.getState().user?.id);
  const { isBusy, run } = useAction({ title, failure });

  /** Gives whether the request has succeeded and its user is still there. */
  async function send(request: () => Promise<unknown>): Promise<boolean> {
    let hasSucceeded = false;
    await run(async () => {
      try {
        await request();
        hasSucceeded = isSignedInAs(userId);
      } catch (error) {
        if (isSignedInAs(userId)) throw error;
      }
    });
    return hasSucceeded;
  }

  return { busy: isBusy(), send };
}
