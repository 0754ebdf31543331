import { useState } from 'react';
import { confirm } from '@/platform/dialog';
import type { Lead } from './leads';

interface Draft {
  leadId: string;
  text: string;
  /** The saved notes that the draft is based on. */
  originalText: string;
}

/** Keeps unsaved notes about the open customer during reloads and colleagues' changes. */
export function useNotesDraft(lead: Lead | undefined, save: (lead: Lead, notes: string) => Promise<boolean>) {
  const [latestDraft, setDraft] = useState<Draft | null>(null);
  const draft = latestDraft && latestDraft.leadId === lead?.id ? latestDraft : null;
  const saved = lead?.notes ?? '';
  const text = draft?.text ?? saved;
  const isUnsaved = text.trim() !== saved.trim();

  return {
    text,
    isUnsaved,
    /** Whether unsaved notes are based on an older version of the saved ones. */
    isOutdated: isUnsaved && draft?.originalText !== saved,
    setText(input: string) {
      if (lead) setDraft({ leadId: lead.id, text: input, originalText: draft?.originalText ?? saved });
    },
    async save() {
      const notes = text.trim();
      if (!lead || !(await save(lead, notes))) return;
      // If the user has typed more while saving, keep the draft.
      setDraft((current) => (current?.text === text ? null : current && { ...current, originalText: notes }));
    },
    /** Asks for confirmation if there are unsaved notes. Resolves to `false` if the user wants to keep them. */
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
