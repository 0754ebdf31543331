import { useEffect, useState } from 'react';
import { useLoad } from '@/core/loading/useLoad';
import { useAuthStore } from '@/core/session/authStore';
import { type AccountForm, type TextFieldName, toAccountForm } from './accountForm';
import { getUnsavedEdits, markSaved, noChanges } from './formChanges';
import { loadSettingsAccount } from './settingsApi';

export type SettingsAccountState = ReturnType<typeof useSettingsAccount>;

/** Each load counts as news, also one that gives the same again: only then is it known what became of a save. */
const loadAccount = async () => ({ account: await loadSettingsAccount(), loadedAt: Date.now() });

/** The signed-in user's account with the form that changes it. What the person has typed outlasts every load. */
export function useSettingsAccount() {
  const [user] = useState(() => useAuthStore.getState().user);
  const { data, error, loading, reload, refresh } = useLoad(loadAccount);
  const account = data?.account;
  const [changes, setChanges] = useState(noChanges);
  const [syncedData, setSyncedData] = useState(data);
  const loadedForm = toAccountForm(user, account);
  if (syncedData !== data) {
    setSyncedData(data);
    setChanges(({ edits }) => ({ saved: {}, edits: getUnsavedEdits(edits, loadedForm) }));
  }
  const savedForm: AccountForm = { ...loadedForm, ...changes.saved };
  const form: AccountForm = { ...savedForm, ...changes.edits };

  // A sheet over this page may have saved something.
  useEffect(
    () => useAuthStore.subscribe((now, before) => void (now.user && now.user !== before.user && reload())),
    [reload],
  );

  const edit = (fields: Partial<AccountForm>) =>
    setChanges(({ saved, edits }) => ({ saved, edits: getUnsavedEdits({ ...edits, ...fields }, savedForm) }));

  /** To be told what has been saved of the form as it is now. */
  function markFieldsSaved(details: Partial<AccountForm>) {
    setChanges((current) => markSaved(current, form, details));
    void reload();
  }

  /** Raises where what is to be replaced by `newValues` is no longer what this page shows: another device has saved it. */
  async function assertUnchanged(newValues: Partial<AccountForm>) {
    // Until something has loaded, there is only what the person has typed.
    if (!account) return;
    const stored = toAccountForm(user, await loadSettingsAccount());
    const names = Object.keys(newValues) as (keyof AccountForm)[];
    if (names.every((name) => [savedForm[name], newValues[name]].includes(stored[name]))) return;
    await refresh();
    throw new Error('This has changed since you opened it. Check it again before you save.');
  }

  return {
    userId: user?.id,
    email: user?.email,
    /** As it was loaded or last saved. */
    savedForm,
    form,
    edit,
    /** Ties a text input to its place in the form. */
    text: (name: TextFieldName) => ({
      value: form[name],
      onChangeText: (text: string) => edit({ [name]: text }),
    }),
    markFieldsSaved,
    assertUnchanged,
    dealerProfile: account?.dealerProfile,
    isLoading: loading,
    /** Only then may it be saved: an empty field would erase what the server holds. */
    isLoaded: account !== undefined && error === null,
    hasFailed: error !== null,
    retry: refresh,
    /** The privacy switches show what the server holds, or what the person has chosen since. */
    hasPreferences:
      typeof account?.notifyOnSale === 'boolean' && typeof account.showPublicProfile === 'boolean',
  };
}
