/*
 * Draws the cover questions of the warranty form: vehicle category, repair limit, labour rate and
 * extras. It keeps no state: the option questions write to the shared form through
 * `WarrantyFieldRow`, and the extras through `form.set`. The prices in the text are fixed wording
 * and don't follow the choices.
 */
import { StyleSheet, View } from 'react-native';
import { settings } from '@/core/settings';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { CheckField } from '@/ui/CheckField';
import { toggleValue } from '@/ui/ChoiceChips';
import { Section } from '@/ui/Section';
import type { WarrantyFormState } from './useWarrantyForm';
import { WarrantyFieldRow } from './WarrantyFieldRow';
import { LABOUR_RATE_OPTIONS, REPAIR_LIMIT_OPTIONS, vehicleFields, WARRANTY_EXTRAS } from './warrantyFields';

/**
 * The category belongs to the vehicle's fields but is asked here; `VehicleSection` filters out the
 * same key, so the question appears once. Changing it still clears the vehicle confirmation.
 */
const category = vehicleFields.filter(({ key }) => key === 'vehicleCategory');

export function CoverSection({ form }: { form: WarrantyFormState }) {
  // The extras are a list, while `form.edit` takes a string, so each box replaces the whole list
  // through `form.set`. That leaves the vehicle confirmation as it was.
  const { extras } = form.values;
  return (
    <Section title="1. Choose your cover">
      <AppText>
        12 months. Standard car £360; standard SUV £445, including VAT, with a £2,000 single repair limit and
        £75/hour labour. Review the server-confirmed quote before payment.
      </AppText>
      <Card padded style={styles.card}>
        {category.map((field) => (
          <WarrantyFieldRow key={field.key} field={field} form={form} />
        ))}
        <WarrantyFieldRow
          field={{
            key: 'repairLimit',
            label: 'Single repair limit',
            kind: 'option',
            options: REPAIR_LIMIT_OPTIONS,
          }}
          form={form}
        />
        <WarrantyFieldRow
          field={{
            key: 'labourRate',
            label: 'Labour per hour',
            kind: 'option',
            options: LABOUR_RATE_OPTIONS,
          }}
          form={form}
        />
        <View>
          {WARRANTY_EXTRAS.map(({ code, label }) => (
            <CheckField
              key={code}
              label={label}
              value={extras.includes(code)}
              onChange={() => form.set({ extras: toggleValue(extras, code) })}
            />
          ))}
        </View>
      </Card>
      <AppText kind="note">
        {`Eligibility, covered components, repair limits, labour allowances and exclusions depend on the issued ${settings.WARRANTY_PROVIDER_NAME} plan. The requested start date is confirmed when issued.`}
      </AppText>
    </Section>
  );
}

const styles = StyleSheet.create({ card: { gap: 16 } });
