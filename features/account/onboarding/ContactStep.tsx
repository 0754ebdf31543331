import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { useAuthStore } from '@/core/authStore';
import { AccountTitle } from '@/features/account/form/AccountPage';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { PrimaryCTA } from '@/ui/PrimaryCTA';
import { TextField } from '@/ui/TextField';
import { WarningNote } from '@/ui/WarningNote';
import { type ContactDetails, contactError } from './contactRules';

type Field = keyof ContactDetails;

const fields: Field[] = ['phone', 'location', 'postcode'];

function knownContact(): ContactDetails {
  const { phone, location, postcode } = useAuthStore.getState().user ?? {};
  return { phone: phone ?? '', location: location ?? '', postcode: postcode ?? '' };
}

export function ContactStep({ onDone }: { onDone: (contact: ContactDetails) => void }) {
  const [contact, setContact] = useState(knownContact);
  const [errors, setErrors] = useState<Partial<ContactDetails>>({});
  const townInput = useRef<TextInput>(null);
  const postcodeInput = useRef<TextInput>(null);

  const check = (field: Field) =>
    setErrors((known) => ({ ...known, [field]: contactError(field, contact[field]) }));

  function submit() {
    const found = Object.fromEntries(fields.map((field) => [field, contactError(field, contact[field])]));
    setErrors(found);
    if (fields.every((field) => !found[field])) onDone(contact);
  }

  const input = (field: Field) => ({
    value: contact[field],
    error: errors[field],
    onBlur: () => check(field),
    onChangeText: (text: string) => {
      setContact((known) => ({ ...known, [field]: field === 'postcode' ? text.toUpperCase() : text }));
      setErrors((known) => ({ ...known, [field]: undefined }));
    },
  });

  return (
    <>
      <AccountTitle
        title="Complete your "
        accent="account."
        subtitle="Add the same required contact and location details used on Velostra web."
      />
      <TextField
        {...input('phone')}
        label="PHONE NUMBER"
        icon="call-outline"
        placeholder="e.g. 07700 900123"
        keyboardType="phone-pad"
        autoCorrect={false}
        autoComplete="tel"
        next={townInput}
      />
      <TextField
        {...input('location')}
        ref={townInput}
        label="TOWN / CITY"
        icon="location-outline"
        placeholder="e.g. Harrogate"
        autoCapitalize="words"
        textContentType="addressCity"
        next={postcodeInput}
      />
      <TextField
        {...input('postcode')}
        ref={postcodeInput}
        label="UK POSTCODE"
        icon="navigate-outline"
        placeholder="e.g. HG1 2AE"
        autoCapitalize="characters"
        autoCorrect={false}
        autoComplete="postal-code"
        onSubmitEditing={submit}
      />
      <WarningNote
        icon="shield-checkmark-outline"
        text="These fields are required on both the app and website before dashboard access."
      />
      <PrimaryCTA
        hasChamfer
        label="CONTINUE"
        icon={<Ionicons name="arrow-forward" size={18} color={Colors.onAccent} />}
        disabled={fields.some((field) => !contact[field].trim())}
        onPress={submit}
      />
    </>
  );
}
