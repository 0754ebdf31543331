import type { ComponentProps } from 'react';
import { SELL_FIELDS } from '@/features/sell/wizard/form/fieldTable';
import type { SellFieldName, SellForm } from '@/features/sell/wizard/form/sellForm';
import { Field } from './Field';
import { FieldInput } from './FieldInput';

/** The names of the fields of type `string`. */
export type TextFieldName = {
  [Name in SellFieldName]: string extends SellForm[Name] ? Name : never;
}[SellFieldName];

interface FormTextFieldProps
  extends Omit<ComponentProps<typeof FieldInput>, 'value' | 'onChange' | 'onBlur'> {
  name: TextFieldName;
}

export const FormTextField = ({ name, ...input }: FormTextFieldProps) => (
  <Field name={name}>
    {(field) => <FieldInput maxLength={SELL_FIELDS[name].maxLength} {...input} {...field} />}
  </Field>
);
