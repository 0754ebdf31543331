import type { AccountForm } from './accountForm';

/** How the form differs from the account as it was loaded. */
interface FormChanges {
  /** What this page has saved since. */
  saved: Partial<AccountForm>;
  /** What the person has changed and not saved yet. */
  edits: Partial<AccountForm>;
}

export const noChanges: FormChanges = { saved: {}, edits: {} };

const omit = (fields: Partial<AccountForm>, isOmitted: (name: keyof AccountForm) => boolean) =>
  Object.fromEntries(Object.entries(fields).filter(([name]) => !isOmitted(name as keyof AccountForm)));

/** What still differs from the account. The rest follows it, also where another device changes it. */
export const getUnsavedEdits = (edits: Partial<AccountForm>, savedForm: AccountForm): Partial<AccountForm> =>
  omit(edits, (name) => edits[name] === savedForm[name]);

/** This page has saved `details`, made from the form as it was `sent`. What was typed meanwhile is still to be saved. */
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
