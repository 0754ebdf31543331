import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { FieldWithButton } from '@/ui/FieldWithButton';
import { useLocation } from './LocationProvider';
import { normalisePostcode } from './userLocation';

interface PostcodeEntryProps {
  initialPostcode?: string;
  /** What is wrong with `initialPostcode`. Only shown while the field contains it. */
  error?: string | null;
  onSaved?: () => void;
}

/** Lets the user change the postcode that `useLocation` returns. */
export function PostcodeEntry({ initialPostcode = '', error, onSaved }: PostcodeEntryProps) {
  const { setPostcode } = useLocation();
  const saving = useAction();
  const [text, setText] = useState(initialPostcode);

  function save() {
    if (!text.trim()) return;
    void saving.run(async () => {
      await setPostcode(text);
      onSaved?.();
    });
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
      error={normalisePostcode(text) === initialPostcode ? error : null}
      value={text}
      onChangeText={setText}
      buttonLabel="Save"
      canSubmit={text.trim() !== ''}
      busy={saving.busy}
      onSubmit={save}
    />
  );
}
