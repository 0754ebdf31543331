/*
 * Lists agreed offers in one card, with a row for each that shows the price, a photo and a note on
 * how far the sale has got. The listing's status decides both the note and whether the purchase
 * can be completed from the row. The component keeps no list of its own: it reports a completion
 * through onCompleted, and the rows change when the parent passes new offers.
 */
import { useNavigation } from '@react-navigation/native';
import { formatPounds } from '@/core/formats';
import { agreedPrice, type Offer } from '@/data/offers/offer';
import { CompletePurchaseButton } from '@/features/purchases/shared/CompletePurchaseButton';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { ListRow } from '@/ui/ListRow';
import { RowsCard } from '@/ui/RowsCard';

interface AgreedPurchasesProps {
  offers: readonly Offer[];
  onCompleted: () => void;
}

export function AgreedPurchases({ offers, onCompleted }: AgreedPurchasesProps) {
  const navigation = useNavigation();
  return (
    <RowsCard>
      {offers.map((offer) => {
        const { id, listing, listingId } = offer;
        // Also serves as the accessibility hint of the "View offer" button, whose label is the
        // same in every row.
        const title = listing?.title ?? 'Retail vehicle';
        // Status SOLD changes the note; a missing listing or another status keeps the "Offer
        // accepted" wording. The button to complete the purchase needs both the status
        // OFFER_ACCEPTED and a listingId.
        return (
          <ListRow
            key={id}
            title={title}
            figure={formatPounds(agreedPrice(offer), 'always')}
            photo={listing?.images[0] ?? null}
          >
            <AppText kind="note">
              {listing?.status === 'SOLD'
                ? 'Purchase completed'
                : 'Offer accepted — confirm funds, inspection and collection directly with seller.'}
            </AppText>
            {listing?.status === 'OFFER_ACCEPTED' && listingId ? (
              <CompletePurchaseButton listingId={listingId} onCompleted={onCompleted} />
            ) : null}
            <Button
              size="sm"
              fullWidth
              variant="outline"
              label="View offer"
              accessibilityHint={title}
              onPress={() => navigation.navigate('BuyerOffers', { view: 'accepted' })}
            />
          </ListRow>
        );
      })}
    </RowsCard>
  );
}
