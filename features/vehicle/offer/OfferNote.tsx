import { useNavigation } from '@react-navigation/native';
import { offerNotice } from '@/data/offers/offerRules';
import { StateNote } from '@/ui/StateNote';
import type { OwnOffer } from './useOwnOffer';

/** How the person's own offer stands. */
export function OfferNote({ offer: { myOffer, isSeller } }: { offer: OwnOffer }) {
  const navigation = useNavigation();
  const notice = myOffer && !isSeller ? offerNotice(myOffer) : null;
  if (!notice) return null;
  const isTheirTurn = myOffer?.status === 'COUNTERED';
  return (
    <StateNote {...notice} onPress={isTheirTurn ? () => navigation.navigate('BuyerOffers') : undefined} />
  );
}
