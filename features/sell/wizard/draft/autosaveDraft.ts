import { createUuid } from '@/core/uuid';
import { useSellWizardStore } from '@/features/sell/shared/sellDraftStore';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';
import { toDraft } from './draftForm';

const AUTOSAVE_DELAY_MS = 500;

/**
 * Saves the form to the user's draft until another form takes over the draft, or the draft is cleared. Saving
 * continues after the screen has closed, as photos may still be uploading. Returns a function that saves
 * pending changes immediately.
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
      // The file of a removed photo may be deleted soon, so the draft must not contain it.
      state.form.images !== previous.form.images;
    if (mustSaveNow) save();
    else timer = setTimeout(save, AUTOSAVE_DELAY_MS);
  });
  // Without pending changes, don't save: another browser tab may have changed the stored draft.
  return () => {
    if (timer !== undefined) save();
  };
}
