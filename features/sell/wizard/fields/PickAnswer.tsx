import type { ComponentProps } from 'react';
import { Field } from './Field';
import { PillRow } from './PillRow';
import type { TextName } from './TextAnswer';

interface PickAnswerProps extends Omit<ComponentProps<typeof PillRow>, 'value' | 'onSelect' | 'error'> {
  name: TextName;
}

/** A choice of a few that needs nothing but its field. */
export const PickAnswer = ({ name, ...row }: PickAnswerProps) => (
  <Field name={name}>
    {({ value, onChange, error }) => <PillRow {...row} value={value} onSelect={onChange} error={error} />}
  </Field>
);
