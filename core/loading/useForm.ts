import { useState } from 'react';
import { announce } from '@/platform/announce';
import { useFieldFocus } from './useFieldFocus';

/** Says what is wrong with a value, or null. */
type Rule<Values, Name extends keyof Values> = (value: Values[Name], values: Values) => string | null;

type TextFieldName<Values> = {
  [Name in keyof Values]: Values[Name] extends string ? Name : never;
}[keyof Values] &
  string;

interface FormOptions<Values> {
  /** What the form starts with: empty values, a record, or a draft. */
  initialValues: Values;
  rules?: { [Name in keyof Values]?: Rule<Values, Name> };
  /** The text fields in the order in which the keyboard's action key leads through them. */
  order?: readonly TextFieldName<Values>[];
  /** Brings an answer into view that isn't a text, where it's the first thing that is wrong. */
  reveal?: (name: keyof Values) => void;
  /** The person has changed something, and an answer to the form as it was is old news. */
  onChange?: () => void;
}

/**
 * The values of a form with what is wrong with them. A field's error shows once the person has left it, and goes when
 * they come back to mend it.
 */
export function useForm<Values extends object>({
  initialValues,
  rules,
  order = [],
  reveal,
  onChange,
}: FormOptions<Values>) {
  const [edits, setEdits] = useState<Partial<Values>>({});
  const [checked, setChecked] = useState<readonly (keyof Values)[]>([]);
  const { focus, getFieldProps } = useFieldFocus<TextFieldName<Values>>(order);
  const values = { ...initialValues, ...edits };

  const validateField = <Name extends keyof Values>(name: Name) =>
    rules?.[name]?.(values[name], values) ?? null;
  const error = (name: keyof Values) => (checked.includes(name) ? validateField(name) : null);

  function set(changes: Partial<Values>) {
    setEdits((previous) => ({ ...previous, ...changes }));
    setChecked((previous) => previous.filter((name) => !(name in changes)));
    onChange?.();
  }

  return {
    values,
    set,
    /** What to show under a field that isn't a text input. */
    error,
    /** Ties a text input to its value: `<TextField label="Town" {...form.text('town')} />`. */
    getFieldProps: (name: TextFieldName<Values>) => ({
      ...getFieldProps(name),
      value: values[name] as string,
      error: error(name),
      onChangeText: (text: string) => set({ [name]: text } as Partial<Values>),
      onBlur: () => setChecked((previous) => [...previous, name]),
    }),
    /** Shows everything that is wrong and leads to the first of it. Gives whether the form may be sent. */
    validate: (): boolean => {
      const names = Object.keys(values) as (keyof Values)[];
      setChecked(names);
      const firstInvalidText = order.find((name) => validateField(name));
      const firstInvalid = names.find((name) => validateField(name));
      if (!firstInvalid) return true;
      const isRevealed = reveal && !order.some((name) => name === firstInvalid);
      if (isRevealed) reveal(firstInvalid);
      else if (firstInvalidText) focus(firstInvalidText);
      announce(validateField(isRevealed ? firstInvalid : (firstInvalidText ?? firstInvalid)) ?? '');
      return false;
    },
    isChanged: Object.keys(edits).length > 0,
    /** Back to what it started with, or to the record that has been saved. */
    reset: () => {
      setEdits({});
      setChecked([]);
    },
  };
}
