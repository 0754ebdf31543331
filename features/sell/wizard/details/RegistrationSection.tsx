/*
 * Takes the registration plate and the mileage, and looks up the vehicle behind the plate. Typing
 * goes to the lookup store's `handlePlateChange` rather than to the field's own `onChange`, since
 * a change of plate may also start a lookup. `LookupControls` asks the wizard for the store with
 * the same creator function and shows how the lookup is going. If the registration is locked, the
 * plate is not editable and the controls are absent.
 */
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { Field } from '@/features/sell/wizard/fields/Field';
import { FormTextField } from '@/features/sell/wizard/fields/FormTextField';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { vehicleTitle } from '@/features/sell/wizard/form/formValues';
import { isFieldLocked } from '@/features/sell/wizard/form/lockedFields';
import { useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { StatusNote } from '@/ui/StatusNote';
import { TextField } from '@/ui/TextField';
import { FontFamily } from '@/ui/tokens';
import { createRegistrationLookupStore } from './registrationLookup';

export function RegistrationSection() {
  const wizard = useSellWizard();
  // Used here for its handlers only, without subscribing. Progress of a lookup therefore
  // re-renders `LookupControls`, not the text field that the seller is typing in.
  const lookup = wizard.getStore(createRegistrationLookupStore);
  const isLocked = isFieldLocked(wizard, 'vrm');

  function handleSubmit() {
    // Read at the moment of submitting, because a value captured during rendering could be out of
    // date. When neither is set, for instance after a lookup that found nothing, submitting tries
    // again.
    const { busy, found } = lookup.getState();
    // Don't repeat a running or successful lookup: `handlePlateChange` may have started it.
    if (!busy && !found) void lookup.lookUp();
  }

  return (
    <SectionBox title="Registration (VRM) *">
      <AppText kind="note">
        {isLocked
          ? 'You can’t change the registration of an approved listing.'
          : 'Enter the UK registration plate and tap Analyse to auto-fill vehicle details.'}
      </AppText>
      <Field name="vrm">
        {({ value, onBlur, error }) => (
          <TextField
            hasHiddenLabel
            label="Registration"
            placeholder="e.g. AB12 CDE"
            placeholderTextColor={Colors.blackAlpha55}
            autoCapitalize="characters"
            autoComplete="off"
            autoCorrect={false}
            spellCheck={false}
            maxFontSizeMultiplier={1.1}
            editable={!isLocked}
            value={value}
            onChangeText={lookup.handlePlateChange}
            onSubmitEditing={handleSubmit}
            onBlur={onBlur}
            error={error}
            style={[styles.plate, !value && styles.placeholder]}
          />
        )}
      </Field>
      {isLocked ? null : <LookupControls />}
      <FormTextField
        required
        name="mileage"
        label="MILEAGE"
        placeholder="e.g. 45000"
        keyboardType="number-pad"
      />
    </SectionBox>
  );
}

/**
 * Button and result of the lookup. Unlike the keyboard's submit key, the button has no check for
 * `found`, so the seller can repeat a successful lookup.
 */
function LookupControls() {
  const lookup = useSellWizard().getStore(createRegistrationLookupStore);
  // Subscribes to the whole state. An error takes precedence over a found vehicle: if both are
  // set, only the error is shown, so that an old result doesn't look like the answer to the failed
  // request.
  const { busy, found, error } = useStore(lookup);
  return (
    <>
      <Button
        fullWidth
        variant="outline"
        label="ANALYSE DATA"
        loading={busy}
        onPress={lookup.lookUp}
        icon="search-outline"
      />
      {error ? <StatusNote tone="waiting" isAlert icon="alert-circle-outline" text={error} /> : null}
      {found && !error ? (
        <View role="status" style={styles.found}>
          <Ionicons name="checkmark-circle" size={24} color={Colors.success} />
          <View style={styles.foundTexts}>
            <AppText kind="cardTitle">{vehicleTitle(found)}</AppText>
            <AppText kind="note">DVLA data loaded — these fields are auto-filled but editable.</AppText>
          </View>
        </View>
      ) : null}
    </>
  );
}

/**
 * `placeholder` comes after `plate` in the style array, so while the field is empty its size 20
 * and spacing 1 replace 30 and 3.
 */
const styles = StyleSheet.create({
  // Number plates look the same in both themes.
  plate: {
    minHeight: 72,
    paddingHorizontal: 8,
    borderWidth: 2,
    borderColor: Colors.vehicleImportInk,
    backgroundColor: Colors.plateYellow,
    fontFamily: FontFamily.black,
    fontSize: 30,
    letterSpacing: 3,
    textAlign: 'center',
    color: Colors.vehicleImportInk,
  },
  // The placeholder is longer than a registration, and must fit on small phones.
  placeholder: { fontSize: 20, letterSpacing: 1 },
  found: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  foundTexts: { flex: 1, gap: 2 },
});
