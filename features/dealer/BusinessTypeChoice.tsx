/*
 * Renders a radio group with one row per entry of `businessTypeOptions`. It keeps no state: the
 * parent passes the chosen value, and a press only reports the row's key through `onChoose`, so
 * the selection moves once the parent passes a new `chosen`. While that is SOLE_PROPRIETORSHIP, a
 * note follows the rows.
 */
import { StyleSheet, View } from 'react-native';
import { businessTypeOptions, type DealerBusinessType } from '@/data/dealership/dealerKyc';
import { AppText } from '@/ui/AppText';
import { ChoiceRow } from '@/ui/ChoiceRow';

interface BusinessTypeChoiceProps {
  chosen: DealerBusinessType;
  disabled?: boolean;
  onChoose: (businessType: DealerBusinessType) => void;
  soleTraderNote: string;
}

export const BusinessTypeChoice = ({
  chosen,
  disabled,
  onChoose,
  soleTraderNote,
}: BusinessTypeChoiceProps) => (
  <View role="radiogroup" aria-label="Business type" style={styles.choices}>
    {Object.entries(businessTypeOptions).map(([value, { title, hint }]) => (
      <ChoiceRow
        key={value}
        label={title}
        note={hint}
        isChosen={value === chosen}
        disabled={disabled}
        onPress={() => onChoose(value as DealerBusinessType)}
      />
    ))}
    {chosen === 'SOLE_PROPRIETORSHIP' ? <AppText kind="note">{soleTraderNote}</AppText> : null}
  </View>
);

const styles = StyleSheet.create({ choices: { gap: 8 } });
