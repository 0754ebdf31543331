/*
 * Draws a row of small cards, each with an icon, a figure, a label and sometimes a hint. Values
 * arrive already formatted, so the caller decides how loading and errors read.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { type Tone, toneColors } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { FigureText } from '@/ui/FigureText';
import { type IconName, Ionicons } from '@/ui/icons';
import { SideBySide } from '@/ui/SideBySide';

interface OfferTotal {
  /**
   * Also the card's React key, so labels must differ within one row.
   */
  label: string;
  /** A formatted number, or a text such as "Unavailable". */
  value: string;
  /**
   * Left out or empty, it takes up no line in the card.
   */
  hint?: string;
  icon: IconName;
  tone: Tone;
}

export const OfferTotals = ({ totals }: { totals: readonly OfferTotal[] }) => (
  <SideBySide minWidth={90} style={styles.totals}>
    {totals.map(({ label, value, hint, icon, tone }) => {
      // The tone colours the icon and the hint, which ties them together. The figure and label
      // keep colours that don't depend on it.
      const { textColor } = toneColors(tone);
      return (
        <Card key={label} style={styles.total}>
          <View style={styles.figure}>
            <Ionicons name={icon} size={16} color={textColor} />
            <FigureText>{value}</FigureText>
          </View>
          <AppText kind="fact" style={styles.label}>
            {label}
          </AppText>
          {hint ? (
            <AppText kind="fact" style={{ color: textColor }}>
              {hint}
            </AppText>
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
