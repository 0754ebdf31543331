/*
 * Shows the personal details form with the profile photo and saves what was edited. The field
 * values live in the `account` state passed in, not here: `text` binds the inputs, `form` holds
 * the current values and `savedForm` the baseline to compare with. A save sends the differences,
 * and only after it succeeds are the baseline and the session store brought up to date.
 */
import { getChangedFields } from '@/core/getChangedFields';
import { useAction } from '@/core/loading/useAction';
import { useFieldFocus } from '@/core/loading/useFieldFocus';
import { getAccountInitial } from '@/core/session/accountMapping';
import { useAuthStore } from '@/core/session/authStore';
import { alert } from '@/platform/dialog';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { TextField } from '@/ui/TextField';
import { toPersonalDetails } from './accountForm';
import { ImageRow } from './ImageRow';
import { SectionHeader } from './SectionHeader';
import { saveAccount } from './settingsApi';
import { settingsStyles } from './settingsStyles';
import type { AccountImages } from './useAccountImages';
import type { SettingsAccountState } from './useSettingsAccount';

interface ProfileSectionProps {
  account: SettingsAccountState;
  images: AccountImages;
}

export function ProfileSection({ account, images }: ProfileSectionProps) {
  const { form, savedForm, text, markFieldsSaved, email, isLoaded, retry } = account;
  const saving = useAction({ title: 'Error', fallbackMessage: 'Could not update profile.', reload: retry });
  // The names are in the order of the fields on screen. Email is left out because it cannot be
  // edited.
  const { getFieldProps } = useFieldFocus(['firstName', 'lastName', 'phone', 'postcode', 'location']);

  // Given both to the button and to the location field's `onSubmitEditing`, so `isLoaded` is
  // checked here as well as in the button's `disabled`. The name check uses the converted details,
  // the same values that are sent. An empty phone, postcode or location does not stop the save.
  async function handleSaveProfile() {
    if (!isLoaded) return;
    const details = toPersonalDetails(form);
    const { firstName, lastName, phone } = details;
    if (!firstName || !lastName) {
      return alert({ title: 'Missing fields', message: 'First and last name are required.' });
    }
    // Both sides go through `toPersonalDetails`, so the comparison is between values of the same
    // form. Comparing with the raw `savedForm` could report a change where only the conversion
    // differs.
    const save = () => saveAccount(getChangedFields(details, toPersonalDetails(savedForm)));
    // A falsy result stops here, so after a failed save neither the baseline nor the session store
    // moves.
    if (!(await saving.run(save))) return;
    // Marks the `details` captured before the request, not the form as it is now, so text typed
    // while the save was running is not taken for saved.
    markFieldsSaved(details);
    // Passes on the three details that the session user is updated with; postcode and location are
    // not among them. `getState()` is enough in a handler, which needs no subscription to the
    // store.
    useAuthStore.getState().updateUser({ firstName, lastName, phone });
    await alert({ title: 'Saved', message: 'Profile updated successfully.' });
  }

  // The avatar's initial is computed from `form`, so it follows the first name as it is typed,
  // before any save.
  return (
    <Card padded style={settingsStyles.card}>
      <SectionHeader icon="person-circle-outline" label="PROFILE INFORMATION" />
      <ImageRow
        kind="profile"
        images={images}
        disabled={!isLoaded}
        fallback={<Avatar initials={getAccountInitial({ firstName: form.firstName, email })} size={56} />}
      />
      <TextField
        label="FIRST NAME"
        placeholder="First name"
        autoComplete="given-name"
        {...text('firstName')}
        {...getFieldProps('firstName')}
      />
      <TextField
        label="LAST NAME"
        placeholder="Last name"
        autoComplete="family-name"
        {...text('lastName')}
        {...getFieldProps('lastName')}
      />
      <TextField label="EMAIL ADDRESS" value={email || '—'} editable={false} />
      <TextField
        label="PHONE NUMBER"
        placeholder="Not set"
        keyboardType="phone-pad"
        autoComplete="tel"
        {...text('phone')}
        {...getFieldProps('phone')}
      />
      <TextField
        label="POSTCODE"
        aria-label="Postcode"
        autoCapitalize="characters"
        autoComplete="postal-code"
        maxLength={12}
        {...text('postcode')}
        {...getFieldProps('postcode')}
      />
      <TextField
        label="LOCATION / AREA"
        aria-label="Location / area"
        maxLength={200}
        onSubmitEditing={handleSaveProfile}
        {...text('location')}
        {...getFieldProps('location')}
      />
      <Button
        fullWidth
        label="SAVE PROFILE"
        loading={saving.busy}
        disabled={!isLoaded}
        onPress={handleSaveProfile}
      />
    </Card>
  );
}
