import type { ComponentProps } from 'react';
import { SELL_FIELDS } from '@/features/sell/wizard/form/fieldTable';
import type { SellFieldName, SellForm } from '@/features/sell/wizard/form/sellForm';
import { Field } from './Field';
import { FieldInput } from './FieldInput';

/** The fields that hold a text. */
export type TextFieldName = {
  [Name in SellFieldName]: string extends SellForm[Name] ? Name : never;
}[SellFieldName];

interface FormTextFieldProps
  extends Omit<ComponentProps<typeof FieldInput>, 'value' | 'onChange' | 'onBlur'> {
  name: TextFieldName;
}

/** A text input that needs nothing but its field. */
export const FormTextField = ({ name, ...input }: FormTextFieldProps) => (
  <Field name={name}>
    {(field) => <FieldInput maxLength={SELL_FIELDS[name].maxLength} {...input} {...field} />}
  </Field>
);
