/*
 * Draws one question of the warranty form: chips if the field has options, otherwise a text input.
 * Both show the value held by the form and write changes through `form.edit`.
 */
import { StyleSheet, type TextInputProps, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { FieldLabel } from '@/ui/FieldLabel';
import { FormField } from '@/ui/FormField';
import { pageStyles } from '@/ui/pageStyles';
import type { WarrantyFormState } from './useWarrantyForm';
import type { WarrantyField, WarrantyForm } from './warrantyFields';

/**
 * Spread after the keyboard chosen by `kind`, so an entry here wins: `email` gets 'email-address'
 * instead of 'default'. A key without an entry adds nothing.
 */
const inputProps: Partial<Record<keyof WarrantyForm, TextInputProps>> = {
  firstName: { autoComplete: 'given-name' },
  lastName: { autoComplete: 'family-name' },
  email: {
    autoComplete: 'email',
    keyboardType: 'email-address',
    autoCapitalize: 'none',
    autoCorrect: false,
  },
  phone: { autoComplete: 'tel', keyboardType: 'phone-pad' },
  addressLine1: { autoComplete: 'address-line1' },
  addressLine2: { autoComplete: 'address-line2' },
  postcode: { autoComplete: 'postal-code' },
};

interface WarrantyFieldRowProps {
  /**
   * Accepts any key of the form, so that `CoverSection` can pass questions it builds in place,
   * such as `repairLimit`.
   */
  field: Pick<WarrantyField, 'label' | 'kind' | 'options' | 'optional'> & { key: keyof WarrantyForm };
  form: WarrantyFormState;
}

export function WarrantyFieldRow({
  field: { key, label, kind, options, optional },
  form,
}: WarrantyFieldRowProps) {
  const edit = (value: string) => form.edit(key, value);
  if (!options) {
    // An optional date called "Start" would read "Start (optional) — YYYY-MM-DD"; a required text
    // field keeps its plain label.
    const notes = [optional && ' (optional)', kind === 'date' && ' — YYYY-MM-DD'].filter(Boolean);
    return (
      <FormField
        label={label + notes.join('')}
        keyboardType={kind === 'number' ? 'decimal-pad' : 'default'}
        {...inputProps[key]}
        {...form.getFieldProps(key)}
        onChangeText={edit}
      />
    );
  }
  // Chips don't use `getFieldProps`, so this branch reads the error and registers the row's
  // position itself.
  const error = form.error(key);
  return (
    <View ref={form.row(key)} style={styles.question}>
      <FieldLabel text={label} style={pageStyles.label} />
      <ChoiceChips label={label} options={options} chosen={form.values[key]} onPress={edit} />
      {error ? <AppText kind="error">{error}</AppText> : null}
    </View>
  );
}

const styles = StyleSheet.create({ question: { gap: 8 } });
