/*
 * Shows the auction terms, either as editable sections or as a read-only view of a listing that is
 * being edited. The step passes no answers to the editable sections and does no validation itself.
 */
import { AuctionPriceSection } from '@/features/sell/wizard/auction/AuctionPriceSection';
import { AuctionStartSection } from '@/features/sell/wizard/auction/AuctionStartSection';
import { AuctionSummarySection } from '@/features/sell/wizard/auction/AuctionSummarySection';
import { LockedAuctionTerms } from '@/features/sell/wizard/auction/LockedAuctionTerms';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';

export function AuctionStep() {
  const { edited } = useSellWizard();
  // Depends only on whether the wizard was opened for an existing listing, not on that listing's
  // status or bids. A new listing has no `edited` and gets the sections below.
  if (edited) return <LockedAuctionTerms listing={edited.listing} />;
  return (
    <>
      <SectionBox title="Live Auction — 24-Hour Fixed Duration" accent={Colors.warning}>
        <AppText>
          Your auction will run for exactly 24 hours. Anti-snipe protection automatically extends bidding by 3
          minutes if a bid arrives in the final 3 minutes.
        </AppText>
      </SectionBox>
      <AuctionStartSection />
      <AuctionPriceSection />
      <AuctionSummarySection />
    </>
  );
}
