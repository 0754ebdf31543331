/*
 * Asks how the seller is related to the owner, with pills for the usual answers and a text field
 * that appears for the "other" option. The answer is spread over two form fields, which are kept
 * consistent by changing them together.
 */
import { StyleSheet, View } from 'react-native';
import { Field } from '@/features/sell/wizard/fields/Field';
import { FieldInput } from '@/features/sell/wizard/fields/FieldInput';
import { PillRow } from '@/features/sell/wizard/fields/PillRow';
import { SELL_FIELDS } from '@/features/sell/wizard/form/fieldTable';
import { OTHER_OPTION, type SellOption } from '@/features/sell/wizard/form/sellOptions';
import { useSellWizard } from '@/features/sell/wizard/useSellWizard';

interface RelationshipProps {
  /**
   * `select` and `other` must be from the same pair, both `departedRel` or both `notOwnerRel`. The
   * types don't enforce this.
   */
  select: 'departedRelSelect' | 'notOwnerRelSelect';
  other: 'departedRelOther' | 'notOwnerRelOther';
  label: string;
  placeholder: string;
  options: readonly SellOption[];
}

export function Relationship({ select, other, label, placeholder, options }: RelationshipProps) {
  // Needed to write both fields in one change: any choice but `OTHER_OPTION` also empties the
  // text, so no old explanation stays behind a different answer. The error belongs to the `select`
  // field, and moves from the pills to the text field once "other" is chosen.
  const wizard = useSellWizard();
  return (
    <Field name={select}>
      {({ value, error, onBlur }) => (
        <View style={styles.answers}>
          <PillRow
            required
            label={label}
            options={options}
            value={value}
            onSelect={(chosen) =>
              wizard.change({ [select]: chosen, ...(chosen !== OTHER_OPTION && { [other]: '' }) })
            }
            error={value === OTHER_OPTION ? null : error}
          />
          {value === OTHER_OPTION ? (
            <Field name={other}>
              {(field) => (
                <FieldInput
                  required
                  {...field}
                  label={placeholder.toUpperCase()}
                  placeholder={placeholder}
                  maxLength={SELL_FIELDS[other].maxLength}
                  onBlur={onBlur}
                  error={error}
                />
              )}
            </Field>
          ) : null}
        </View>
      )}
    </Field>
  );
}

const styles = StyleSheet.create({ answers: { gap: 12 } });
