import type { ReactNode } from 'react';
import type { StyleProp, ViewInstance, ViewStyle } from 'react-native';
import { View } from 'react-native';
import { getVisibleFieldError } from '@/features/sell/wizard/fieldErrors';
import type { SellFieldName, SellForm } from '@/features/sell/wizard/form/sellForm';
import { useSellForm, useSellWizard, useWizardState } from '@/features/sell/wizard/useSellWizard';

export interface FieldControls<Value> {
  value: Value;
  onChange: (value: Value) => void;
  /** Call this on blur, so that the field shows its error. */
  onBlur: () => void;
  error: string | null;
  /** Whether the field was touched and has no error. `false` for empty text. */
  isValid: boolean;
}

interface FieldProps<Name extends SellFieldName> {
  name: Name;
  style?: StyleProp<ViewStyle>;
  /** Renders the control: `(field) => <FieldInput label="YEAR" required {...field} />`. */
  children: (field: FieldControls<SellForm[Name]>) => ReactNode;
}

/**
 * Connects a control to a field of the form. Typing re-renders this component, not the whole step.
 * `wizard.fieldViews` stores its view, so that the screen can scroll to it.
 */
export function Field<Name extends SellFieldName>({ name, style, children }: FieldProps<Name>) {
  const wizard = useSellWizard();
  const value = useSellForm((form) => form[name]);
  const error = useWizardState(() => getVisibleFieldError(wizard, name));
  const isTouched = useWizardState(({ touchedFields }) => touchedFields.has(name));

  function registerView(view: ViewInstance | null) {
    if (!view) return;
    wizard.fieldViews.set(name, view);
    return () => {
      wizard.fieldViews.delete(name);
    };
  }

  return (
    <View ref={registerView} style={style}>
      {children({
        value,
        error,
        isValid: isTouched && !error && value !== '',
        onChange: (answer) => wizard.change({ [name]: answer } as Partial<SellForm>),
        onBlur: () => wizard.touch(name),
      })}
    </View>
  );
}
