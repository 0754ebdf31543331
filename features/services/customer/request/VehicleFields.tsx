/*
 * Edits one vehicle of a request. The values live in the parent: each keystroke goes up through
 * `onChange` as a change to one field, and the new text comes back in `vehicle`. Length limits
 * come from the same table that cuts restored drafts, so a field and its draft agree.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { FormField } from '@/ui/FormField';
import { SideBySide } from '@/ui/SideBySide';
import { TextLink } from '@/ui/TextLink';
import { type RequestedVehicle, vehicleMaxLengths } from './requestFormRules';

interface VehicleFieldsProps {
  vehicle: RequestedVehicle;
  /**
   * Shown as given, so it has to count from 1 to match the vehicle numbers in the messages of
   * `serviceRequestError`.
   */
  number: number;
  onChange: (changes: Partial<RequestedVehicle>) => void;
  /** Missing if there is only one vehicle. */
  onRemove?: () => void;
}

type TextName = keyof typeof vehicleMaxLengths;

export function VehicleFields({ vehicle, number, onChange, onRemove }: VehicleFieldsProps) {
  // Builds the props that the text fields share. The year field sets its own `onChangeText` after
  // spreading these, and must keep that order because the later prop wins. Its handler drops
  // non-digits, so "20a1" becomes "201".
  const text = (name: TextName) => ({
    maxLength: vehicleMaxLengths[name],
    value: vehicle[name],
    onChangeText: (value: string) => onChange({ [name]: value }),
  });
  return (
    <Card padded style={styles.card}>
      <View style={styles.heading}>
        <AppText kind="cardTitle">{`Vehicle ${number}`}</AppText>
        {onRemove ? (
          <TextLink
            role="button"
            label="Remove"
            accessibilityLabel={`Remove vehicle ${number}`}
            onPress={onRemove}
          />
        ) : null}
      </View>
      <FormField
        label="Registration (or make and model)"
        placeholder="AB12 CDE"
        autoCapitalize="characters"
        {...text('registration')}
      />
      <SideBySide>
        <FormField label="Make" placeholder="Vehicle make" autoCapitalize="words" {...text('make')} />
        <FormField label="Model" placeholder="Vehicle model" autoCapitalize="words" {...text('model')} />
      </SideBySide>
      <FormField
        label="Year"
        placeholder="2021"
        inputMode="numeric"
        {...text('year')}
        onChangeText={(year) => onChange({ year: year.replace(/\D/g, '') })}
      />
      <FormField
        multiline
        label="Vehicle notes"
        placeholder="Condition, access or equipment"
        {...text('notes')}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16 },
  heading: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
