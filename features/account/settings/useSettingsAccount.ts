import { useEffect, useEffectEvent, useState } from 'react';
import { useLoad } from '@/core/loading/useLoad';
import type { AuthUser } from '@/core/session/accountMapping';
import { useAuthStore } from '@/core/session/authStore';
import { type AccountForm, type TextName, toAccountForm } from './accountForm';
import { settleSave, takeOver, unchanged } from './formChanges';
import { loadSettingsAccount } from './settingsApi';

export type SettingsAccountState = ReturnType<typeof useSettingsAccount>;

/** The signed-in user's account with the form that changes it. What the person has typed outlasts every load. */
export function useSettingsAccount() {
  const [user] = useState(() => useAuthStore.getState().user);
  const { data, error, loading, refresh } = useLoad(loadSettingsAccount, { on: 'mount' });
  const [changes, setChanges] = useState(unchanged);
  const [unanswered] = useState(() => ({ details: new Set<string>(), dealership: new Set<string>() }));
  const loaded = toAccountForm(user, data);
  const known: AccountForm = { ...loaded, ...changes.saved };
  const form: AccountForm = { ...known, ...changes.edits };

  const follow = useEffectEvent((now: AuthUser | null, before: AuthUser | null) => {
    if (!now || !before || now === before || now.id !== user?.id) return;
    setChanges((earlier) => takeOver(earlier, loaded, before, now));
  });
  useEffect(() => useAuthStore.subscribe((now, before) => follow(now.user, before.user)), []);

  const edit = (fields: Partial<AccountForm>) =>
    setChanges(({ saved, edits }) => ({ saved, edits: { ...edits, ...fields } }));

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
    /** To be told what has been saved of the form as it is now. */
    settle: (details: Partial<AccountForm>) => setChanges((earlier) => settleSave(earlier, form, details)),
    /** What saves have sent whose answer hasn't come: see `saveChanges`. */
    unanswered,
    dealerProfile: data?.dealerProfile,
    isLoading: loading,
    /** Only then may it be saved: an empty field would erase what the server holds. */
    isLoaded: data !== undefined && error === null,
    hasFailed: error !== null,
    retry: refresh,
    /** The privacy switches show what the server holds, or what the person has chosen since. */
    knowsPreferences: typeof data?.notifyOnSale === 'boolean' && typeof data.showPublicProfile === 'boolean',
  };
}
