import { fieldErrorRaw } from './form/formValues';
import { isFieldLocked } from './form/lockedFields';
import type { SellFieldName } from './form/sellForm';
import { fieldsOfStep, type SellWizard } from './sellWizard';

/** Whether the listing has been without a right answer all along: an edit of something else doesn't ask for it. */
function isOriginalError({ edited, getForm }: SellWizard, name: SellFieldName): boolean {
  if (!edited || !fieldErrorRaw(edited.form, name)) return false;
  const form = getForm();
  if (name === 'images') return form.images.length >= edited.form.images.length;
  // The declaration is about all that stands above it.
  const relatedFields = name === 'declAcknowledged' ? fieldsOfStep('DETAILS') : [name];
  return relatedFields.every((field) => JSON.stringify(form[field]) === JSON.stringify(edited.form[field]));
}

/** What the seller has to put right in a field. */
export function getFieldError(wizard: SellWizard, name: SellFieldName): string | null {
  const error = isFieldLocked(wizard, name) ? null : fieldErrorRaw(wizard.getForm(), name);
  return error && !isOriginalError(wizard, name) ? error : null;
}

/** The same once it may be shown. */
export const getVisibleFieldError = (wizard: SellWizard, name: SellFieldName): string | null =>
  wizard.getState().touchedFields.has(name) ? getFieldError(wizard, name) : null;
