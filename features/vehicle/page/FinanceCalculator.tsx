/*
 * Estimates the monthly payment for a car from a deposit, a term and an interest rate. The chosen
 * terms belong to the owner: each control sends a full new set through `onChange`, and the figures
 * change when the owner passes it back as `terms`. Only whether the card is open is kept here.
 * Below the result, a button leads on to the application for this listing.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import { settings } from '@/core/settings';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { CollapsibleHeading } from '@/ui/CollapsibleHeading';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { calcMonthlyPayment, type FinanceTerms } from './monthlyPayment';

/**
 * Percentages of the price, not amounts in pounds.
 */
const DEPOSITS = [0, 10, 20, 30, 40, 50];
/**
 * In months. A value of `terms.months` that isn't in this list still counts in the figures, but no
 * chip matches it.
 */
const TERMS = [12, 24, 36, 48, 60];
/**
 * Limits of the two step buttons, in whole percent. They only disable the buttons: a rate from the
 * owner outside this range is used as it is.
 */
const APR = { min: 9, max: 49 };

interface FinanceCalculatorProps {
  listingId: string;
  price: number;
  terms: FinanceTerms;
  /**
   * Gets a complete `FinanceTerms`. The controls spread the current terms first, so changing one
   * value keeps the other two.
   */
  onChange: (terms: FinanceTerms) => void;
}

export function FinanceCalculator({ listingId, price, terms, onChange }: FinanceCalculatorProps) {
  const navigation = useNavigation();
  // Starts closed. Closing the card again loses no choices, because the terms live with the owner.
  const [isOpen, setIsOpen] = useState(false);
  const { deposit, months, apr } = terms;
  // `deposit` is a percentage: 20 on a price of 15,000 gives 3,000.
  const depositAmount = (price * deposit) / 100;
  // Kept unrounded, because the total below multiplies it by the number of months and rounds only
  // at the end. With 312.40 over 48 months and a deposit of 3,000, the total is 17,995; starting
  // from the rounded 312 it would be 17,976.
  const monthly = calcMonthlyPayment(price, terms);
  // The rate moves by 1 per press, and a button is disabled at its limit, so at 9 the rate can
  // only rise. `aria-live` has the new rate read out, as the focus stays on the button. The
  // application receives the id of the listing only, not the terms chosen here.
  return (
    <Card padded style={styles.card}>
      <CollapsibleHeading
        icon="calculator-outline"
        title="Finance Calculator"
        note="Estimate your monthly payments · tap to expand"
        isOpen={isOpen}
        onPress={() => setIsOpen(!isOpen)}
      />
      {isOpen ? (
        <>
          <Choice label="DEPOSIT" value={`${deposit}% — ${formatPounds(depositAmount)}`}>
            <ChoiceChips
              label="Deposit"
              options={DEPOSITS.map((value) => ({
                value,
                label: `${value}%`,
                accessibilityLabel: `${value}% deposit`,
              }))}
              chosen={deposit}
              onPress={(value) => onChange({ ...terms, deposit: value })}
            />
          </Choice>
          <Choice label="FINANCE TERM" value={`${months} months`}>
            <ChoiceChips
              label="Finance term"
              options={TERMS.map((value) => ({
                value,
                label: `${value}m`,
                accessibilityLabel: `${value} months`,
              }))}
              chosen={months}
              onPress={(value) => onChange({ ...terms, months: value })}
            />
          </Choice>
          <View style={styles.rate}>
            <AppText kind="caption" style={styles.rateLabel}>
              ILLUSTRATIVE APR
            </AppText>
            <IconButton
              accessibilityLabel="Decrease APR"
              icon={<Ionicons name="remove" size={18} color={Colors.textPrimary} />}
              disabled={apr <= APR.min}
              onPress={() => onChange({ ...terms, apr: apr - 1 })}
              style={styles.step}
            />
            <AppText kind="figure" aria-live="polite" style={styles.apr}>{`${apr}%`}</AppText>
            <IconButton
              accessibilityLabel="Increase APR"
              icon={<Ionicons name="add" size={18} color={Colors.textPrimary} />}
              disabled={apr >= APR.max}
              onPress={() => onChange({ ...terms, apr: apr + 1 })}
              style={styles.step}
            />
          </View>
          <View style={styles.result}>
            <AppText kind="caption">MONTHLY PAYMENT</AppText>
            <AppText kind="price">{formatPounds(Math.round(monthly))}</AppText>
            <AppText kind="fact">{`Total Payable: ${formatPounds(Math.round(monthly * months + depositAmount))}`}</AppText>
          </View>
          <Button
            fullWidth
            variant="outline"
            label="Apply for Finance"
            onPress={() => navigation.navigate('Finance', { listingId })}
          />
          <AppText kind="note">
            {`Illustrative estimates only, not an offered APR. Applications continue with ${settings.FINANCE_PARTNER_NAME} and are subject to status and lender approval. Velostra does not provide finance.`}
          </AppText>
        </>
      ) : null}
    </Card>
  );
}

/**
 * Sets a heading and the current value above a group of chips. The value is passed in as finished
 * text, so the deposit can show its percentage and its amount together.
 */
const Choice = ({ label, value, children }: { label: string; value: string; children: React.ReactNode }) => (
  <View style={styles.choice}>
    <View style={styles.choiceHeader}>
      <AppText kind="caption">{label}</AppText>
      <AppText kind="rowTitle">{value}</AppText>
    </View>
    {children}
  </View>
);

/**
 * `rateLabel` takes the free width and so moves the step buttons to the end of the row. `minWidth`
 * on `apr` keeps them from shifting under the finger when the rate goes from "9%" to "10%".
 */
const styles = StyleSheet.create({
  card: { gap: 20 },
  choice: { gap: 8 },
  choiceHeader: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
  },
  rate: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  rateLabel: { flex: 1 },
  step: { borderWidth: 1, borderColor: Colors.borderHi, borderRadius: 22 },
  apr: { minWidth: 44, textAlign: 'center' },
  result: { gap: 4, paddingTop: 16, borderTopWidth: 1, borderTopColor: Colors.border },
});
