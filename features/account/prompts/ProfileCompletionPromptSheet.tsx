/*
 * Asks for the name, the phone number or both, whichever the account lacks. The sheet decides when
 * to open; the form inside fixes its set of fields when it mounts, starts from the stored values
 * and gives `PromptForm` just the requested ones to save. It yields to the location prompt, so
 * that the two sheets aren't open together.
 */
import { useState } from 'react';
import { useForm } from '@/core/loading/useForm';
import { useAuthStore } from '@/core/session/authStore';
import { BottomSheet } from '@/ui/BottomSheet';
import { TextField } from '@/ui/TextField';
import { PromptForm } from './PromptForm';
import { usePrompt } from './usePrompt';

export function ProfileCompletionPromptSheet() {
  const { missing, userId, isDue, dismiss } = usePrompt('profile');
  // Stays false while the location is missing, even if the user has dismissed the location prompt.
  // With a blank phone and a blank postcode, for instance, this sheet waits.
  const hasMissingDetails = (missing.name || missing.phone) && !missing.location;
  return (
    <BottomSheet
      scroll
      avoidKeyboard
      title="Complete your profile"
      visible={isDue && hasMissingDetails}
      onClose={dismiss}
    >
      <ProfileForm key={userId} missing={missing} onDone={dismiss} />
    </BottomSheet>
  );
}

interface ProfileFormProps {
  missing: { name: boolean; phone: boolean };
  onDone: () => void;
}

/**
 * Expects at least one flag to be true. The case without a phone is settled first, so the last
 * line has to tell apart just "both" and "phone alone".
 */
function getReason(needsName: boolean, needsPhone: boolean): string {
  if (!needsPhone) return 'Add your name so buyers and sellers know who they are dealing with.';
  return needsName
    ? 'Add your name and a contact number so buyers and sellers know who they are dealing with.'
    : 'Add a contact number so buyers and sellers can reach you about offers and handovers.';
}

function ProfileForm({ missing, onDone }: ProfileFormProps) {
  // Keep showing the fields while the sheet closes: after a save, none is missing.
  const [{ name: needsName, phone: needsPhone }] = useState(missing);
  // Stored values are filled in so that half a name needn't be typed again: with "Callum" stored
  // and a blank last name, "Callum" is already there. The initializer runs for the first render,
  // so later store changes don't alter the starting values.
  const [start] = useState(() => {
    const { firstName, lastName, phone } = useAuthStore.getState().user ?? {};
    return { firstName: firstName ?? '', lastName: lastName ?? '', phone: phone ?? '' };
  });
  const { values, getFieldProps } = useForm({
    initialValues: start,
    order: needsPhone ? ['firstName', 'lastName', 'phone'] : ['firstName', 'lastName'],
  });

  // Fields that weren't asked for are neither checked nor returned, so a blank phone doesn't stop
  // a save that is about the name.
  function getDetailsOrError() {
    const firstName = values.firstName.trim();
    const lastName = values.lastName.trim();
    const phone = values.phone.trim();
    if (needsName && !(firstName && lastName)) return 'Please enter both your first and last name.';
    if (needsPhone && !phone) return 'Please enter a phone number.';
    // Spreading false adds no keys: if just the phone was asked for, the result is `{ phone }` and
    // the stored name isn't part of the save.
    return { ...(needsName && { firstName, lastName }), ...(needsPhone && { phone }) };
  }

  return (
    <PromptForm
      icon="person-outline"
      reason={getReason(needsName, needsPhone)}
      getDetailsOrError={getDetailsOrError}
      onDone={onDone}
    >
      {(submit) => (
        <>
          {needsName ? (
            <>
              <TextField
                {...getFieldProps('firstName')}
                label="First name"
                icon="person-outline"
                placeholder="Hannah"
                autoCapitalize="words"
                autoComplete="given-name"
                autoCorrect={false}
              />
              <TextField
                {...getFieldProps('lastName')}
                label="Last name"
                icon="person-outline"
                placeholder="Whitmore"
                autoCapitalize="words"
                autoComplete="family-name"
                autoCorrect={false}
                onSubmitEditing={submit}
              />
            </>
          ) : null}
          {needsPhone ? (
            <TextField
              {...getFieldProps('phone')}
              label="Phone number"
              icon="call-outline"
              placeholder="07700 900123"
              keyboardType="phone-pad"
              autoComplete="tel"
              autoCorrect={false}
              onSubmitEditing={submit}
            />
          ) : null}
        </>
      )}
    </PromptForm>
  );
}
