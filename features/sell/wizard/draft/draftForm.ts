import type { SellWizardDraft } from '@/features/sell/shared/sellDraftStore';
import {
  EMPTY_SELL_FORM,
  fieldErrorRaw,
  formFromDraft,
  SELL_FIELD_ENTRIES,
} from '@/features/sell/wizard/form/formValues';
import type { SellFieldName, SellForm } from '@/features/sell/wizard/form/sellForm';
import { getAdjacentSteps, SELL_STEPS, type SellStepName } from '@/features/sell/wizard/form/sellSteps';
import { fieldsOfStep, type SavedListing, type WizardState } from '@/features/sell/wizard/sellWizard';

export const toDraft = ({ form, filledIn, currentStep, saved }: WizardState): SellWizardDraft => ({
  ...form,
  filledIn,
  lastStep: getAdjacentSteps(form.listingType, currentStep).index + 1,
  saved,
});

/** A draft that is still on the first step isn't worth resuming if only these fields are filled in. */
const IGNORED_FIELDS: readonly SellFieldName[] = ['vrm', 'vehicleType', 'listingType', 'badgeTier'];

const isEmpty = (form: SellForm) =>
  SELL_FIELD_ENTRIES.every(
    ([name]) =>
      IGNORED_FIELDS.includes(name) || JSON.stringify(form[name]) === JSON.stringify(EMPTY_SELL_FORM[name]),
  );

/**
 * Older app versions stored the listing's id without its registration, so it may belong to a previous vehicle.
 * Ignore the id: `updateSavedListing` then searches for a draft listing with the form's registration.
 */
function getSavedListing({ saved, savedListingId }: SellWizardDraft, { vrm }: SellForm): SavedListing | null {
  if (saved) return saved as SavedListing;
  return savedListingId && vrm ? { vrm, since: 0 } : null;
}

function getResumeStep(form: SellForm, lastStep: unknown): SellStepName {
  const steps = SELL_STEPS[form.listingType];
  const index = Math.min(Math.max(1, Number(lastStep) || 1), steps.length);
  // Missing photos don't lead back to the media step, as they can also be added later.
  const requiredSteps = steps.slice(0, index).filter(({ name }) => name !== 'MEDIA');
  // `formFromDraft` clears the declaration, so it doesn't count as missing here.
  const acknowledged = { ...form, declAcknowledged: true };
  const incompleteStep = requiredSteps.find(({ name }) =>
    fieldsOfStep(name).some((field) => fieldErrorRaw(acknowledged, field)),
  );
  return (incompleteStep ?? steps[index - 1])?.name ?? 'DETAILS';
}

/** Returns `null` if there is nothing worth resuming. */
export function restoreDraft(draft: SellWizardDraft): Partial<WizardState> | null {
  const form = formFromDraft(draft);
  if (isEmpty(form) && !(Number(draft.lastStep) > 1)) return null;
  const currentStep = getResumeStep(form, draft.lastStep);
  const isEarlierStep = getAdjacentSteps(form.listingType, currentStep).index + 1 < Number(draft.lastStep);
  return {
    form,
    filledIn: draft.filledIn ?? {},
    currentStep,
    saved: getSavedListing(draft, form),
    // Show the errors that led back to this step.
    touchedFields: new Set(isEarlierStep ? fieldsOfStep(currentStep) : []),
  };
}
