/*
 * Moves the seller between the wizard's steps and decides when a move is refused. Going forward
 * first checks for an open damage report, then validates the current step, and only then changes
 * `currentStep`. Going back skips validation but is still held up by an open report. Both
 * directions look up the neighbouring steps with the form's current `listingType`.
 */
import { alert } from '@/platform/dialog';
import { getFieldError } from './fieldErrors';
import { isFieldLocked } from './form/lockedFields';
import { getAdjacentSteps, type SellStepName } from './form/sellSteps';
import { fieldsOfStep, type SellWizard } from './sellWizard';

/**
 * True only for a classified listing in one of the two categories: `CAT_A` with `CLASSIFIED` needs
 * an auction, `CAT_N` with `CLASSIFIED` doesn't.
 */
function needsAuction(wizard: SellWizard): boolean {
  const { writeOffCat, listingType } = wizard.getForm();
  return listingType === 'CLASSIFIED' && (writeOffCat === 'CAT_A' || writeOffCat === 'CAT_B');
}

/** Returns whether a step is complete. If not, shows the seller what to correct. */
export function validateStep(wizard: SellWizard, step: SellStepName): boolean {
  const fields = fieldsOfStep(step);
  // Touches every field before the loop, because the loop stops at the first error and would leave
  // the later fields untouched.
  wizard.touch(...fields);
  for (const field of fields) {
    const message = getFieldError(wizard, field);
    if (message) {
      wizard.setState({ missingFieldNotice: { field, message } });
      return false;
    }
  }
  // Runs after the field checks, so the seller sees the auction rule only once all fields of the
  // step have passed.
  if (step !== 'DETAILS' || !needsAuction(wizard)) return true;
  // A seller who can't change the locked selling method is told to withdraw the listing instead.
  const instruction = isFieldLocked(wizard, 'listingType')
    ? 'Withdraw this listing, then list the vehicle for auction.'
    : 'Choose Auction at the top of Vehicle Details.';
  void alert({
    title: 'Auction Only',
    message: `Cat A and Cat B write-off vehicles can only be listed via auction. ${instruction}`,
  });
  return false;
}

export function goToStep(wizard: SellWizard, step: SellStepName): void {
  // While the listing is being published, the seller must not edit it.
  if (!wizard.getState().publishing) wizard.setState({ currentStep: step, missingFieldNotice: null });
}

/** Returns whether a damage report is still open. */
export function alertIfReportingDamage(wizard: SellWizard): boolean {
  const { damageReportOpen } = wizard.getState();
  if (damageReportOpen) {
    void alert({
      title: 'Finish damage report',
      message: 'Save or cancel the current report before leaving.',
    });
  }
  return damageReportOpen;
}

export function handleNext(wizard: SellWizard): void {
  const { currentStep, damageReportOpen } = wizard.getState();
  if (damageReportOpen) {
    void alert({ title: 'Review damage information', message: 'Save or cancel the damage report first.' });
    return;
  }
  // On the last step `next` is missing, so nothing is validated and nothing moves.
  const { next } = getAdjacentSteps(wizard.getForm().listingType, currentStep);
  if (next && validateStep(wizard, currentStep)) goToStep(wizard, next.name);
}

/** Returns `false` if there is no previous step, so that the caller leaves the wizard. */
export function goToPreviousStep(wizard: SellWizard): boolean {
  const { previous } = getAdjacentSteps(wizard.getForm().listingType, wizard.getState().currentStep);
  if (previous && !alertIfReportingDamage(wizard)) goToStep(wizard, previous.name);
  // Also true when an open damage report kept the seller on this step, so the caller doesn't leave
  // the wizard.
  return previous !== undefined;
}
