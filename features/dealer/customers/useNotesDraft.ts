import { useState } from 'react';
import { confirm } from '@/platform/dialog';
import type { Lead } from './leads';

interface Draft {
  leadId: string;
  text: string;
  /** The saved notes from which it started. */
  originalText: string;
}

/** What is being noted down about the open customer. Neither a reload nor a colleague's change takes it away. */
export function useNotesDraft(lead: Lead | undefined, save: (lead: Lead, notes: string) => Promise<boolean>) {
  const [latestDraft, setDraft] = useState<Draft | null>(null);
  const draft = latestDraft && latestDraft.leadId === lead?.id ? latestDraft : null;
  const saved = lead?.notes ?? '';
  const text = draft?.text ?? saved;
  const isUnsaved = text.trim() !== saved.trim();

  return {
    text,
    isUnsaved,
    /** Somebody else has changed the notes meanwhile. */
    isOutdated: isUnsaved && draft?.originalText !== saved,
    setText(input: string) {
      if (lead) setDraft({ leadId: lead.id, text: input, originalText: draft?.originalText ?? saved });
    },
    async save() {
      const notes = text.trim();
      if (!lead || !(await save(lead, notes))) return;
      // Whoever has typed on goes on from there.
      setDraft((current) => (current?.text === text ? null : current && { ...current, originalText: notes }));
    },
    /** Whether the customer may be closed: what isn't saved would be lost. */
    confirmDiscard: async () =>
      !isUnsaved ||
      confirm({
        title: 'Leave without saving?',
        message: 'Your notes have not been saved.',
        action: 'Leave',
        cancel: 'Stay',
        destructive: true,
      }),
    discard: () => setDraft(null),
  };
}
