import { createUuid } from '@/core/uuid';
import { useSellWizardStore } from '@/data/sellDraftStore';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';
import { draftOf } from './draftForm';

/** So long after the last key press the draft is written. */
const PAUSE_MS = 500;

/**
 * Makes the person's draft this form's own, and keeps the form in it from now on, whichever way the seller leaves. What
 * comes in after that, such as a last photo, is kept too, unless another form or another person has taken the draft:
 * then it runs `onTaken`. Gives what writes the last changes at once.
 */
export function autosaveDraft(wizard: SellWizard, onTaken?: () => void): () => void {
  const owner = createUuid();
  const store = useSellWizardStore;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function save() {
    clearTimeout(timer);
    timer = undefined;
    const { draft, updateDraft, clearDraft } = store.getState();
    if (draft.owner !== owner) return;
    if (wizard.getState().isDone) clearDraft();
    else updateDraft(draftOf(wizard.getState()));
  }

  store.setState(({ draft }) => ({ draft: { ...draft, owner } }));
  const stopWatching = store.subscribe(({ draft }) => {
    if (!draft.owner || draft.owner === owner) return;
    stopWatching();
    onTaken?.();
  });
  wizard.subscribe((now, before) => {
    clearTimeout(timer);
    const isProgress =
      now.saved !== before.saved ||
      now.isDone !== before.isDone ||
      now.currentStep !== before.currentStep ||
      // A removed photo may be gone from the storage in a moment.
      now.form.images !== before.form.images;
    if (isProgress) save();
    else timer = setTimeout(save, PAUSE_MS);
  });
  // What is written already may have been changed in another tab since.
  return () => {
    if (timer !== undefined) save();
  };
}
