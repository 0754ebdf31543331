import { vehicleName } from '@/data/listings/vehicleName';
import { loadSellWizardDraftForUser, useSellWizardStore } from '@/features/sell/shared/sellDraftStore';
import type { SellWizard, WizardState } from '@/features/sell/wizard/sellWizard';
import { showDialog } from '@/platform/showDialog';
import { autosaveDraft } from './autosaveDraft';
import { restoreDraft } from './draftForm';

interface OpenDraftOptions {
  userId: string;
  /** Whether the wizard is still open. */
  isOpen: () => boolean;
  /** Called when another form takes over the draft, or `clearListingDraft` clears it. */
  onTakenOver?: () => void;
  /** Whether to resume the draft without asking. */
  isResumed?: boolean;
}

function getStartFreshWarning({ form }: Partial<WizardState>): string {
  const name = vehicleName(form);
  return name
    ? `“Start fresh” clears what you’ve entered for the ${name}.`
    : '“Start fresh” clears what you’ve entered.';
}

/**
 * Loads the user's draft. Asks whether to resume it, unless `isResumed` is set or there is nothing to resume.
 * Returns a function that saves pending changes immediately, or `null` if the dialog was dismissed or the form
 * was closed.
 */
export async function openDraft(
  wizard: SellWizard,
  { userId, isOpen, onTakenOver, isResumed }: OpenDraftOptions,
) {
  if (!(await loadSellWizardDraftForUser(userId))) throw new Error('The user’s draft could not be opened.');
  if (!isOpen()) return null;
  const savedDraft = restoreDraft(useSellWizardStore.getState().draft);
  if (savedDraft) {
    const choice = isResumed
      ? 'resume'
      : await showDialog({
          title: 'Resume draft?',
          message: `You have an unsaved listing. Continue where you left off? ${getStartFreshWarning(savedDraft)}`,
          options: [
            { label: 'Start fresh', value: 'fresh' },
            { label: 'Resume', value: 'resume' },
          ],
        });
    if (!choice || !isOpen()) return null;
    if (choice === 'resume') wizard.setState(savedDraft);
    else useSellWizardStore.getState().clearDraft();
  }
  return autosaveDraft(wizard, onTakenOver);
}
