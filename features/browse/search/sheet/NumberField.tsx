import { TextField, type TextFieldProps } from '@/ui/TextField';
import { readDecimal, readDigits } from './sheetRules';

interface NumberFieldProps extends Omit<TextFieldProps, 'onChangeText' | 'keyboardType'> {
  decimal?: boolean;
  /** Gets the figure alone, as text; nothing for an empty field. */
  onChangeNumber: (figure: string) => void;
}

/** A limit that is typed. Whatever isn't part of the figure is dropped. */
export const NumberField = ({ decimal = false, onChangeNumber, ...field }: NumberFieldProps) => (
  <TextField
    placeholder="Any"
    maxLength={10}
    {...field}
    keyboardType={decimal ? 'decimal-pad' : 'number-pad'}
    onChangeText={(text) => onChangeNumber(decimal ? readDecimal(text) : readDigits(text))}
  />
);
