/*
 * Lets a customer or provider ask for a change to a job by choosing a kind, explaining it and, for
 * a new date, typing a UK time. The form holds no state of its own: its values live in the `draft`
 * from the parent, and `send` runs `request` and clears the draft only once that has succeeded.
 * The kind is worked out afresh on each render, because the job's status can change while the user
 * is typing.
 */
import { StyleSheet, View } from 'react-native';
import { requestServiceJobChange } from '@/data/services/servicesApi';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { ChoiceRow } from '@/ui/ChoiceRow';
import { FormField } from '@/ui/FormField';
import { TextField } from '@/ui/TextField';
import { type CaseFormProps, MIN_NOTE_LENGTH } from './caseForm';
import { serviceJobChangeOptions, validServiceJobChangeKind } from './changeRules';
import { parseUkServiceDateTime } from './ukServiceTime';

export function ChangeRequestForm({ job, role, isDoing, draft, send }: CaseFormProps) {
  const { id, status } = job;
  const { text, date, selectedKind } = draft.values;
  // The kind that the current status and role allow. It can differ from `selectedKind` after a
  // status change, and `request` looks for exactly that difference.
  const kind = validServiceJobChangeKind(selectedKind, status, role);
  const isNewDate = kind === 'RESCHEDULE';
  // Spaces don't count towards the minimum length. The date only has to be filled in here; whether
  // it is valid is checked on submit.
  const isReady = text.trim().length >= MIN_NOTE_LENGTH && (!isNewDate || date.trim() !== '');

  async function request() {
    // If the job's new status doesn't allow the chosen kind, let the user check the new selection before
    // sending it.
    if (selectedKind && kind !== selectedKind) {
      // Saves the replacement kind before throwing, so the form shows it as chosen and a second
      // press passes this check. The error also keeps `send` from resetting the draft, so the text
      // survives.
      draft.set({ selectedKind: kind });
      throw new Error('This request changed. Review the available options and try again.');
    }
    // The two empty results differ: `undefined` means that this kind needs no date, while `null`
    // means that the typed date could not be accepted.
    const requestedFor = isNewDate ? parseUkServiceDateTime(date) : undefined;
    if (requestedFor === null) {
      throw new Error('Choose a valid future UK date and time using DD/MM/YYYY HH:mm.');
    }
    // The reason is trimmed just as in `isReady`, so the text sent is the text whose length was
    // checked.
    await requestServiceJobChange(id, { kind, reason: text.trim(), requestedFor });
  }

  return (
    <>
      <View role="radiogroup" aria-label="What has changed?" style={styles.choices}>
        {serviceJobChangeOptions(status, role).map((option) => (
          <ChoiceRow
            key={option.kind}
            label={option.kind === kind ? `Selected: ${option.label}` : option.label}
            isChosen={option.kind === kind}
            onPress={() => draft.set({ selectedKind: option.kind })}
          />
        ))}
      </View>
      <View style={styles.choices}>
        <TextField
          multiline
          hasHiddenLabel
          label="Explain the request"
          placeholder="Explain the request"
          maxLength={2000}
          {...draft.getFieldProps('text')}
          // Store the default kind once the user has written about it. Otherwise, a change of the job's status
          // could replace it unnoticed.
          onChangeText={(input) => draft.set({ text: input, selectedKind: selectedKind ?? kind })}
        />
        <AppText kind="note">{`The ${role === 'customer' ? 'provider' : 'customer'} will see this too.`}</AppText>
      </View>
      {isNewDate ? (
        <View style={styles.choices}>
          <FormField
            label="Proposed UK date and time: DD/MM/YYYY HH:mm"
            aria-label="Proposed UK date and time"
            placeholder="15/12/2026 14:30"
            {...draft.getFieldProps('date')}
          />
          <AppText kind="note">
            Interpreted in Europe/London time; skipped daylight-saving times are not valid.
          </AppText>
        </View>
      ) : null}
      <Button
        fullWidth
        variant="outline"
        label="Submit request"
        loading={isDoing('change')}
        disabled={!isReady}
        onPress={() => send('change', request, draft.reset)}
      />
    </>
  );
}

const styles = StyleSheet.create({ choices: { gap: 8 } });
