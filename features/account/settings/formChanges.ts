import { changedFields } from '@/core/changedFields';
import type { AuthUser } from '@/core/session/accountMapping';
import type { AccountForm } from './accountForm';

/** How the form differs from the account as it was loaded. */
interface FormChanges {
  /** What has been saved since, on this page or elsewhere. */
  saved: Partial<AccountForm>;
  /** What the person has changed and not saved yet. */
  edits: Partial<AccountForm>;
}

export const unchanged: FormChanges = { saved: {}, edits: {} };

const omit = (fields: Partial<AccountForm>, isOld: (name: keyof AccountForm) => boolean) =>
  Object.fromEntries(Object.entries(fields).filter(([name]) => !isOld(name as keyof AccountForm)));

/**
 * Saves what differs from the record as this page knows it. The rest may have been changed elsewhere since. `unanswered`
 * holds what earlier saves have sent without hearing of it.
 */
export async function saveChanges<Fields extends object>(
  wanted: Fields,
  known: Fields,
  unanswered: Set<string>,
  save: (changed: NoInfer<Partial<Fields>>) => Promise<unknown>,
): Promise<void> {
  const changed = changedFields(wanted, known, unanswered);
  const names = Object.keys(changed);
  for (const name of names) unanswered.add(name);
  await save(changed);
  for (const name of names) unanswered.delete(name);
}

/** This page has saved `details`, made from the form as it was `sent`. What was typed meanwhile is still to be saved. */
export function settleSave(
  { saved, edits }: FormChanges,
  sent: AccountForm,
  details: Partial<AccountForm>,
): FormChanges {
  return {
    saved: { ...saved, ...details },
    edits: omit(edits, (name) => name in details && edits[name] === sent[name]),
  };
}

const SHARED = ['firstName', 'lastName', 'phone', 'postcode', 'location', 'profileImage'] as const;

/**
 * The app's record of the user has changed. What has been saved elsewhere, as in a sheet over this page, takes the
 * place of what stood in the form, which would undo it. `loaded` is the form as the account alone fills it.
 */
export function takeOver(
  { saved, edits }: FormChanges,
  loaded: AccountForm,
  before: AuthUser,
  now: AuthUser,
): FormChanges {
  const known = { ...loaded, ...saved };
  const news = SHARED.filter((name) => now[name] !== before[name] && (now[name] ?? '') !== known[name]);
  return {
    saved: { ...saved, ...Object.fromEntries(news.map((name) => [name, now[name] ?? ''])) },
    edits: omit(edits, (name) => (news as string[]).includes(name)),
  };
}
