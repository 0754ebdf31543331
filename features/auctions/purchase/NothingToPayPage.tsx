/*
 * Shows an empty state instead of a payment, with a button that opens the auction; it checks
 * nothing itself, so the caller must already know that there is no win to pay for.
 */
import { useNavigation } from '@react-navigation/native';
import { EmptyState } from '@/ui/EmptyState';
import { PurchaseHeader } from './PurchaseHeader';

export function NothingToPayPage({ auctionId }: { auctionId: string }) {
  const navigation = useNavigation();
  return (
    <>
      <PurchaseHeader title="AUCTION COMPLETE" />
      <EmptyState
        icon="time-outline"
        title="No win to pay for"
        subtitle="A win ends if the buyer fee isn’t paid within 72 hours or the sale is cancelled."
        ctaLabel="View the auction"
        onCtaPress={() => navigation.navigate('AuctionDeepLink', { auctionId })}
      />
    </>
  );
}
