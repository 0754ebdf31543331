import { useNavigation } from '@react-navigation/native';
import type { Auction } from '@/data/auctions/auctionsApi';
import { Button } from '@/ui/Button';

interface UnsoldOptionsProps {
  auction: Auction;
  /** Called to put the vehicle up for auction again. */
  onRelist: () => void;
  /** Called before this component opens another page, but not before `onRelist`. */
  onLeave?: () => void;
}

/** The seller's alternatives to accepting the highest bid. */
export function UnsoldOptions({ auction: { listing, listingId }, onRelist, onLeave }: UnsoldOptionsProps) {
  const navigation = useNavigation();
  const isOnRetail = listing?.status === 'ACTIVE' && listing.type === 'CLASSIFIED';
  const openListings = () => {
    onLeave?.();
    navigation.navigate('SellerListings');
  };
  return (
    <>
      {isOnRetail ? (
        <Button fullWidth variant="outline" label="Manage Retail / Put to Auction" onPress={openListings} />
      ) : (
        <Button fullWidth variant="outline" label="Re-list in Auction" onPress={onRelist} />
      )}
      {isOnRetail || listing?.linkedListingId ? (
        <Button fullWidth variant="outline" label="Manage Existing Retail" onPress={openListings} />
      ) : (
        <Button
          fullWidth
          variant="outline"
          label="List on Retail (£1)"
          onPress={() => {
            onLeave?.();
            navigation.navigate('SellCarFlow', { listingId, listingType: 'CLASSIFIED' });
          }}
        />
      )}
    </>
  );
}
