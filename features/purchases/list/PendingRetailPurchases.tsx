/*
 * Shows offers whose sale is pending as a section of rows, each with the agreed price, a date and
 * a fixed "Sale Pending" badge. Users who may manage offers also get buttons to view their offers
 * and to complete the purchase; a completion goes to the parent through onCompleted. Nothing is
 * filtered or stored here.
 */
import { useNavigation } from '@react-navigation/native';
import { formatDate, formatPounds } from '@/core/formats';
import { agreedPrice, type Offer } from '@/data/offers/offer';
import { CompletePurchaseButton } from '@/features/purchases/shared/CompletePurchaseButton';
import { Button } from '@/ui/Button';
import { ListRow } from '@/ui/ListRow';
import { RowsCard } from '@/ui/RowsCard';
import { Section } from '@/ui/Section';

interface PendingRetailPurchasesProps {
  /**
   * The heading counts this list as it stands, so the caller must pass only pending offers. An
   * empty list would still draw the section, with a count of 0.
   */
  offers: readonly Offer[];
  /**
   * When false, the rows remain visible but carry no buttons. This affects only what is shown.
   */
  mayManageOffers: boolean;
  /**
   * Handed unchanged to the button in every row, so it does not say which offer was completed.
   */
  onCompleted: () => void;
}

/** Vehicles that are reserved for the dealership after an accepted offer. */
export function PendingRetailPurchases({
  offers,
  mayManageOffers,
  onCompleted,
}: PendingRetailPurchasesProps) {
  const navigation = useNavigation();
  return (
    <Section
      capitals
      title={`Sale pending (${offers.length})`}
      note="The seller accepted your offer and the car is reserved for you. Once you have paid, either you or the seller can complete the sale."
    >
      <RowsCard>
        {offers.map((offer) => (
          <ListRow
            key={offer.id}
            title={offer.listing?.title ?? 'Retail vehicle'}
            figure={formatPounds(agreedPrice(offer), 'asGiven')}
            facts={[`Accepted ${formatDate(offer.updatedAt)}`]}
            badge={{ label: 'Sale Pending', tone: 'waiting' }}
            photo={offer.listing?.images[0] ?? null}
          >
            {mayManageOffers ? (
              <>
                <Button
                  size="sm"
                  fullWidth
                  variant="outline"
                  label="View accepted offer and contact seller"
                  onPress={() => navigation.navigate('DealerMyOffers')}
                />
                <CompletePurchaseButton listingId={offer.listingId ?? ''} onCompleted={onCompleted} />
              </>
            ) : null}
          </ListRow>
        ))}
      </RowsCard>
    </Section>
  );
}
