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
