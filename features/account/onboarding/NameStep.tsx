import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { useAuthStore } from '@/core/authStore';
import { useAction } from '@/core/useAction';
import { AccountTitle } from '@/features/account/form/AccountPage';
import { saveDetails } from '@/features/account/form/saveDetails';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { PrimaryCTA } from '@/ui/PrimaryCTA';
import { TextField } from '@/ui/TextField';

export function NameStep({ onDone }: { onDone: () => void }) {
  const [first, setFirst] = useState(() => useAuthStore.getState().user?.firstName ?? '');
  const [last, setLast] = useState(() => useAuthStore.getState().user?.lastName ?? '');
  const lastInput = useRef<TextInput>(null);
  const save = useAction({ failure: 'Could not save your name. Please try again.' });

  function change(set: (text: string) => void, text: string) {
    set(text);
    save.setError(null);
  }

  function submit() {
    const firstName = first.trim();
    const lastName = last.trim();
    if (!firstName || !lastName) {
      save.setError('Please enter your first and last name.');
      return;
    }
    void save.run(async () => {
      await saveDetails({ firstName, lastName });
      onDone();
    });
  }

  return (
    <>
      <AccountTitle
        title="What's your "
        accent="name?"
        subtitle="We need this so buyers and sellers know who they're dealing with."
      />
      <TextField
        label="FIRST NAME"
        icon="person-outline"
        placeholder="First name"
        autoCapitalize="words"
        autoComplete="given-name"
        value={first}
        onChangeText={(text) => change(setFirst, text)}
        next={lastInput}
      />
      <TextField
        ref={lastInput}
        label="LAST NAME"
        icon="person-outline"
        placeholder="Last name"
        autoCapitalize="words"
        autoComplete="family-name"
        value={last}
        error={save.error}
        onChangeText={(text) => change(setLast, text)}
        onSubmitEditing={submit}
      />
      <PrimaryCTA
        hasChamfer
        label="CONTINUE"
        icon={<Ionicons name="arrow-forward" size={18} color={Colors.onAccent} />}
        isLoading={save.busy}
        onPress={submit}
      />
    </>
  );
}
