/*
 * Shows one purchase as a row that opens its detail page. Two separate facts shape it: the
 * reconciled flag changes the wording and is passed on to the detail page and the receipt button,
 * while a collection date sets the badge and makes the receipt button appear.
 */
import { useNavigation } from '@react-navigation/native';
import { formatDate, formatPounds } from '@/core/formats';
import type { Purchase } from '@/data/purchases/purchase';
import { PurchaseReceiptButton } from '@/features/purchases/PurchaseReceiptButton';
import { AppText } from '@/ui/AppText';
import { ListRow } from '@/ui/ListRow';
import { purchaseBadge } from './purchaseList';

export function PurchaseRow({ purchase }: { purchase: Purchase }) {
  const navigation = useNavigation();
  const { id, vehicleTitle, vehicleSubtitle, imageUrl, purchaseDate, sellerName } = purchase;
  // When purchasePriceUnrecorded is set, the row reads "Not recorded" and purchasePrice is not
  // formatted, so it cannot be mistaken for a real amount.
  const { buyerCollectedAt, reconciledPurchase: reconciled, purchasePriceUnrecorded } = purchase;
  // This status badge is used only until buyerCollectedAt is set; after that the row shows
  // "Collected".
  const { label, tone } = purchaseBadge(purchase);
  return (
    <ListRow
      title={vehicleTitle}
      actionLabel="View purchase details"
      figure={purchasePriceUnrecorded ? 'Not recorded' : formatPounds(purchase.purchasePrice, 'asGiven')}
      facts={[
        vehicleSubtitle,
        `${reconciled ? 'Collected' : 'Purchased'} ${formatDate(purchaseDate)}`,
        sellerName && `${reconciled ? 'Original auction seller' : 'Seller'}: ${sellerName}`,
      ]}
      badge={buyerCollectedAt ? { label: 'Collected', tone: 'good' } : { label, tone }}
      photo={imageUrl ?? null}
      onPress={() => navigation.navigate('DealerPurchaseDetail', { saleId: id, reconciled })}
    >
      {reconciled ? (
        <AppText kind="note">Purchased from original Velostra auction listing · Owner confirmed</AppText>
      ) : null}
      {buyerCollectedAt ? (
        <PurchaseReceiptButton saleId={id} reconciled={reconciled} accessibilityHint={vehicleTitle} />
      ) : null}
    </ListRow>
  );
}
