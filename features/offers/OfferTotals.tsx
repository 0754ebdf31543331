import { StyleSheet, View } from 'react-native';
import { type Tone, toneLook } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Figure } from '@/ui/Figure';
import { type IconName, Ionicons } from '@/ui/icons';
import { SideBySide } from '@/ui/SideBySide';
import { Words } from '@/ui/Words';

interface OfferTotal {
  label: string;
  /** A figure, or a word in its place. */
  value: string;
  /** A few words more: whether somebody has to act, say. */
  hint?: string;
  icon: IconName;
  tone: Tone;
}

/** How the offers of a page stand, at a glance. */
export const OfferTotals = ({ totals }: { totals: readonly OfferTotal[] }) => (
  <SideBySide least={90} style={styles.totals}>
    {totals.map(({ label, value, hint, icon, tone }) => {
      const { ink } = toneLook(tone);
      return (
        <Card key={label} style={styles.total}>
          <View style={styles.figure}>
            <Ionicons name={icon} size={16} color={ink} />
            <Figure>{value}</Figure>
          </View>
          <Words kind="fact" style={styles.label}>
            {label}
          </Words>
          {hint ? (
            <Words kind="fact" style={{ color: ink }}>
              {hint}
            </Words>
          ) : null}
        </Card>
      );
    })}
  </SideBySide>
);

const styles = StyleSheet.create({
  totals: { gap: 8, alignItems: 'stretch' },
  total: { flexGrow: 1, gap: 4, padding: 12 },
  figure: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
  label: { color: Colors.textSecondary },
});
