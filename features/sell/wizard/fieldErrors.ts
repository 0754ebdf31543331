import { fieldErrorRaw } from './form/formValues';
import { isFieldLocked } from './form/lockedFields';
import type { SellFieldName } from './form/sellForm';
import { fieldsOfStep, type SellWizard } from './sellWizard';

/**
 * Whether the listing already had an error in this field, and the seller hasn't made a relevant change since.
 * Such errors don't prevent saving other fields.
 */
function isOriginalError({ edited, getForm }: SellWizard, name: SellFieldName): boolean {
  if (!edited || !fieldErrorRaw(edited.form, name)) return false;
  const form = getForm();
  // Too few photos are only a new error if there are now even fewer.
  if (name === 'images') return form.images.length >= edited.form.images.length;
  // The declaration covers all fields of the details step.
  const relatedFields = name === 'declAcknowledged' ? fieldsOfStep('DETAILS') : [name];
  return relatedFields.every((field) => JSON.stringify(form[field]) === JSON.stringify(edited.form[field]));
}

export function getFieldError(wizard: SellWizard, name: SellFieldName): string | null {
  const error = isFieldLocked(wizard, name) ? null : fieldErrorRaw(wizard.getForm(), name);
  return error && !isOriginalError(wizard, name) ? error : null;
}

export const getVisibleFieldError = (wizard: SellWizard, name: SellFieldName): string | null =>
  wizard.getState().touchedFields.has(name) ? getFieldError(wizard, name) : null;
