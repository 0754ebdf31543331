/*
 * Asks for phone number, town and postcode, starting from what the signed-in user has already
 * saved. The form hook holds the values and checks them against `contactRules`; when they pass,
 * they go to `onDone`. Nothing is saved here, so that is left to the parent.
 */
import { useState } from 'react';
import { useForm } from '@/core/loading/useForm';
import { useAuthStore } from '@/core/session/authStore';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { PageHeading } from '@/ui/PageHeading';
import { PrimaryCTA } from '@/ui/PrimaryCTA';
import { StatusNote } from '@/ui/StatusNote';
import { TextField } from '@/ui/TextField';
import { type ContactDetails, contactRules } from './contactRules';

/**
 * Turns absent details into empty strings, which keeps the inputs controlled and lets the button
 * call `trim` on each value. Without a user, all three are empty.
 */
function getSavedContact(): ContactDetails {
  const { phone, location, postcode } = useAuthStore.getState().user ?? {};
  return { phone: phone ?? '', location: location ?? '', postcode: postcode ?? '' };
}

export function ContactStep({ onDone }: { onDone: (contact: ContactDetails) => void }) {
  // The function itself is passed, so React calls it for the first render only. Later changes to
  // the stored user therefore do not replace what is being typed.
  const [start] = useState(getSavedContact);
  const { values, set, getFieldProps, validate } = useForm({
    initialValues: start,
    rules: contactRules,
    order: ['phone', 'location', 'postcode'],
  });
  // Both the button and the keyboard's submit key on the postcode field end up here. The key
  // ignores the button's disabled state, so `validate` has to stop an incomplete form by itself.
  const submit = () => {
    if (validate()) onDone(values);
  };

  // In the postcode field, `onChangeText` must come after the spread props to replace the form's
  // own handler. It makes "hg1 2ae" into "HG1 2AE", also when pasted, which `autoCapitalize` does
  // not cover. The button stays disabled while any value is blank, and spaces alone count as
  // blank; whether a filled value is acceptable is decided only on submit.
  return (
    <>
      <PageHeading
        title="Complete your"
        accent="account."
        subtitle="Add the same required contact and location details used on Velostra web."
      />
      <TextField
        {...getFieldProps('phone')}
        label="PHONE NUMBER"
        icon="call-outline"
        placeholder="e.g. 07700 900123"
        keyboardType="phone-pad"
        autoCorrect={false}
        autoComplete="tel"
      />
      <TextField
        {...getFieldProps('location')}
        label="TOWN / CITY"
        icon="location-outline"
        placeholder="e.g. Harrogate"
        autoCapitalize="words"
        textContentType="addressCity"
      />
      <TextField
        {...getFieldProps('postcode')}
        onChangeText={(postcode) => set({ postcode: postcode.toUpperCase() })}
        label="UK POSTCODE"
        icon="navigate-outline"
        placeholder="e.g. HG1 2AE"
        autoCapitalize="characters"
        autoCorrect={false}
        autoComplete="postal-code"
        onSubmitEditing={submit}
      />
      <StatusNote
        tone="waiting"
        icon="shield-checkmark-outline"
        text="These fields are required on both the app and website before dashboard access."
      />
      <PrimaryCTA
        hasChamfer
        label="CONTINUE"
        icon={<Ionicons name="arrow-forward" size={18} color={Colors.onAccent} />}
        disabled={Object.values(values).some((value) => !value.trim())}
        onPress={submit}
      />
    </>
  );
}
