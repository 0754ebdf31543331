import type { ReactNode } from 'react';
import type { StyleProp, ViewInstance, ViewStyle } from 'react-native';
import { View } from 'react-native';
import { getVisibleFieldError } from '@/features/sell/wizard/fieldErrors';
import type { SellFieldName, SellForm } from '@/features/sell/wizard/form/sellForm';
import { useSellForm, useSellWizard, useWizardState } from '@/features/sell/wizard/useSellWizard';

export interface FieldControls<Value> {
  value: Value;
  onChange: (value: Value) => void;
  /** The seller has left the field: from now on its error shows. */
  onBlur: () => void;
  error: string | null;
  /** The seller has left it, and nothing is wrong with it. */
  isValid: boolean;
}

interface FieldProps<Name extends SellFieldName> {
  name: Name;
  style?: StyleProp<ViewStyle>;
  /** Draws the control: `(field) => <FieldInput label="YEAR" required {...field} />`. */
  children: (field: FieldControls<SellForm[Name]>) => ReactNode;
}

/**
 * Ties a control to its field of the form. It alone is drawn again when the answer changes, so that typing stays instant
 * in the longest step. It also is where a notice about this field leads.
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
