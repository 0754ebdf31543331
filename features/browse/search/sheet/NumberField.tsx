import { TextField, type TextFieldProps } from '@/ui/TextField';
import { readDecimal, readDigits } from './sheetRules';

interface NumberFieldProps extends Omit<TextFieldProps, 'onChangeText' | 'keyboardType'> {
  decimal?: boolean;
  /** Called with the number as text, without any other characters. */
  onChangeNumber: (figure: string) => void;
}

export const NumberField = ({ decimal = false, onChangeNumber, ...field }: NumberFieldProps) => (
  <TextField
    placeholder="Any"
    maxLength={10}
    {...field}
    keyboardType={decimal ? 'decimal-pad' : 'number-pad'}
    onChangeText={(text) => onChangeNumber(decimal ? readDecimal(text) : readDigits(text))}
  />
);
