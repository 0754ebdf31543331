/*
 * Renders the notice that `useOwnOffer` has already worked out, hides it from the seller, and
 * makes it pressable only for a countered offer.
 */
import { useNavigation } from '@react-navigation/native';
import { StatusNote } from '@/ui/StatusNote';
import type { OwnOffer } from './useOwnOffer';

export function OfferStatusNote({ offer: { status, notice, isSeller } }: { offer: OwnOffer }) {
  const navigation = useNavigation();
  if (!notice || isSeller) return null;
  const isCountered = status === 'COUNTERED';
  return (
    <StatusNote {...notice} onPress={isCountered ? () => navigation.navigate('BuyerOffers') : undefined} />
  );
}
