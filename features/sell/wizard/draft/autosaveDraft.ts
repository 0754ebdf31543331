import { createUuid } from '@/core/uuid';
import { useSellWizardStore } from '@/data/sellDraftStore';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';
import { toDraft } from './draftForm';

/** So long after the last key press the draft is written. */
const AUTOSAVE_DELAY_MS = 500;

/**
 * Makes the person's draft this form's own, and keeps the form in it from now on, whichever way the seller leaves. What
 * comes in after that, such as a last photo, is kept too, unless another form or another person has taken the draft:
 * then it runs `onTakenOver`. Gives what writes the last changes at once.
 */
export function autosaveDraft(wizard: SellWizard, onTakenOver?: () => void): () => void {
  const owner = createUuid();
  const store = useSellWizardStore;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function save() {
    clearTimeout(timer);
    timer = undefined;
    const { draft, updateDraft, clearDraft } = store.getState();
    if (draft.owner !== owner) return;
    if (wizard.getState().isDone) clearDraft();
    else updateDraft(toDraft(wizard.getState()));
  }

  store.setState(({ draft }) => ({ draft: { ...draft, owner } }));
  const unsubscribe = store.subscribe(({ draft }) => {
    if (!draft.owner || draft.owner === owner) return;
    unsubscribe();
    onTakenOver?.();
  });
  wizard.subscribe((state, previous) => {
    clearTimeout(timer);
    const mustSaveNow =
      state.saved !== previous.saved ||
      state.isDone !== previous.isDone ||
      state.currentStep !== previous.currentStep ||
      // A removed photo may be gone from the storage in a moment.
      state.form.images !== previous.form.images;
    if (mustSaveNow) save();
    else timer = setTimeout(save, AUTOSAVE_DELAY_MS);
  });
  // What is written already may have been changed in another tab since.
  return () => {
    if (timer !== undefined) save();
  };
}
