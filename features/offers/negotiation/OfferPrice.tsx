/*
 * Shows a labelled price and, if there is another price to compare, the signed difference,
 * coloured by whether it favours the viewer.
 */
import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';

interface OfferPriceProps {
  label?: string;
  /** In pounds, like `comparedAmount`. */
  amount: number;
  /**
   * If this is `null` or missing, no difference is shown.
   */
  comparedAmount?: number | null;
  /** For example, "vs asking". */
  comparisonLabel?: string;
  /** Set for sellers: they prefer a higher price. */
  isHigherBetter?: boolean;
  pence: 'always' | 'asGiven';
}

/** Shows a price, and how much it differs from `comparedAmount`. */
export function OfferPrice({
  label,
  amount,
  comparedAmount,
  comparisonLabel,
  isHigherBetter = false,
  pence,
}: OfferPriceProps) {
  // `NaN` marks a missing comparison. A default of 0 would show the full price as the difference.
  const difference = amount - (comparedAmount ?? Number.NaN);
  // The comparison with 0 is evaluated first. For a buyer, 9500 against 8000 gives `true ===
  // false`, so +1500 is bad; for a seller it is good. Equal prices are good for both.
  const isGood = difference === 0 || difference > 0 === isHigherBetter;
  // Sellers see an equal price with a plus sign, buyers without one.
  const sign = difference > 0 || (difference === 0 && isHigherBetter) ? '+' : '';
  return (
    <View style={styles.price}>
      {label ? <AppText kind="caption">{label}</AppText> : null}
      <View style={styles.row}>
        <AppText kind="figure" style={styles.amount}>
          {formatPounds(amount, pence)}
        </AppText>
        {Number.isNaN(difference) ? null : (
          <AppText kind="fact" style={isGood ? styles.good : styles.bad}>
            {`${sign}${formatPounds(difference, pence)} ${comparisonLabel}`}
          </AppText>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  price: { gap: 2 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 },
  amount: { fontSize: 20, lineHeight: 26 },
  good: { color: Colors.successLight },
  bad: { color: Colors.errorLight },
});
