import { useEffect, useState } from 'react';
import { useAuthStore } from '@/core/authStore';
import { useLoad } from '@/core/useLoad';
import { type AccountForm, type TextName, toAccountForm } from './accountForm';
import { loadSettingsAccount } from './settingsApi';

export type SettingsAccountState = ReturnType<typeof useSettingsAccount>;

/** The signed-in user's account with the form that changes it. What the person has typed outlasts every load. */
export function useSettingsAccount() {
  const [user] = useState(() => useAuthStore.getState().user);
  const load = useLoad(loadSettingsAccount, { on: 'mount' });
  const [edits, setEdits] = useState<Partial<AccountForm>>({});
  const { data, error } = load;
  const form = { ...toAccountForm(user, data), ...edits };
  // A sheet over this page may have saved details, which a form that doesn't know them would erase.
  useEffect(
    () =>
      useAuthStore.subscribe(({ user: now }, { user: before }) => {
        if (!now || now === before || now.id !== user?.id) return;
        const { phone, location, postcode } = now;
        load.setData((account) => account && { ...account, phone, location, postcode });
      }),
    [],
  );
  const edit = (change: Partial<AccountForm>) => setEdits((earlier) => ({ ...earlier, ...change }));

  return {
    userId: user?.id,
    email: user?.email,
    form,
    edit,
    /** Ties a text input to its place in the form. */
    text: (name: TextName) => ({
      value: form[name],
      onChangeText: (text: string) => edit({ [name]: text }),
    }),
    dealerProfile: data?.dealerProfile,
    isLoading: load.loading,
    /** Only then may it be saved: an empty field would erase what the server holds. */
    isLoaded: data !== undefined && error === null,
    hasFailed: error !== null,
    retry: load.refresh,
    /** The privacy switches show what the server holds, or what the person has chosen since. */
    knowsPreferences: typeof data?.notifyOnSale === 'boolean' && typeof data.showPublicProfile === 'boolean',
  };
}
