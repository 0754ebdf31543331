import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import type { Loaded } from '@/core/loading/useLoad';
import { alert, confirm } from '@/platform/dialog';

interface Verdict {
  /** What a failure is told under, and its words when it brings none. */
  title: string;
  failure: string;
}

interface DecisionOptions<T> {
  load: () => Promise<T[]>;
  list: Loaded<T[]>;
  /** What somebody must have seen who decides about it. */
  seenOf: (item: T) => unknown;
  approval: Verdict;
  refusal: Verdict;
}

interface Step {
  question: Parameters<typeof confirm>[0];
  send: () => Promise<unknown>;
  done?: Parameters<typeof alert>[0];
}

export type Decisions = ReturnType<typeof useDecisions>;

/**
 * Approving and refusing what waits in a list, one decision at a time for each record. A reason that is being written
 * stays with its record until it has been sent.
 */
export function useDecisions<T extends { id: string }>(options: DecisionOptions<T>) {
  const { load, list, seenOf } = options;
  const approving = useAction({ ...options.approval, after: list.refresh });
  const refusing = useAction({ ...options.refusal, after: list.refresh });
  const [openBox, setOpenBox] = useState<string>();
  const [drafts, setDrafts] = useState<Record<string, string>>({});
  const setDraft = (id: string, text: string) => setDrafts((all) => ({ ...all, [id]: text }));

  async function needUnchanged(item: T) {
    const now = (await load()).find(({ id }) => id === item.id);
    if (!now) throw new Error('Somebody else has decided this already.');
    if (JSON.stringify(seenOf(now)) !== JSON.stringify(seenOf(item))) {
      throw new Error('This has changed since you opened it. Look at it again before you decide.');
    }
  }

  async function decide(item: T, { run }: typeof approving, { question, send, done }: Step) {
    if (!(await confirm(question))) return false;
    const isDone = await run(async () => {
      await needUnchanged(item);
      await send();
      // It leaves at once: until the list has come again, a second press would decide it twice.
      void list.change((items) => items.filter(({ id }) => id !== item.id));
    }, item.id);
    if (isDone && done) void alert(done);
    return isDone;
  }

  return {
    isApproving: approving.isBusy,
    isRefusing: refusing.isBusy,
    openBox,
    setOpenBox,
    draftOf: (id: string) => drafts[id] ?? '',
    setDraft,
    approve: (item: T, step: Step) => decide(item, approving, step),
    async refuse(item: T, step: Step) {
      if (!(await decide(item, refusing, step))) return;
      setDraft(item.id, '');
      setOpenBox((open) => (open === item.id ? undefined : open));
    },
  };
}
