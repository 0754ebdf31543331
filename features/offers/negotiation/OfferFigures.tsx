import { StyleSheet, View } from 'react-native';
import { formatAge, formatPounds } from '@/core/formats';
import { useNow } from '@/core/useNow';
import { Colors } from '@/ui/colors';
import { Words } from '@/ui/Words';

interface OfferFiguresProps {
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
export function OfferFigures({
  label,
  amount,
  compared,
  comparedWith,
  wantsMore = false,
  pence,
}: OfferFiguresProps) {
  const difference = amount - (compared ?? Number.NaN);
  const isGood = difference === 0 || difference > 0 === wantsMore;
  const sign = difference > 0 || (difference === 0 && wantsMore) ? '+' : '';
  return (
    <View style={styles.price}>
      {label ? <Words kind="caption">{label}</Words> : null}
      <View style={styles.line}>
        <Words kind="figure" style={styles.amount}>
          {formatPounds(amount, pence)}
        </Words>
        {Number.isNaN(difference) ? null : (
          <Words kind="fact" style={isGood ? styles.good : styles.bad}>
            {`${sign}${formatPounds(difference, pence)} ${comparedWith}`}
          </Words>
        )}
      </View>
    </View>
  );
}

/** How long ago an offer was made: "5m". */
export function OfferAge({ since, suffix = '' }: { since: string | null; suffix?: string }) {
  const now = useNow(60_000);
  if (!since) return null;
  const age = formatAge(since, now, '');
  return <Words kind="fact">{age ? age + suffix : 'just now'}</Words>;
}

const styles = StyleSheet.create({
  price: { gap: 2 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 },
  amount: { fontSize: 20, lineHeight: 26 },
  good: { color: Colors.successLight },
  bad: { color: Colors.errorLight },
});
