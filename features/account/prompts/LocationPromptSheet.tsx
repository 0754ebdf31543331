/*
 * Asks for a town and postcode if the signed-in user lacks either. `usePrompt` reports the gaps
 * and whether the prompt is still due, and `PromptForm` runs the save and calls `dismiss`
 * afterwards or on "Not now".
 */
import { useForm } from '@/core/loading/useForm';
import { BottomSheet } from '@/ui/BottomSheet';
import { TextField } from '@/ui/TextField';
import { PromptForm } from './PromptForm';
import { usePrompt } from './usePrompt';

/**
 * The user's id is the form's `key`, so a change of user mounts a new form and drops what the
 * previous user typed.
 */
export function LocationPromptSheet() {
  const { missing, userId, isDue, dismiss } = usePrompt('location');
  return (
    <BottomSheet
      scroll
      avoidKeyboard
      title="Complete your profile"
      visible={isDue && missing.location}
      onClose={dismiss}
    >
      <LocationForm key={userId} onDone={dismiss} />
    </BottomSheet>
  );
}

function LocationForm({ onDone }: { onDone: () => void }) {
  // Starts empty even if one of the two is stored, so both have to be typed.
  const { values, getFieldProps } = useForm({
    initialValues: { location: '', postcode: '' },
    order: ['location', 'postcode'],
  });

  // A returned string is an error that `PromptForm` shows instead of saving. The postcode's format
  // isn't checked here, so "nowhere" goes on to `saveUserDetails`.
  function getDetailsOrError() {
    const location = values.location.trim();
    const postcode = values.postcode.trim();
    return location && postcode ? { location, postcode } : 'Please fill in both fields.';
  }

  return (
    <PromptForm
      icon="location-outline"
      reason="Add your town and postcode so we can show you distance to vehicles and accurate delivery estimates."
      getDetailsOrError={getDetailsOrError}
      onDone={onDone}
    >
      {(submit) => (
        <>
          <TextField
            label="Town or city"
            icon="location-outline"
            placeholder="Harrogate"
            {...getFieldProps('location')}
          />
          <TextField
            label="Postcode"
            icon="navigate-outline"
            placeholder="HG1 2AE"
            autoCapitalize="characters"
            autoCorrect={false}
            autoComplete="postal-code"
            {...getFieldProps('postcode')}
            onSubmitEditing={submit}
          />
        </>
      )}
    </PromptForm>
  );
}
