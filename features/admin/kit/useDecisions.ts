import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import type { UseLoadResult } from '@/core/loading/useLoad';
import { rethrowAsPlainError } from '@/core/requests/errorMessages';
import { isRefusal } from '@/core/requests/retry';
import { alert, confirm } from '@/platform/dialog';

interface Source<T> {
  load: () => Promise<T[]>;
  list: UseLoadResult<T[]>;
  /** What somebody must have seen who decides about it. */
  seenOf: (item: T) => unknown;
}

interface Verdict {
  /** What a failure is told under, and its words when it brings none. */
  title: string;
  failure: string;
}

interface Step {
  question: Parameters<typeof confirm>[0];
  send: () => Promise<unknown>;
  done?: Parameters<typeof alert>[0];
}

/** Decides about what waits in a list, one decision at a time for each record, and never about what nobody has seen. */
export function useDecision<T extends { id: string }>({
  load,
  list,
  seenOf,
  ...verdict
}: Source<T> & Verdict) {
  const { run, isBusy } = useAction({ ...verdict, reload: list.refresh });
  const find = async ({ id }: T) => (await load()).find((one) => one.id === id);

  async function decide(item: T, { question, send, done }: Step): Promise<boolean> {
    if (!(await confirm(question))) return false;
    let outcome = done;
    const isDone = await run(async () => {
      const now = await find(item);
      if (!now) throw new Error('Somebody else has decided this already.');
      if (JSON.stringify(seenOf(now)) !== JSON.stringify(seenOf(item))) {
        throw new Error('This has changed since you opened it. Look at it again before you decide.');
      }
      await send().catch(async (error) => {
        if (isRefusal(error)) throw error;
        // Where only the answer got lost, the record has left the list.
        const isWaiting = await find(item).then(Boolean, () => Promise.reject(error));
        if (isWaiting) return rethrowAsPlainError(error);
        outcome = { title: 'This has been decided.' };
      });
      // It leaves at once: until the list has come again, a second press would decide it twice.
      void list.change((items) => items.filter(({ id }) => id !== item.id));
    }, item.id);
    if (isDone && outcome) void alert(outcome);
    return isDone;
  }

  return { isBusy, decide };
}

export type UseDecisionActionsResult = ReturnType<typeof useDecisionActions>;

/** Approving and refusing. A reason that is being written stays with its record until it has been sent. */
export function useDecisionActions<T extends { id: string }>({
  approval,
  refusal,
  ...source
}: Source<T> & { approval: Verdict; refusal: Verdict }) {
  const approving = useDecision({ ...source, ...approval });
  const refusing = useDecision({ ...source, ...refusal });
  const [openBox, setOpenBox] = useState<string>();
  const [drafts, setDrafts] = useState<Record<string, string>>({});
  const setDraft = (id: string, text: string) => setDrafts((all) => ({ ...all, [id]: text }));

  return {
    isApproving: approving.isBusy,
    isRefusing: refusing.isBusy,
    openBox,
    setOpenBox,
    draftOf: (id: string) => drafts[id] ?? '',
    setDraft,
    approve: approving.decide,
    async refuse(item: T, step: Step) {
      if (!(await refusing.decide(item, step))) return;
      setDraft(item.id, '');
      setOpenBox((open) => (open === item.id ? undefined : open));
    },
  };
}
