import { fieldErrorRaw } from './form/formValues';
import type { SellFieldName } from './form/sellForm';
import { isSettled } from './form/settled';
import { fieldsOfStep, type SellWizard } from './sellWizard';

/** Whether the listing has been without a right answer all along: an edit of something else doesn't ask for it. */
function isAsBefore({ edited, getForm }: SellWizard, name: SellFieldName): boolean {
  if (!edited || !fieldErrorRaw(edited.form, name)) return false;
  const form = getForm();
  if (name === 'images') return form.images.length >= edited.form.images.length;
  // The declaration is about all that stands above it.
  const concerned = name === 'declAcknowledged' ? fieldsOfStep('DETAILS') : [name];
  return concerned.every((field) => JSON.stringify(form[field]) === JSON.stringify(edited.form[field]));
}

/** What the seller has to put right in a field. */
export function faultOf(wizard: SellWizard, name: SellFieldName): string | null {
  const fault = isSettled(wizard, name) ? null : fieldErrorRaw(wizard.getForm(), name);
  return fault && !isAsBefore(wizard, name) ? fault : null;
}

/** The same once it may be shown. */
export const shownFaultOf = (wizard: SellWizard, name: SellFieldName): string | null =>
  wizard.getState().touchedFields.has(name) ? faultOf(wizard, name) : null;
