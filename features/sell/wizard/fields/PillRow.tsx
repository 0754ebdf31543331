import { StyleSheet, View } from 'react-native';
import type { SellOption } from '@/features/sell/wizard/form/sellOptions';
import { AppText } from '@/ui/AppText';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { SL } from './SL';

interface PillRowProps {
  label: string;
  options: readonly SellOption[];
  value: string;
  onSelect: (value: string) => void;
  required?: boolean;
  error?: string | null;
}

/** The choice can be changed, but not cleared. */
export const PillRow = ({ label, options, value, onSelect, required, error }: PillRowProps) => (
  <View style={styles.field}>
    <SL label={label} required={required} />
    <ChoiceChips
      label={label}
      options={options.map(({ v, l }) => ({ value: v, label: l }))}
      chosen={value}
      onPress={onSelect}
    />
    {error ? <AppText kind="error">{error}</AppText> : null}
  </View>
);

const styles = StyleSheet.create({ field: { gap: 8 } });
