/*
 * Lists the entries of `legalForms` as radio rows and leaves the state to the parent, which passes
 * `chosen` and hears of a press through `onChoose`. The note for sole traders appears under the
 * rows while that form is chosen.
 */
import { StyleSheet, View } from 'react-native';
import { type DealerBusinessType, legalForms } from '@/data/dealership/dealerKyc';
import { ChoiceRow } from '@/ui/ChoiceRow';
import { Words } from '@/ui/Words';

interface LegalFormChoiceProps {
  chosen: DealerBusinessType;
  disabled?: boolean;
  /**
   * The value is the pressed row's key in `legalForms`, which `Object.entries` types as a plain
   * string, hence the cast below.
   */
  onChoose: (businessType: DealerBusinessType) => void;
  /** What being a sole trader changes. */
  soleTraderNote: string;
}

/** Asks whether a dealership is a company or one person's business. */
export const LegalFormChoice = ({ chosen, disabled, onChoose, soleTraderNote }: LegalFormChoiceProps) => (
  <View role="radiogroup" aria-label="Business type" style={styles.choices}>
    {Object.entries(legalForms).map(([value, { title, hint }]) => (
      <ChoiceRow
        key={value}
        label={title}
        note={hint}
        isChosen={value === chosen}
        disabled={disabled}
        onPress={() => onChoose(value as DealerBusinessType)}
      />
    ))}
    {chosen === 'SOLE_PROPRIETORSHIP' ? <Words kind="note">{soleTraderNote}</Words> : null}
  </View>
);

const styles = StyleSheet.create({ choices: { gap: 8 } });
