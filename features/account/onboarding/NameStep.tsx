/*
 * Asks for the first and last name, starting from what the account already holds. The button and
 * the keyboard's submit key on the last field both trim the values, refuse blanks, save and then
 * call `onDone`. Input errors and save errors share `save.error`, which is shown at the last name
 * and cleared by the next edit.
 */
import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { useAuthStore } from '@/core/session/authStore';
import { saveUserDetails } from '@/features/account/form/saveUserDetails';
import { Colors } from '@/ui/colors';
import { FormLockContext } from '@/ui/formLock';
import { Ionicons } from '@/ui/icons';
import { PageHeading } from '@/ui/PageHeading';
import { PrimaryCTA } from '@/ui/PrimaryCTA';
import { TextField } from '@/ui/TextField';

/**
 * Reads the store once, without subscribing to it. A missing user or name gives empty strings, so
 * the form starts with text in either case.
 */
function getSavedName() {
  const { firstName, lastName } = useAuthStore.getState().user ?? {};
  return { firstName: firstName ?? '', lastName: lastName ?? '' };
}

export function NameStep({ onDone }: { onDone: () => void }) {
  // The function is passed, not called, so React runs it for the first render and keeps the
  // result. A later change of the stored user doesn't alter `start`.
  const [start] = useState(getSavedName);
  const save = useAction({ fallbackMessage: 'Could not save your name. Please try again.' });
  const { values, getFieldProps } = useForm({
    initialValues: start,
    order: ['firstName', 'lastName'],
    onChange: () => save.setError(null),
  });

  function submit() {
    const firstName = values.firstName.trim();
    const lastName = values.lastName.trim();
    // A name of spaces alone trims to an empty string. With "Anna" and " " the last name fails, so
    // neither is saved.
    if (!firstName || !lastName) {
      save.setError('Please enter your first and last name.');
      return;
    }
    // `onDone` follows the awaited save, so a failed save keeps the user on this step.
    void save.run(async () => {
      await saveUserDetails({ firstName, lastName });
      onDone();
    });
  }

  return (
    <>
      <PageHeading
        title="What's your"
        accent="name?"
        subtitle="We need this so buyers and sellers know who they're dealing with."
      />
      <FormLockContext value={save.busy}>
        <TextField
          label="FIRST NAME"
          icon="person-outline"
          placeholder="First name"
          autoCapitalize="words"
          autoComplete="given-name"
          {...getFieldProps('firstName')}
        />
        <TextField
          label="LAST NAME"
          icon="person-outline"
          placeholder="Last name"
          autoCapitalize="words"
          autoComplete="family-name"
          {...getFieldProps('lastName')}
          error={save.error}
          onSubmitEditing={submit}
        />
      </FormLockContext>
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
