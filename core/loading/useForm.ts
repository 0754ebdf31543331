import { useState } from 'react';
import { announce } from '@/platform/announce';
import { useFieldFocus } from './useFieldFocus';

/** Returns an error message, or null if the value is valid. */
type Rule<Values, Name extends keyof Values> = (value: Values[Name], values: Values) => string | null;

type TextFieldName<Values> = {
  [Name in keyof Values]: Values[Name] extends string ? Name : never;
}[keyof Values] &
  string;

interface FormOptions<Values> {
  initialValues: Values;
  rules?: { [Name in keyof Values]?: Rule<Values, Name> };
  /** The text fields in the order of the keyboard's "next" key. */
  order?: readonly TextFieldName<Values>[];
  /** Called by `validate` if the first invalid field isn't in `order`, to scroll to it. */
  reveal?: (name: keyof Values) => void;
  /** Called after each edit, usually to clear the error of an earlier request. */
  onChange?: () => void;
}

/**
 * Holds the values and errors of a form. A field shows its error after it has lost focus or the form was validated,
 * until the user edits the field.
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
    /** Returns the error message for a field that isn't a text input. */
    error,
    /** For a text field: `<TextField label="Town" {...form.getFieldProps('town')} />`. */
    getFieldProps: (name: TextFieldName<Values>) => ({
      ...getFieldProps(name),
      value: values[name] as string,
      error: error(name),
      onChangeText: (text: string) => set({ [name]: text } as Partial<Values>),
      onBlur: () => setChecked((previous) => [...previous, name]),
    }),
    /**
     * Shows all errors, and focuses the first invalid field in `order` unless it calls `reveal`. Returns whether the
     * form is valid.
     */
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
    /** Returns to `initialValues`, which may have changed since the form was opened. */
    reset: () => {
      setEdits({});
      setChecked([]);
    },
  };
}
