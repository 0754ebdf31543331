/*
 * Draws a card with the total and one row for each auction sale, or nothing at all when there are
 * no sales. It only formats what it's given: the caller chooses the sales and adds up the total.
 */
import { StyleSheet, View } from 'react-native';
import { formatDate, formatPounds, pluralize } from '@/core/formats';
import type { AuctionSaleEntry } from '@/data/sales/earningsApi';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { FigureText } from '@/ui/FigureText';
import { Ionicons } from '@/ui/icons';
import { ListRow } from '@/ui/ListRow';
import { RowsCard } from '@/ui/RowsCard';
import { soldVehicleTitle } from './saleTexts';

interface AuctionBonusesProps {
  /**
   * A row shows the date the bonus was released, or the sale's creation date if there is none. A
   * winning bid that is missing or 0 is left out.
   */
  sales: readonly AuctionSaleEntry[];
  /**
   * Shown as given and not checked against `sales`, so both must cover the same sales.
   */
  total: number;
}

/** Lists the bonuses that Velostra has paid the user for vehicles sold at auction. */
export const AuctionBonuses = ({ sales, total }: AuctionBonusesProps) =>
  sales.length === 0 ? null : (
    <RowsCard>
      <View style={styles.heading}>
        <View style={styles.titleRow}>
          <Ionicons name="trophy-outline" size={18} color={Colors.warning} />
          <AppText kind="sectionCapitals" style={styles.title}>
            AUCTION BONUSES
          </AppText>
          <FigureText>{formatPounds(total, 'always')}</FigureText>
        </View>
        <AppText kind="note">{`${pluralize(sales.length, 'auction')} paid out at £100 each.`}</AppText>
      </View>
      {sales.map((sale) => (
        <ListRow
          key={sale.id}
          title={soldVehicleTitle(sale)}
          figure={`+${formatPounds(sale.sellerBonus, 'always')}`}
          facts={[
            formatDate(sale.sellerBonusReleasedAt ?? sale.createdAt),
            sale.winningBidAmount ? `won at ${formatPounds(sale.winningBidAmount, 'always')}` : null,
          ]}
        />
      ))}
    </RowsCard>
  );

/**
 * `title` takes the spare width, which pushes the total to the right edge; with large text, the
 * row can wrap.
 */
const styles = StyleSheet.create({
  heading: { gap: 4, paddingVertical: 16 },
  titleRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  title: { flexGrow: 1, flexShrink: 1 },
});
