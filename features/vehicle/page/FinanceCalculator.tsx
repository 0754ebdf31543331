import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import { settings } from '@/core/settings';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { Colors } from '@/ui/colors';
import { FoldHeading } from '@/ui/FoldHeading';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Words } from '@/ui/Words';
import { calcMonthlyPayment, type FinanceTerms } from './monthlyPayment';

const DEPOSITS = [0, 10, 20, 30, 40, 50];
const TERMS = [12, 24, 36, 48, 60];
const APR = { least: 9, most: 49 };

interface FinanceCalculatorProps {
  listingId: string;
  price: number;
  terms: FinanceTerms;
  onChange: (terms: FinanceTerms) => void;
}

/** What the vehicle would cost by the month, and the way to an application. */
export function FinanceCalculator({ listingId, price, terms, onChange }: FinanceCalculatorProps) {
  const navigation = useNavigation();
  const [isOpen, setIsOpen] = useState(false);
  const { deposit, months, apr } = terms;
  const down = (price * deposit) / 100;
  const monthly = calcMonthlyPayment(price, terms);
  return (
    <Card padded style={styles.card}>
      <FoldHeading
        icon="calculator-outline"
        title="Finance Calculator"
        note="Estimate your monthly payments · tap to expand"
        isOpen={isOpen}
        onPress={() => setIsOpen(!isOpen)}
      />
      {isOpen ? (
        <>
          <Choice label="DEPOSIT" value={`${deposit}% — ${formatPounds(down)}`}>
            <ChoiceChips
              label="Deposit"
              options={DEPOSITS.map((value) => ({ value, label: `${value}%`, name: `${value}% deposit` }))}
              chosen={deposit}
              onPress={(value) => onChange({ ...terms, deposit: value })}
            />
          </Choice>
          <Choice label="FINANCE TERM" value={`${months} months`}>
            <ChoiceChips
              label="Finance term"
              options={TERMS.map((value) => ({ value, label: `${value}m`, name: `${value} months` }))}
              chosen={months}
              onPress={(value) => onChange({ ...terms, months: value })}
            />
          </Choice>
          <View style={styles.rate}>
            <Words kind="caption" style={styles.rateLabel}>
              ILLUSTRATIVE APR
            </Words>
            <IconButton
              accessibilityLabel="Decrease APR"
              icon={<Ionicons name="remove" size={18} color={Colors.textPrimary} />}
              disabled={apr <= APR.least}
              onPress={() => onChange({ ...terms, apr: apr - 1 })}
              style={styles.step}
            />
            <Words kind="figure" aria-live="polite" style={styles.apr}>{`${apr}%`}</Words>
            <IconButton
              accessibilityLabel="Increase APR"
              icon={<Ionicons name="add" size={18} color={Colors.textPrimary} />}
              disabled={apr >= APR.most}
              onPress={() => onChange({ ...terms, apr: apr + 1 })}
              style={styles.step}
            />
          </View>
          <View style={styles.result}>
            <Words kind="caption">MONTHLY PAYMENT</Words>
            <Words kind="price">{formatPounds(Math.round(monthly))}</Words>
            <Words kind="fact">{`Total Payable: ${formatPounds(Math.round(monthly * months + down))}`}</Words>
          </View>
          <Button
            fullWidth
            variant="outline"
            label="Apply for Finance"
            onPress={() => navigation.navigate('Finance', { listingId })}
          />
          <Words kind="note">
            {`Illustrative estimates only, not an offered APR. Applications continue with ${settings.FINANCE_PARTNER_NAME} and are subject to status and lender approval. Velostra does not provide finance.`}
          </Words>
        </>
      ) : null}
    </Card>
  );
}

const Choice = ({ label, value, children }: { label: string; value: string; children: React.ReactNode }) => (
  <View style={styles.choice}>
    <View style={styles.choiceHead}>
      <Words kind="caption">{label}</Words>
      <Words kind="rowTitle">{value}</Words>
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: { gap: 20 },
  choice: { gap: 8 },
  choiceHead: {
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
