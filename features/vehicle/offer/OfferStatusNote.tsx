import { useNavigation } from '@react-navigation/native';
import type { CarListing } from '@/data/listings/carListing';
import { offerNotice } from '@/data/offers/offerRules';
import { StatusNote } from '@/ui/StatusNote';
import type { OwnOffer } from './useOwnOffer';

interface OfferStatusNoteProps {
  vehicle: CarListing;
  offer: OwnOffer;
}

export function OfferStatusNote({ vehicle, offer: { myOffer, isSeller } }: OfferStatusNoteProps) {
  const navigation = useNavigation();
  const notice =
    myOffer && !isSeller ? offerNotice(myOffer, (vehicle.status ?? 'ACTIVE') === 'ACTIVE') : null;
  if (!notice) return null;
  const isCountered = myOffer?.status === 'COUNTERED';
  return (
    <StatusNote {...notice} onPress={isCountered ? () => navigation.navigate('BuyerOffers') : undefined} />
  );
}
