import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { useAuthStore } from '@/core/authStore';
import { BottomSheet } from '@/ui/BottomSheet';
import { TextField } from '@/ui/TextField';
import { PromptForm } from './PromptForm';
import { usePrompt } from './usePrompt';

/** Asks for the name and phone number that a user has come to lack. The location sheet goes first. */
export function ProfileCompletionPromptSheet() {
  const { missing, userId, isDue, settle } = usePrompt('profile');
  const isWanted = (missing.name || missing.phone) && !missing.location;
  return (
    <BottomSheet avoidKeyboard title="Complete your profile" visible={isDue && isWanted} onClose={settle}>
      <ProfileForm key={userId} missing={missing} onSettled={settle} />
    </BottomSheet>
  );
}

interface ProfileFormProps {
  missing: { name: boolean; phone: boolean };
  onSettled: () => void;
}

function reasonFor(needsName: boolean, needsPhone: boolean): string {
  if (!needsPhone) return 'Add your name so buyers and sellers know who they are dealing with.';
  return needsName
    ? 'Add your name and a contact number so buyers and sellers know who they are dealing with.'
    : 'Add a contact number so buyers and sellers can reach you about offers and handovers.';
}

/** Begins with what is known of the user each time the sheet opens. */
function ProfileForm({ missing, onSettled }: ProfileFormProps) {
  // The fields stay while the sheet goes, when nothing is missing any more.
  const [{ name: needsName, phone: needsPhone }] = useState(missing);
  const [form, setForm] = useState(() => {
    const { firstName, lastName, phone } = useAuthStore.getState().user ?? {};
    return { firstName: firstName ?? '', lastName: lastName ?? '', phone: phone ?? '' };
  });

  const lastNameInput = useRef<TextInput>(null);
  const phoneInput = useRef<TextInput>(null);

  function read() {
    const firstName = form.firstName.trim();
    const lastName = form.lastName.trim();
    const phone = form.phone.trim();
    if (needsName && !(firstName && lastName)) return 'Please enter both your first and last name.';
    if (needsPhone && !phone) return 'Please enter a phone number.';
    return { ...(needsName && { firstName, lastName }), ...(needsPhone && { phone }) };
  }

  const input = (field: keyof typeof form) => ({
    value: form[field],
    onChangeText: (text: string) => setForm((known) => ({ ...known, [field]: text })),
    autoCorrect: false,
  });

  return (
    <PromptForm
      icon="person-outline"
      reason={reasonFor(needsName, needsPhone)}
      read={read}
      onSettled={onSettled}
    >
      {(saving, submit) => (
        <>
          {needsName ? (
            <>
              <TextField
                {...input('firstName')}
                label="First name"
                icon="person-outline"
                placeholder="Hannah"
                autoCapitalize="words"
                autoComplete="given-name"
                editable={!saving}
                next={lastNameInput}
              />
              <TextField
                {...input('lastName')}
                ref={lastNameInput}
                label="Last name"
                icon="person-outline"
                placeholder="Whitmore"
                autoCapitalize="words"
                autoComplete="family-name"
                editable={!saving}
                next={needsPhone ? phoneInput : undefined}
                onSubmitEditing={submit}
              />
            </>
          ) : null}
          {needsPhone ? (
            <TextField
              {...input('phone')}
              ref={phoneInput}
              label="Phone number"
              icon="call-outline"
              placeholder="07700 900123"
              keyboardType="phone-pad"
              autoComplete="tel"
              editable={!saving}
              onSubmitEditing={submit}
            />
          ) : null}
        </>
      )}
    </PromptForm>
  );
}
