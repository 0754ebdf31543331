import type { SellWizardDraft } from '@/data/sellDraftStore';
import {
  EMPTY_SELL_FORM,
  fieldErrorRaw,
  formFromDraft,
  SELL_FIELD_ENTRIES,
} from '@/features/sell/wizard/form/formValues';
import type { SellFieldName, SellForm } from '@/features/sell/wizard/form/sellForm';
import { getAdjacentSteps, SELL_STEPS, type SellStepName } from '@/features/sell/wizard/form/sellSteps';
import { fieldsOfStep, type SavedListing, type WizardState } from '@/features/sell/wizard/sellWizard';

/** What a draft holds, besides its owner's mark. */
export const toDraft = ({ form, filledIn, currentStep, saved }: WizardState): SellWizardDraft => ({
  ...form,
  filledIn,
  lastStep: getAdjacentSteps(form.listingType, currentStep).index + 1,
  saved,
});

/** Says nothing of the vehicle, or is found again in a moment. */
const IGNORED_FIELDS: readonly SellFieldName[] = ['vrm', 'vehicleType', 'listingType', 'badgeTier'];

const isEmpty = (form: SellForm) =>
  SELL_FIELD_ENTRIES.every(
    ([name]) =>
      IGNORED_FIELDS.includes(name) || JSON.stringify(form[name]) === JSON.stringify(EMPTY_SELL_FORM[name]),
  );

/** Drafts once held the saved listing's id alone, which may belong to an earlier vehicle. */
function getSavedListing({ saved, savedListingId }: SellWizardDraft, { vrm }: SellForm): SavedListing | null {
  if (saved) return saved as SavedListing;
  return savedListingId && vrm ? { vrm, since: 0 } : null;
}

/** Where the seller goes on: at the first step that isn't complete any more, or at the one that they left. */
function getResumeStep(form: SellForm, lastStep: unknown): SellStepName {
  const steps = SELL_STEPS[form.listingType];
  const index = Math.min(Math.max(1, Number(lastStep) || 1), steps.length);
  // Photos can be added at any time; the others must be right before what follows makes sense.
  const requiredSteps = steps.slice(0, index).filter(({ name }) => name !== 'MEDIA');
  // The declaration is given afresh at the end, for what then stands in the form.
  const acknowledged = { ...form, declAcknowledged: true };
  const incompleteStep = requiredSteps.find(({ name }) =>
    fieldsOfStep(name).some((field) => fieldErrorRaw(acknowledged, field)),
  );
  return (incompleteStep ?? steps[index - 1])?.name ?? 'DETAILS';
}

/** The form as the seller left it; null where there is nothing worth going on with. */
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
    // Shows what led back here.
    touchedFields: new Set(isEarlierStep ? fieldsOfStep(currentStep) : []),
  };
}
