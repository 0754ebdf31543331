import { StyleSheet, View } from 'react-native';
import { countOf, formatPounds, ukDay } from '@/core/formats';
import type { AuctionSaleEntry } from '@/data/sales/earningsApi';
import { Colors } from '@/ui/colors';
import { Figure } from '@/ui/Figure';
import { Ionicons } from '@/ui/icons';
import { ListRow } from '@/ui/ListRow';
import { RowsCard } from '@/ui/RowsCard';
import { Words } from '@/ui/Words';
import { soldVehicle } from './saleTexts';

interface AuctionBonusesProps {
  sales: readonly AuctionSaleEntry[];
  total: number;
}

/** What the marketplace has paid for handovers after an auction; nothing where there were none. */
export const AuctionBonuses = ({ sales, total }: AuctionBonusesProps) =>
  sales.length === 0 ? null : (
    <RowsCard>
      <View style={styles.heading}>
        <View style={styles.line}>
          <Ionicons name="trophy-outline" size={18} color={Colors.warning} />
          <Words kind="sectionCapitals" style={styles.title}>
            AUCTION BONUSES
          </Words>
          <Figure>{formatPounds(total, 'always')}</Figure>
        </View>
        <Words kind="note">{`${countOf(sales.length, 'auction')} paid out at £100 each.`}</Words>
      </View>
      {sales.map((sale) => (
        <ListRow
          key={sale.id}
          title={soldVehicle(sale)}
          figure={`+${formatPounds(sale.sellerBonus, 'always')}`}
          facts={[
            ukDay(sale.sellerBonusReleasedAt ?? sale.createdAt),
            sale.winningBidAmount ? `won at ${formatPounds(sale.winningBidAmount, 'always')}` : null,
          ]}
        />
      ))}
    </RowsCard>
  );

const styles = StyleSheet.create({
  heading: { gap: 4, paddingVertical: 16 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  title: { flexGrow: 1, flexShrink: 1 },
});
