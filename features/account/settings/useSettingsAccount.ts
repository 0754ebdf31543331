import { useEffect, useEffectEvent, useState } from 'react';
import { useLoad } from '@/core/loading/useLoad';
import { nothingDone } from '@/core/requests/errorText';
import type { AuthUser } from '@/core/session/accountMapping';
import { useAuthStore } from '@/core/session/authStore';
import { type AccountForm, type TextName, toAccountForm } from './accountForm';
import { settleSave, takeOver, unchanged } from './formChanges';
import { loadSettingsAccount } from './settingsApi';

export type SettingsAccountState = ReturnType<typeof useSettingsAccount>;

/** Each load counts as news, also one that gives the same again: only then is it known what became of a save. */
const load = async () => ({ account: await loadSettingsAccount(), loadedAt: Date.now() });

/** The signed-in user's account with the form that changes it. What the person has typed outlasts every load. */
export function useSettingsAccount() {
  const [user] = useState(() => useAuthStore.getState().user);
  const { data, error, loading, reload, refresh } = useLoad(load);
  const account = data?.account;
  const [changes, setChanges] = useState(unchanged);
  const [followed, setFollowed] = useState(data);
  if (followed !== data) {
    setFollowed(data);
    setChanges(({ edits }) => ({ saved: {}, edits }));
  }
  const [unanswered] = useState(() => ({ details: new Set<string>(), dealership: new Set<string>() }));
  const loaded = toAccountForm(user, account);
  const known: AccountForm = { ...loaded, ...changes.saved };
  const form: AccountForm = { ...known, ...changes.edits };

  const follow = useEffectEvent((now: AuthUser | null, before: AuthUser | null) => {
    if (!now || !before || now === before || now.id !== user?.id) return;
    setChanges((earlier) => takeOver(earlier, loaded, before, now));
  });
  useEffect(() => useAuthStore.subscribe((now, before) => follow(now.user, before.user)), []);

  const edit = (fields: Partial<AccountForm>) =>
    setChanges(({ saved, edits }) => ({ saved, edits: { ...edits, ...fields } }));

  /** To be told what has been saved of the form as it is now. */
  function settle(details: Partial<AccountForm>) {
    setChanges((earlier) => settleSave(earlier, form, details));
    void reload();
  }

  /** Raises where what is to be replaced by `wanted` is no longer what this page shows: another device has saved it. */
  async function requireCurrent(wanted: Partial<AccountForm>) {
    // Until something has loaded, there is only what the person has typed.
    if (!account) return;
    const stored = toAccountForm(user, await loadSettingsAccount().catch(nothingDone));
    const names = Object.keys(wanted) as (keyof AccountForm)[];
    if (names.every((name) => [known[name], wanted[name]].includes(stored[name]))) return;
    await refresh();
    throw new Error('This has been changed meanwhile. Check it, then save again.');
  }

  return {
    userId: user?.id,
    email: user?.email,
    /** As it was loaded or last saved. */
    known,
    form,
    edit,
    /** Ties a text input to its place in the form. */
    text: (name: TextName) => ({
      value: form[name],
      onChangeText: (text: string) => edit({ [name]: text }),
    }),
    settle,
    requireCurrent,
    /** What saves have sent whose answer hasn't come: see `saveChanges`. */
    unanswered,
    dealerProfile: account?.dealerProfile,
    isLoading: loading,
    /** Only then may it be saved: an empty field would erase what the server holds. */
    isLoaded: account !== undefined && error === null,
    hasFailed: error !== null,
    retry: refresh,
    /** The privacy switches show what the server holds, or what the person has chosen since. */
    knowsPreferences:
      typeof account?.notifyOnSale === 'boolean' && typeof account.showPublicProfile === 'boolean',
  };
}
