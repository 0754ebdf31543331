import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import { ChoiceRow } from '@/ui/ChoiceRow';
import { Field } from './Field';

type RadioFieldName = 'listingType' | 'auctionStartMode';

interface RadioOption<Value> extends Pick<ComponentProps<typeof ChoiceRow>, 'label' | 'note' | 'icon'> {
  value: Value;
}

interface RadioFieldProps<Name extends RadioFieldName> {
  name: Name;
  label: string;
  options: readonly RadioOption<SellForm[Name]>[];
}

export const RadioField = <Name extends RadioFieldName>({ name, label, options }: RadioFieldProps<Name>) => (
  <Field name={name}>
    {({ value: chosen, onChange }) => (
      <View role="radiogroup" aria-label={label} style={styles.options}>
        {options.map(({ value, ...row }) => (
          <ChoiceRow key={value} {...row} isChosen={value === chosen} onPress={() => onChange(value)} />
        ))}
      </View>
    )}
  </Field>
);

const styles = StyleSheet.create({ options: { gap: 10 } });
