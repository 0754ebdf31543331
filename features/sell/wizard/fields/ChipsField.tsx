/*
 * Connects a `PillRow` to the form field with the given name: `Field` supplies the value, change
 * handler and error, and callers pass the other props.
 */
import type { ComponentProps } from 'react';
import { Field } from './Field';
import type { TextFieldName } from './FormTextField';
import { PillRow } from './PillRow';

interface ChipsFieldProps extends Omit<ComponentProps<typeof PillRow>, 'value' | 'onSelect' | 'error'> {
  name: TextFieldName;
}

export const ChipsField = ({ name, ...row }: ChipsFieldProps) => (
  <Field name={name}>
    {({ value, onChange, error }) => <PillRow {...row} value={value} onSelect={onChange} error={error} />}
  </Field>
);
