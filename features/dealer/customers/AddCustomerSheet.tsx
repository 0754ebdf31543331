/*
 * Collects a customer's details in a bottom sheet and creates a lead from them. The text fields,
 * the listing search and the chosen chips share one form object, so a single reset clears the lot.
 * Creating validates, sends the trimmed values and hands the result to `onCreated`; only then does
 * the sheet close and reset, so a failure leaves the input in place for another try.
 */
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { useLoad } from '@/core/loading/useLoad';
import { fetchAllMyListings } from '@/data/listings/ownListings';
import { haptics } from '@/platform/haptics';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { ChipButton } from '@/ui/ChipButton';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { Colors } from '@/ui/colors';
import { FieldLabel } from '@/ui/FieldLabel';
import { Pressable } from '@/ui/Pressable';
import { RowsCard } from '@/ui/RowsCard';
import { SearchField } from '@/ui/SearchField';
import { TextField } from '@/ui/TextField';
import { findListings, sourceLabels, toAssigneeOptions, toListingOption } from './leadRules';
import { createLead, type Lead, type LeadSource } from './leads';
import type { LeadActions } from './useLeadActions';

/**
 * Includes `search`, which is used to find a listing and is never sent. The source starts as
 * `walk_in`, so leaving those chips alone creates a walk-in.
 */
const emptyForm = {
  name: '',
  email: '',
  phone: '',
  notes: '',
  search: '',
  listingId: '',
  source: 'walk_in' as LeadSource,
  assignedToId: '',
};

/**
 * `Object.entries` types its keys as plain strings, hence the cast. The labels don't change, so
 * this is built once and not on each render.
 */
const sources = Object.entries(sourceLabels).map(([value, label]) => ({ value: value as LeadSource, label }));

interface AddCustomerSheetProps {
  visible: boolean;
  onClose: () => void;
  staffOptions: LeadActions['staffOptions'];
  /**
   * Receives whatever `createLead` returned, which may be undefined, so a caller can't count on
   * getting a lead.
   */
  onCreated: (lead: Lead | undefined) => void;
}

/** Adds a customer manually, such as a caller. If the sheet is closed before saving, it keeps what was typed. */
export function AddCustomerSheet({ visible, onClose, staffOptions, onCreated }: AddCustomerSheetProps) {
  const creating = useAction({ title: 'Error', fallbackMessage: 'Could not create lead.' });
  // The listings are wanted only while the sheet is visible. Until they arrive the list is empty,
  // and the rest of the form works without them.
  const { data: listings = [] } = useLoad(async () => (await fetchAllMyListings()).map(toListingOption), {
    enabled: visible,
  });
  // A name is the one thing required, and one made of spaces alone fails too. Email and phone have
  // no rule here, so leaving them blank or mistyping them doesn't fail this check.
  const { values, set, getFieldProps, validate, reset } = useForm({
    initialValues: emptyForm,
    rules: { name: (name) => (name.trim() ? null : 'Enter the prospective buyer’s name.') },
    order: ['name', 'email', 'phone'],
  });
  const { search, listingId, source, assignedToId } = values;
  // Undefined if nothing is chosen, and also if the chosen id isn't among the loaded listings. In
  // the second case the chip reads 'Selected vehicle' instead of a title.
  const selectedListing = listings.find(({ id }) => id === listingId);

  async function handleCreateLead() {
    if (!validate()) return;
    // Turns a field left blank into undefined rather than sending an empty text: three spaces give
    // undefined, and ' 07 ' gives '07'.
    const trimOrUndefined = (input: string) => input.trim() || undefined;
    // `onCreated` runs inside the action, so it is called only after `createLead` has succeeded,
    // and the sheet stays busy until then.
    const isCreated = await creating.run(async () =>
      onCreated(
        await createLead({
          buyerName: values.name.trim(),
          buyerEmail: trimOrUndefined(values.email),
          buyerPhone: trimOrUndefined(values.phone),
          notes: trimOrUndefined(values.notes),
          source,
          assignedToId: trimOrUndefined(assignedToId),
          listingId: trimOrUndefined(listingId),
        }),
      ),
    );
    // Keeps the sheet open with its values, so the user can try again.
    if (!isCreated) return;
    haptics.success();
    onClose();
    // Clears the form here and not in `onClose`, which also runs when the user dismisses the sheet
    // and must keep what was typed.
    reset();
  }

  // While a listing is chosen, a chip to clear it takes the place of the search results. Choosing
  // a result also empties the search text, so clearing the choice later starts a new search.
  // Without staff options the assignment question is left out.
  return (
    <BottomSheet
      scroll
      avoidKeyboard
      title="Add Customer"
      visible={visible}
      busy={creating.busy}
      onClose={onClose}
      footer={<Button fullWidth label="Create Lead" loading={creating.busy} onPress={handleCreateLead} />}
    >
      <TextField label="NAME *" placeholder="Buyer's name" maxLength={200} {...getFieldProps('name')} />
      <TextField
        label="EMAIL"
        placeholder="alex@example.com"
        keyboardType="email-address"
        autoCapitalize="none"
        maxLength={254}
        {...getFieldProps('email')}
      />
      <TextField
        label="PHONE"
        placeholder="07…"
        keyboardType="phone-pad"
        maxLength={50}
        {...getFieldProps('phone')}
      />
      <View style={styles.question}>
        <FieldLabel text="INTERESTED IN VEHICLE (OPTIONAL)" />
        <SearchField
          label="Search your listings for this customer"
          placeholder="Search your listings..."
          value={search}
          onChangeText={(input) => set({ search: input })}
        />
        {listingId ? (
          <ChipButton
            role="button"
            label={`${selectedListing?.title ?? 'Selected vehicle'} · Clear`}
            onPress={() => set({ listingId: '', search: '' })}
          />
        ) : (
          <RowsCard>
            {findListings(listings, search).map(({ id, title, vrm }) => (
              <Pressable
                key={id}
                role="button"
                onPress={() => set({ listingId: id, search: '' })}
                style={styles.match}
              >
                <AppText numberOfLines={2} style={styles.title}>
                  {vrm ? `${title} · ${vrm}` : title}
                </AppText>
              </Pressable>
            ))}
          </RowsCard>
        )}
      </View>
      <TextField
        multiline
        label="NOTES"
        placeholder="Requirements, follow-ups…"
        maxLength={5000}
        {...getFieldProps('notes')}
      />
      <View style={styles.question}>
        <FieldLabel text="SOURCE" />
        <ChoiceChips
          label="Source"
          options={sources}
          chosen={source}
          onPress={(value) => set({ source: value })}
        />
      </View>
      {staffOptions.length > 0 ? (
        <View style={styles.question}>
          <FieldLabel text="ASSIGN TO" />
          <ChoiceChips
            label="Assign to"
            options={toAssigneeOptions(staffOptions)}
            chosen={assignedToId}
            onPress={(userId) => set({ assignedToId: userId })}
          />
        </View>
      ) : null}
    </BottomSheet>
  );
}

/**
 * The matches have a minimum height and no fixed one, so a title of two lines can make its row
 * taller.
 */
const styles = StyleSheet.create({
  question: { gap: 8 },
  match: { minHeight: 44, justifyContent: 'center', paddingVertical: 10 },
  title: { color: Colors.textPrimary },
});
