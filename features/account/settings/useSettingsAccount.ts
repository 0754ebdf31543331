import { useEffect, useState } from 'react';
import { useLoad } from '@/core/loading/useLoad';
import { useAuthStore } from '@/core/session/authStore';
import { type AccountForm, type TextFieldName, toAccountForm } from './accountForm';
import { getUnsavedEdits, markSaved, noChanges } from './formChanges';
import { loadSettingsAccount } from './settingsApi';

export type SettingsAccountState = ReturnType<typeof useSettingsAccount>;

/**
 * `loadedAt` makes each result different, so that each load resets `changes.saved`, even if the account is
 * unchanged.
 */
const loadAccount = async () => ({ account: await loadSettingsAccount(), loadedAt: Date.now() });

/** Returns the current user's account and the form that changes it. Reloads keep unsaved edits. */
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

  // A sheet above this page may have saved user details.
  useEffect(
    () => useAuthStore.subscribe((now, before) => void (now.user && now.user !== before.user && reload())),
    [reload],
  );

  const edit = (fields: Partial<AccountForm>) =>
    setChanges(({ saved, edits }) => ({ saved, edits: getUnsavedEdits({ ...edits, ...fields }, savedForm) }));

  /** Call this after saving `details`. Keeps edits that were made during the request. */
  function markFieldsSaved(details: Partial<AccountForm>) {
    setChanges((current) => markSaved(current, form, details));
    void reload();
  }

  /** Throws if another device has changed a field that `newValues` would overwrite. */
  async function assertUnchanged(newValues: Partial<AccountForm>) {
    // Before the first load, there is nothing to compare with.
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
    /** The form as it was last loaded or saved. */
    savedForm,
    form,
    edit,
    /** Returns the props that bind a text input to a form field. */
    text: (name: TextFieldName) => ({
      value: form[name],
      onChangeText: (text: string) => edit({ [name]: text }),
    }),
    markFieldsSaved,
    assertUnchanged,
    dealerProfile: account?.dealerProfile,
    isLoading: loading,
    /** Whether the account has loaded, and the last reload hasn't failed. */
    isLoaded: account !== undefined && error === null,
    hasFailed: error !== null,
    retry: refresh,
    /** Whether both switches under "Notifications & privacy" have loaded. Until then, they show defaults. */
    hasPreferences:
      typeof account?.notifyOnSale === 'boolean' && typeof account.showPublicProfile === 'boolean',
  };
}
