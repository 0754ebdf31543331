import { useNavigation } from '@react-navigation/native';
import { EmptyState } from '@/ui/EmptyState';
import { PurchaseHeader } from './PurchaseHeader';

/** For whoever comes too late, or has never won: no money is asked for. */
export function NothingToPay({ auctionId }: { auctionId: string }) {
  const navigation = useNavigation();
  return (
    <>
      <PurchaseHeader title="AUCTION COMPLETE" />
      <EmptyState
        icon="time-outline"
        title="You have no win here to pay for"
        subtitle="A win ends when its buyer fee isn’t paid within 72 hours, or when the sale is called off."
        ctaLabel="View the auction"
        onCtaPress={() => navigation.navigate('AuctionDeepLink', { auctionId })}
      />
    </>
  );
}
