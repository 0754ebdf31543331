import type { ComponentProps } from 'react';
import { SELL_FIELDS } from '@/features/sell/wizard/form/fieldTable';
import type { SellFieldName, SellForm } from '@/features/sell/wizard/form/sellForm';
import { Field } from './Field';
import { FieldInput } from './FieldInput';

/** The fields that hold a text. */
export type TextName = {
  [Name in SellFieldName]: string extends SellForm[Name] ? Name : never;
}[SellFieldName];

interface TextAnswerProps extends Omit<ComponentProps<typeof FieldInput>, 'value' | 'onChange' | 'onBlur'> {
  name: TextName;
}

/** A text input that needs nothing but its field. */
export const TextAnswer = ({ name, ...input }: TextAnswerProps) => (
  <Field name={name}>
    {(field) => <FieldInput maxLength={SELL_FIELDS[name].maxLength} {...input} {...field} />}
  </Field>
);
