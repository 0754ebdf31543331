import { StyleSheet, View } from 'react-native';
import { formatPounds, formatTimeAgo } from '@/core/formats';
import { useNow } from '@/core/useNow';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';

interface OfferPriceProps {
  label?: string;
  /** In pounds, as is the price that it is compared with. */
  amount: number;
  compared?: number | null;
  /** "vs asking" */
  comparedWith?: string;
  /** Whether the person is glad of a higher price. */
  wantsMore?: boolean;
  pence: 'always' | 'asGiven';
}

/** A price, and how far it is from another one. */
export function OfferPrice({
  label,
  amount,
  compared,
  comparedWith,
  wantsMore = false,
  pence,
}: OfferPriceProps) {
  const difference = amount - (compared ?? Number.NaN);
  const isGood = difference === 0 || difference > 0 === wantsMore;
  const sign = difference > 0 || (difference === 0 && wantsMore) ? '+' : '';
  return (
    <View style={styles.price}>
      {label ? <AppText kind="caption">{label}</AppText> : null}
      <View style={styles.line}>
        <AppText kind="figure" style={styles.amount}>
          {formatPounds(amount, pence)}
        </AppText>
        {Number.isNaN(difference) ? null : (
          <AppText kind="fact" style={isGood ? styles.good : styles.bad}>
            {`${sign}${formatPounds(difference, pence)} ${comparedWith}`}
          </AppText>
        )}
      </View>
    </View>
  );
}

/** How long ago an offer was made: "5m". */
export function OfferAge({ since, suffix = '' }: { since: string | null; suffix?: string }) {
  const now = useNow(60_000);
  if (!since) return null;
  const age = formatTimeAgo(since, now, '');
  return <AppText kind="fact">{age ? age + suffix : 'just now'}</AppText>;
}

const styles = StyleSheet.create({
  price: { gap: 2 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 },
  amount: { fontSize: 20, lineHeight: 26 },
  good: { color: Colors.successLight },
  bad: { color: Colors.errorLight },
});
