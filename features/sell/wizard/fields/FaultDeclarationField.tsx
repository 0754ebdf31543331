/*
 * Asks whether the vehicle has known mechanical or electrical problems and, if so, for a
 * description. The selected pill isn't stored but worked out from the field's text on each render.
 * Local state only records that the description input should be open when the text alone can't
 * show it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  type FaultKind,
  isNoKnownFaults,
  isUndeclaredFaults,
  NO_KNOWN_FAULTS,
} from '@/features/sell/wizard/form/faultDeclarations';
import type { SellOption } from '@/features/sell/wizard/form/sellOptions';
import { AppText } from '@/ui/AppText';
import type { FieldControls } from './Field';
import { FieldInput } from './FieldInput';
import { PillRow } from './PillRow';

const MAX_LENGTH = 2000;

const faultOptions: readonly SellOption[] = [
  { v: 'NO', l: NO_KNOWN_FAULTS },
  { v: 'YES', l: 'Yes — describe faults' },
];

const placeholders: Record<FaultKind, string> = {
  mechanical: 'e.g. clutch judder, suspension knock, oil leak or gearbox noise',
  electrical: 'e.g. warning light, parking sensor, battery, window or infotainment fault',
};

interface FaultDeclarationFieldProps extends FieldControls<string> {
  kind: FaultKind;
  required?: boolean;
}

/** The choice and the description are stored as one text: "No known faults", or the description. */
export function FaultDeclarationField({
  kind,
  required,
  value,
  onChange,
  onBlur,
  error,
  isValid,
}: FaultDeclarationFieldProps) {
  // Needed after "Yes" is chosen and before anything is typed: the text is then empty, just like
  // an unanswered question.
  const [wantsDescription, setWantsDescription] = useState(false);
  const isUndeclared = isUndeclaredFaults(value);
  // Blank text and the older "Not declared" text are neither a description nor a "No", so no pill
  // is selected for them.
  const isDescription = value.trim() !== '' && !isUndeclared && !isNoKnownFaults(value);
  const showDescription = wantsDescription || isDescription;

  // "No" replaces a typed description with the fixed text. "Yes" empties the text, unless it
  // already is a description, so pressing "Yes" again loses nothing.
  function handleSelect(answer: string) {
    const hasFaults = answer === 'YES';
    setWantsDescription(hasFaults);
    if (!hasFaults) onChange(NO_KNOWN_FAULTS);
    else if (!isDescription) onChange('');
  }

  function handleBlur() {
    // Do this on blur, not while typing: "No" may become "Noise from the gearbox".
    if (isNoKnownFaults(value)) setWantsDescription(false);
    onBlur();
  }

  return (
    <View style={styles.field}>
      {isUndeclared ? (
        <AppText kind="note">
          This older listing says “Not declared by seller”. Please answer the question when updating it.
        </AppText>
      ) : null}
      <PillRow
        required={required}
        label={`KNOWN ${kind.toUpperCase()} PROBLEMS`}
        options={faultOptions}
        value={showDescription ? 'YES' : isNoKnownFaults(value) ? 'NO' : ''}
        onSelect={handleSelect}
        error={showDescription ? null : error}
      />
      {showDescription ? (
        <FieldInput
          required
          multiline
          label={`DESCRIBE KNOWN ${kind.toUpperCase()} FAULTS`}
          placeholder={placeholders[kind]}
          value={value}
          onChange={(text) => {
            // A stored description opens the input while this state is still false. Without
            // setting it here, deleting all the text or typing "No" would close the input in the
            // middle of an edit.
            setWantsDescription(true);
            // Anything past the limit is cut off, also when a long text is pasted.
            onChange(text.slice(0, MAX_LENGTH));
          }}
          onBlur={handleBlur}
          error={error}
          isValid={isValid}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ field: { gap: 16 } });
