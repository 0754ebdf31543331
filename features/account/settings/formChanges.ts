import type { AccountForm } from './accountForm';

/** The user's changes to the loaded form. */
interface FormChanges {
  /** Saved by this page. */
  saved: Partial<AccountForm>;
  /** Not saved yet. */
  edits: Partial<AccountForm>;
}

export const noChanges: FormChanges = { saved: {}, edits: {} };

const omit = (fields: Partial<AccountForm>, isOmitted: (name: keyof AccountForm) => boolean) =>
  Object.fromEntries(Object.entries(fields).filter(([name]) => !isOmitted(name as keyof AccountForm)));

/** Drops edits that equal the saved form. Those fields then show changes from other devices again. */
export const getUnsavedEdits = (edits: Partial<AccountForm>, savedForm: AccountForm): Partial<AccountForm> =>
  omit(edits, (name) => edits[name] === savedForm[name]);

/** Moves the saved `details` from `edits` to `saved`. Keeps edits made after the form was `sent`. */
export function markSaved(
  { saved, edits }: FormChanges,
  sent: AccountForm,
  details: Partial<AccountForm>,
): FormChanges {
  return {
    saved: { ...saved, ...details },
    edits: omit(edits, (name) => name in details && edits[name] === sent[name]),
  };
}
