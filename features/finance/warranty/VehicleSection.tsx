/*
 * Draws the vehicle's part of the warranty form, in the order it is filled in: registration,
 * lookup button, other details, confirmation. `lookup.find` reads the registration from the form
 * and writes the details it finds back, for the user to check and confirm. Any later edit of a
 * vehicle field clears the confirmation.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { CheckField } from '@/ui/CheckField';
import { FormField } from '@/ui/FormField';
import { Section } from '@/ui/Section';
import type { useRegistrationLookup } from './useRegistrationLookup';
import type { WarrantyFormState } from './useWarrantyForm';
import { WarrantyFieldRow } from './WarrantyFieldRow';
import { vehicleFields } from './warrantyFields';

interface VehicleSectionProps {
  form: WarrantyFormState;
  /**
   * Must be created from the same `form`, or the button would fill in a form that isn't displayed
   * here.
   */
  lookup: ReturnType<typeof useRegistrationLookup>;
  /** Whether the listing's vehicle is still loading. */
  isLoading: boolean;
}

/**
 * Relies on the registration being the first field once the category is removed. Another field
 * placed before it would appear above the lookup button instead.
 */
const [registration, ...others] = vehicleFields.filter(({ key }) => key !== 'vehicleCategory');

/**
 * The fault description appears only for the answer 'KNOWN'. Its `onChangeText` comes after the
 * spread props so that it replaces theirs; without `form.edit`, a changed description would leave
 * the old confirmation ticked.
 */
export const VehicleSection = ({ form, lookup, isLoading }: VehicleSectionProps) => (
  <Section title="2. Your vehicle">
    <Card padded style={styles.card}>
      {registration ? <WarrantyFieldRow field={registration} form={form} /> : null}
      <Button
        fullWidth
        variant="outline"
        label="Find vehicle — DVLA & MOT"
        loading={lookup.busy}
        disabled={isLoading}
        onPress={lookup.find}
      />
      {lookup.note ? (
        <AppText kind="note" role="status">
          {lookup.note}
        </AppText>
      ) : null}
      {others.map((field) => (
        <WarrantyFieldRow key={field.key} field={field} form={form} />
      ))}
      {form.values.knownFaults === 'KNOWN' ? (
        <View ref={form.row('faultDetails')}>
          <FormField
            multiline
            label="Describe known faults"
            {...form.getFieldProps('faultDetails')}
            maxLength={2000}
            onChangeText={(text) => form.edit('faultDetails', text)}
          />
        </View>
      ) : null}
    </Card>
    <View ref={form.row('detailsConfirmed')}>
      <CheckField
        label="I have checked the vehicle details, current mileage, category and service history and confirm they are accurate. Known or pre-existing faults are not a promise of cover."
        value={form.values.detailsConfirmed}
        disabled={isLoading}
        onChange={(detailsConfirmed) => form.set({ detailsConfirmed })}
      />
    </View>
  </Section>
);

const styles = StyleSheet.create({ card: { gap: 16 } });
