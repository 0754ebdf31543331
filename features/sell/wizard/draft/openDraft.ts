import { vehicleName } from '@/data/listings/vehicleName';
import { loadSellWizardDraftForUser, useSellWizardStore } from '@/data/sellDraftStore';
import type { SellWizard, WizardState } from '@/features/sell/wizard/sellWizard';
import { showDialog } from '@/platform/showDialog';
import { autosaveDraft } from './autosaveDraft';
import { restoreDraft } from './draftForm';

interface Opening {
  userId: string;
  /** Whether the seller still has the wizard open. */
  isOpen: () => boolean;
  /** Another form goes on with the draft. */
  onTaken?: () => void;
  /** The seller has been asked already, and goes on. */
  isResumed?: boolean;
}

function whatIsLost({ form }: Partial<WizardState>): string {
  const name = vehicleName(form);
  return name ? `It’s the ${name}, and “Start fresh” clears it.` : '“Start fresh” clears it.';
}

/**
 * Opens the seller's draft for a new listing. One that is unfinished is only written over once they have said so. Gives
 * what writes the last changes at once, or null when the seller has left instead of answering.
 */
export async function openDraft(wizard: SellWizard, { userId, isOpen, onTaken, isResumed }: Opening) {
  if (!(await loadSellWizardDraftForUser(userId))) throw new Error('This account can keep no draft.');
  if (!isOpen()) return null;
  const unfinished = restoreDraft(useSellWizardStore.getState().draft);
  if (unfinished) {
    const answer = isResumed
      ? 'resume'
      : await showDialog({
          title: 'Resume draft?',
          message: `You have an unsaved listing. Continue where you left off? ${whatIsLost(unfinished)}`,
          options: [
            { label: 'Start fresh', value: 'fresh' },
            { label: 'Resume', value: 'resume' },
          ],
        });
    if (!answer || !isOpen()) return null;
    if (answer === 'resume') wizard.setState(unfinished);
    else useSellWizardStore.getState().clearDraft();
  }
  return autosaveDraft(wizard, onTaken);
}
