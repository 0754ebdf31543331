/*
 * Shows a card with one row that opens the selling flow. `LiveAuctions` renders it only for users
 * who may manage inventory, so there is no permission check here.
 */
import { useNavigation } from '@react-navigation/native';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { ListRow } from '@/ui/ListRow';
import { RowsCard } from '@/ui/RowsCard';

export function SellingBanner() {
  const navigation = useNavigation();
  return (
    <RowsCard>
      <ListRow
        leading={<Ionicons name="hammer-outline" size={24} color={Colors.warningLight} />}
        title="Auction your car"
        facts={['List it now — bidding starts today']}
        onPress={() => navigation.navigate('SellCarFlow')}
      />
    </RowsCard>
  );
}
