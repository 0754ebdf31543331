import { vehicleName } from '@/data/listings/vehicleName';
import { loadSellWizardDraftForUser, useSellWizardStore } from '@/data/sellDraftStore';
import type { SellWizard, WizardState } from '@/features/sell/wizard/sellWizard';
import { showDialog } from '@/platform/showDialog';
import { autosaveDraft } from './autosaveDraft';
import { restoreDraft } from './draftForm';

interface OpenDraftOptions {
  userId: string;
  /** Whether the seller still has the wizard open. */
  isOpen: () => boolean;
  /** Another form goes on with the draft. */
  onTakenOver?: () => void;
  /** The seller has been asked already, and goes on. */
  isResumed?: boolean;
}

function getStartFreshWarning({ form }: Partial<WizardState>): string {
  const name = vehicleName(form);
  return name
    ? `“Start fresh” clears what you’ve entered for the ${name}.`
    : '“Start fresh” clears what you’ve entered.';
}

/**
 * Opens the seller's draft for a new listing. One that is unfinished is only written over once they have said so. Gives
 * what writes the last changes at once, or null when the seller has left instead of answering.
 */
export async function openDraft(
  wizard: SellWizard,
  { userId, isOpen, onTakenOver, isResumed }: OpenDraftOptions,
) {
  if (!(await loadSellWizardDraftForUser(userId))) throw new Error('This account can keep no draft.');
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
