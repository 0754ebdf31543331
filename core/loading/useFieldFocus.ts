import { useRef } from 'react';
import type { TextInputInstance } from 'react-native';

/** Moves the focus between the text fields of a form, for example with the keyboard's "next" key. */
export function useFieldFocus<Name extends string>(order: readonly Name[]) {
  const inputs = useRef<Partial<Record<Name, TextInputInstance | null>>>({});
  const focus = (name: Name) => inputs.current[name]?.focus();
  return {
    focus,
    /** For a text field: `<TextField label="Town" {...getFieldProps('town')} />`. */
    getFieldProps: (name: Name) => {
      const nextNames = order.includes(name) ? order.slice(order.indexOf(name) + 1) : [];
      // The form may hide some fields.
      const focusNext = () =>
        nextNames
          .map((next) => inputs.current[next])
          .find(Boolean)
          ?.focus();
      return {
        ref: (input: TextInputInstance | null) => {
          inputs.current[name] = input;
        },
        ...(nextNames.length > 0 && { onNext: focusNext }),
      };
    },
  };
}
