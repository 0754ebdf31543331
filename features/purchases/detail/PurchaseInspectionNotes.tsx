/*
 * Shows the inspection notes kept on a purchase and lets team members who may add notes write new
 * ones. The screen starts the load with useInspectionNotes and hands the result to
 * PurchaseInspectionNotes, which decides between an error banner, an empty text, the list, the
 * form and a read-only hint. A saved note goes from NoteForm through onAdded straight into the
 * loaded list. What the team may do comes from the server's answer (enabled, canAdd), not from a
 * role check on the device.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatDateTimeInText } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import { useDealerAccess } from '@/data/dealership/dealerAccess';
import {
  addInspectionNote,
  getInspectionNotes,
  type InspectionNoteKind,
  type PurchaseInspectionNote,
} from '@/data/purchases/purchasesApi';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FormLockContext } from '@/ui/formLock';
import { TextField } from '@/ui/TextField';
import { TitledCard } from '@/ui/TitledCard';

/**
 * The order here is the order of the chips in the form, and InspectionNote uses the same labels as
 * titles.
 */
const kinds: { value: InspectionNoteKind; label: string }[] = [
  { value: 'NEW_DAMAGE', label: 'New damage found' },
  { value: 'DIFFERS_FROM_ADVERT', label: 'Differs from the advert' },
  { value: 'GENERAL', label: 'General note' },
];

/**
 * Kept apart from the card so that the screen owns the load and can reload the notes together with
 * the purchase. Pass enabled as false until the purchase is known to have notes. A failed request
 * is rethrown with a text fit for the error banner.
 */
export const useInspectionNotes = (saleId: string, enabled: boolean) =>
  useLoad(() => getInspectionNotes(saleId).catch(rethrowAs('Earlier notes could not be loaded.')), {
    key: saleId,
    enabled,
  });

interface PurchaseInspectionNotesProps {
  saleId: string;
  notes: ReturnType<typeof useInspectionNotes>;
}

/**
 * An error and earlier data can be present together, in which case the banner stands above the
 * notes already loaded. With an error and no data, neither the form nor the read-only hint
 * appears, because it isn't known whether this user may add notes.
 */
export function PurchaseInspectionNotes({ saleId, notes }: PurchaseInspectionNotesProps) {
  const { data, error, reload, refresh, updateOptimistically } = notes;
  const { hasPermission } = useDealerAccess();
  // Renders nothing while the first load is running or when the server has notes turned off, so no
  // empty card flashes up. An error still shows the card, as its banner is the way to retry.
  if (!data?.enabled && !error) return null;
  return (
    <TitledCard title="Inspection notes" icon="clipboard-outline">
      <AppText kind="note">
        Record anything you find that the advert didn't show. Notes are kept as a record for your team and
        don't change the agreed price or purchase status.
        {hasPermission('MANAGE_OFFERS') ? ' To change the price, use Adjustments & cancellations.' : ''}
      </AppText>
      {error ? <ErrorBanner message={error} onRetry={refresh} /> : null}
      {data?.notes.length === 0 && !error ? <AppText>No inspection notes yet.</AppText> : null}
      {data?.notes.map((note) => (
        <InspectionNote key={note.id} note={note} />
      ))}
      {data?.canAdd === true ? (
        <NoteForm
          saleId={saleId}
          reload={reload}
          onAdded={(note) =>
            void updateOptimistically((current) => ({
              ...current,
              // A retry after a lost response returns the saved note, which the list may already contain.
              notes: [...current.notes.filter(({ id }) => id !== note.id), note],
            }))
          }
        />
      ) : data ? (
        <AppText kind="note">
          Your team role can read these notes. Ask an owner, admin or sales agent to add one.
        </AppText>
      ) : null}
    </TitledCard>
  );
}

function InspectionNote({ note }: { note: PurchaseInspectionNote }) {
  const { kind, part, description, createdAt, byYou } = note;
  // A kind that isn't in the list above gets the title "Note" instead of breaking the row.
  const label = kinds.find(({ value }) => value === kind)?.label ?? 'Note';
  return (
    <View style={styles.note}>
      <ListingText kind="rowTitle">{part ? `${label} · ${part}` : label}</ListingText>
      <ListingText>{description}</ListingText>
      <AppText kind="fact">{`${formatDateTimeInText(createdAt)} · ${byYou ? 'You' : 'Your team'}`}</AppText>
    </View>
  );
}

interface NoteFormProps {
  saleId: string;
  reload: () => Promise<void>;
  /**
   * Called with the note as the server saved it, so its id can be used to find a duplicate in the
   * list.
   */
  onAdded: (note: PurchaseInspectionNote) => void;
}

function NoteForm({ saleId, reload, onAdded }: NoteFormProps) {
  const [kind, setKind] = useState<InspectionNoteKind>('NEW_DAMAGE');
  const saving = useAction({ fallbackMessage: 'The note could not be saved. Please try again.', reload });
  const form = useForm({
    initialValues: { part: '', description: '' },
    order: ['part', 'description'],
    // Clears the message as soon as a field is edited, so an old error doesn't stand next to
    // corrected text.
    onChange: () => saving.setError(null),
  });

  // Validates the trimmed text, then saves it. The length message and a failed request share
  // saving.error, so at most one error is shown under the fields.
  async function addNote() {
    // A part left blank, or made up of spaces, is sent as undefined, and InspectionNote then shows
    // the kind without " · ".
    const part = form.values.part.trim() || undefined;
    const description = form.values.description.trim();
    // Counts after trimming: "  ok  " has 2 characters left and is refused, while "rip" passes.
    if (description.length < 3) {
      return saving.setError('Describe what you found (at least 3 characters).');
    }
    await saving.run(async () => {
      // The order matters: the form is emptied only once the note has been saved and handed over.
      // If the request fails, neither step runs and the typed text stays for another try. The
      // chosen kind isn't part of the form, so it stays selected after a save.
      onAdded(await addInspectionNote(saleId, { kind, part, description }));
      form.reset();
    });
  }

  return (
    <View style={styles.form}>
      <FormLockContext value={saving.busy}>
        <ChoiceChips label="Type" options={kinds} chosen={kind} onPress={setKind} />
        <TextField
          hasHiddenLabel
          label="Panel or area"
          placeholder="Panel or area (optional), e.g. Rear bumper"
          maxLength={80}
          {...form.getFieldProps('part')}
        />
        <TextField
          hasHiddenLabel
          multiline
          label="What you found"
          placeholder="What you found"
          maxLength={2000}
          {...form.getFieldProps('description')}
        />
      </FormLockContext>
      {saving.error ? <AppText kind="error">{saving.error}</AppText> : null}
      <Button
        fullWidth
        size="sm"
        variant="outline"
        label="Add note"
        loading={saving.busy}
        onPress={addNote}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  note: { gap: 4, paddingTop: 12, borderTopWidth: 1, borderTopColor: Colors.border },
  form: { gap: 12, paddingTop: 12, borderTopWidth: 1, borderTopColor: Colors.border },
});
