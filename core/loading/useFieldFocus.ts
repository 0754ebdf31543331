import { useRef } from 'react';
import type { TextInputInstance } from 'react-native';

/** Leads through the text fields of a form: with the keyboard's action key, and to one that is wrong. */
export function useFieldFocus<Name extends string>(order: readonly Name[]) {
  const inputs = useRef<Partial<Record<Name, TextInputInstance | null>>>({});
  const focus = (name: Name) => inputs.current[name]?.focus();
  return {
    focus,
    /** Gives a text field its place: `<TextField label="Town" {...place('town')} />`. */
    getFieldProps: (name: Name) => {
      const next = order.includes(name) ? order[order.indexOf(name) + 1] : undefined;
      return {
        ref: (input: TextInputInstance | null) => {
          inputs.current[name] = input;
        },
        ...(next && { onNext: () => focus(next) }),
      };
    },
  };
}
