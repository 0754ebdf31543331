import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { FieldWithButton } from '@/ui/FieldWithButton';
import { useLocation } from './LocationProvider';
import { normalisePostcode } from './userLocation';

interface PostcodeEntryProps {
  initialPostcode?: string;
  /** Whether `initialPostcode` could not be found. */
  isUnknown?: boolean;
  onSaved?: () => void;
}

/** Lets the user change the postcode that `useLocation` returns. */
export function PostcodeEntry({ initialPostcode = '', isUnknown, onSaved }: PostcodeEntryProps) {
  const { setPostcode } = useLocation();
  const saving = useAction();
  const [text, setText] = useState(initialPostcode);
  const hasError = isUnknown && !saving.busy && normalisePostcode(text) === initialPostcode;

  function save() {
    if (!text.trim()) return;
    void saving.run(() => setPostcode(text));
    // Don't wait for the lookup. The user may already be editing the postcode again by then.
    onSaved?.();
  }

  return (
    <FieldWithButton
      label="YOUR POSTCODE"
      placeholder="Enter your postcode"
      icon="location-outline"
      autoCapitalize="characters"
      autoCorrect={false}
      autoComplete="postal-code"
      maxLength={10}
      error={hasError ? 'This postcode could not be found. Check it and try again.' : null}
      value={text}
      onChangeText={setText}
      buttonLabel="Save"
      canSubmit={text.trim() !== ''}
      busy={saving.busy}
      onSubmit={save}
    />
  );
}
