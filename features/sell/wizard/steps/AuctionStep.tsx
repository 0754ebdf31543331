import { FixedTerms } from '@/features/sell/wizard/auction/FixedTerms';
import { PriceSection } from '@/features/sell/wizard/auction/PriceSection';
import { StartSection } from '@/features/sell/wizard/auction/StartSection';
import { SummarySection } from '@/features/sell/wizard/auction/SummarySection';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { Colors } from '@/ui/colors';
import { Words } from '@/ui/Words';

/** When bidding begins, and on what terms. */
export function AuctionStep() {
  const { edited } = useSellWizard();
  if (edited) return <FixedTerms listing={edited.listing} />;
  return (
    <>
      <SectionBox title="Live Auction — 24-Hour Fixed Duration" accent={Colors.warning}>
        <Words>
          Your auction will run for exactly 24 hours. Anti-snipe protection automatically extends bidding by 3
          minutes if a bid arrives in the final 3 minutes.
        </Words>
      </SectionBox>
      <StartSection />
      <PriceSection />
      <SummarySection />
    </>
  );
}
