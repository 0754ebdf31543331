import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import type { UseLoadResult } from '@/core/loading/useLoad';
import { rethrowAsPlainError } from '@/core/requests/errorMessages';
import { isRefusal } from '@/core/requests/retry';
import { alert, confirm } from '@/platform/dialog';

interface DecisionSource<T> {
  load: () => Promise<T[]>;
  list: UseLoadResult<T[]>;
  /** If the returned values have changed since the record was shown, the decision isn't sent. */
  getSeenValues: (item: T) => unknown;
}

interface ErrorTexts {
  title: string;
  fallbackMessage: string;
}

interface Decision {
  confirmation: Parameters<typeof confirm>[0];
  send: () => Promise<unknown>;
  successAlert?: Parameters<typeof alert>[0];
}

/**
 * Asks for confirmation and sends a decision on a record. Sends nothing if the record's `getSeenValues` have changed
 * since it was shown, or if it no longer needs a decision.
 */
export function useDecision<T extends { id: string }>({
  load,
  list,
  getSeenValues,
  ...errorTexts
}: DecisionSource<T> & ErrorTexts) {
  const { run, isBusy } = useAction({ ...errorTexts, reload: list.refresh });
  const findLatest = async ({ id }: T) => (await load()).find((one) => one.id === id);

  async function decide(item: T, { confirmation, send, successAlert }: Decision): Promise<boolean> {
    if (!(await confirm(confirmation))) return false;
    let outcome = successAlert;
    const isDone = await run(async () => {
      const latest = await findLatest(item);
      if (!latest) throw new Error('This no longer needs a decision.');
      if (JSON.stringify(getSeenValues(latest)) !== JSON.stringify(getSeenValues(item))) {
        throw new Error('This has changed since you opened it. Check it again before you decide.');
      }
      await send().catch(async (error) => {
        if (isRefusal(error)) throw error;
        // A request without a response may have succeeded. If so, the record is no longer in the list of pending ones.
        const isStillPending = await findLatest(item).then(Boolean, () => Promise.reject(error));
        if (isStillPending) return rethrowAsPlainError(error);
        outcome = { title: 'Decision recorded' };
      });
      // Remove the record now, so that it can't be decided again before the list has reloaded.
      void list.updateOptimistically((items) => items.filter(({ id }) => id !== item.id));
    }, item.id);
    if (isDone && outcome) void alert(outcome);
    return isDone;
  }

  return { isBusy, decide };
}

export type UseDecisionActionsResult = ReturnType<typeof useDecisionActions>;

/** Approves and rejects records. Keeps a typed reason for each record until the rejection has been sent. */
export function useDecisionActions<T extends { id: string }>({
  approval,
  rejection,
  ...source
}: DecisionSource<T> & { approval: ErrorTexts; rejection: ErrorTexts }) {
  const approving = useDecision({ ...source, ...approval });
  const rejecting = useDecision({ ...source, ...rejection });
  const [openReasonId, setOpenReasonId] = useState<string>();
  const [drafts, setDrafts] = useState<Record<string, string>>({});
  const setDraft = (id: string, text: string) => setDrafts((all) => ({ ...all, [id]: text }));

  return {
    isApproving: approving.isBusy,
    isRejecting: rejecting.isBusy,
    openReasonId,
    setOpenReasonId,
    getDraft: (id: string) => drafts[id] ?? '',
    setDraft,
    approve: approving.decide,
    async reject(item: T, decision: Decision) {
      if (!(await rejecting.decide(item, decision))) return;
      setDraft(item.id, '');
      setOpenReasonId((open) => (open === item.id ? undefined : open));
    },
  };
}
