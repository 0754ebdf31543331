import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import { ChoiceRow } from '@/ui/ChoiceRow';
import { Field } from './Field';

type WayName = 'listingType' | 'auctionStartMode';

interface Way<Value> extends Pick<ComponentProps<typeof ChoiceRow>, 'label' | 'note' | 'icon'> {
  value: Value;
}

interface RadioFieldProps<Name extends WayName> {
  name: Name;
  label: string;
  ways: readonly Way<SellForm[Name]>[];
}

/** One way of two, each with what it means. */
export const RadioField = <Name extends WayName>({ name, label, ways }: RadioFieldProps<Name>) => (
  <Field name={name}>
    {({ value: chosen, onChange }) => (
      <View role="radiogroup" aria-label={label} style={styles.ways}>
        {ways.map(({ value, ...row }) => (
          <ChoiceRow key={value} {...row} isChosen={value === chosen} onPress={() => onChange(value)} />
        ))}
      </View>
    )}
  </Field>
);

const styles = StyleSheet.create({ ways: { gap: 10 } });
