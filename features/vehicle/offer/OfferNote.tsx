/*
 * Shows the text that `offerNotice` gives for a buyer's offer as a note, which opens the
 * BuyerOffers screen if the offer is countered.
 */
import { useNavigation } from '@react-navigation/native';
import type { CarListing } from '@/data/listings/carListing';
import { offerNotice } from '@/data/offers/offerRules';
import { StateNote } from '@/ui/StateNote';
import type { OwnOffer } from './useOwnOffer';

interface OfferNoteProps {
  vehicle: CarListing;
  offer: OwnOffer;
}

/** How the person's own offer stands. */
export function OfferNote({ vehicle, offer: { myOffer, isSeller } }: OfferNoteProps) {
  const navigation = useNavigation();
  // A vehicle without a status counts as active. The vehicle's seller gets no note.
  const notice =
    myOffer && !isSeller ? offerNotice(myOffer, (vehicle.status ?? 'ACTIVE') === 'ACTIVE') : null;
  if (!notice) return null;
  const isCountered = myOffer?.status === 'COUNTERED';
  return (
    <StateNote {...notice} onPress={isCountered ? () => navigation.navigate('BuyerOffers') : undefined} />
  );
}
