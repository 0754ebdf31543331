/*
 * Draws the customer's part of the warranty form: contact and address questions, buttons to the
 * two notices, and the consent box. It keeps no state; the questions write through `form.edit`,
 * and the box sets `consent` directly.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { settings } from '@/core/settings';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { CheckField } from '@/ui/CheckField';
import { Section } from '@/ui/Section';
import type { WarrantyFormState } from './useWarrantyForm';
import { WarrantyFieldRow } from './WarrantyFieldRow';
import { customerFields } from './warrantyFields';

/**
 * A new question belongs in `customerFields`, because its row here, its empty start value and its
 * rule in `useWarrantyForm` are all made from that list. The consent box isn't in the list, so it
 * registers its own position with `form.row`, under the key that its rule uses.
 */
export function CustomerSection({ form }: { form: WarrantyFormState }) {
  const navigation = useNavigation();
  return (
    <Section title="3. Your contact and address">
      <Card padded style={styles.card}>
        {customerFields.map((field) => (
          <WarrantyFieldRow key={field.key} field={field} form={form} />
        ))}
      </Card>
      <Button
        variant="outline"
        label="Read warranty order information"
        onPress={() => navigation.navigate('WarrantyTerms')}
      />
      <Button
        variant="outline"
        label="Read Privacy Policy"
        onPress={() => navigation.navigate('PrivacyPolicy')}
      />
      <View ref={form.row('consent')}>
        <CheckField
          label={`I agree to the warranty order information and Privacy Policy. Velostra may use and share these details with ${settings.WARRANTY_BROKER_NAME} and ${settings.WARRANTY_PROVIDER_NAME} to arrange the warranty and send order updates. Payment does not activate cover; issuance and confirmed cover dates are separate.`}
          value={form.values.consent}
          onChange={(consent) => form.set({ consent })}
        />
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({ card: { gap: 16 } });
