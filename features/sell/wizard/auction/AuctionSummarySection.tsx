/*
 * Sums up the auction terms in a read-only table. The start and opening bid are derived from the
 * form's current answers, while the duration, anti-snipe time and fee are fixed texts.
 */
import { formatDateTime, formatPounds } from '@/core/formats';
import { getAuctionOpeningBid } from '@/data/auctions/auctionPriceRules';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { parseNativeAuctionLocalStart } from '@/features/sell/wizard/form/auctionStart';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';
import { Colors } from '@/ui/colors';
import { FactTable } from '@/ui/FactTable';
import { getAuctionValue } from './auctionTerms';

/**
 * The mode is checked first, so a date still in the form is ignored when the auction starts
 * immediately. A scheduled start without a usable date shows a dash.
 */
function formatStart({ auctionStartMode, auctionStartDate }: SellForm): string {
  if (auctionStartMode === 'NOW') return 'Once our team has reviewed it';
  const start = parseNativeAuctionLocalStart(auctionStartDate);
  return start ? formatDateTime(start) : '—';
}

export function AuctionSummarySection() {
  const start = useSellForm(formatStart);
  // With no opening bid to show, the 0 is passed to the formatter as null, so it isn't treated as
  // a real amount.
  const openingBid = getAuctionOpeningBid(useSellForm(getAuctionValue));
  return (
    <SectionBox title="Auction Summary" accent={Colors.warning}>
      <FactTable
        facts={[
          { label: 'DURATION', value: '24 Hours' },
          { label: 'ANTI-SNIPE', value: '3 Minutes' },
          { label: 'START', value: start },
          { label: 'OPENING BID', value: formatPounds(openingBid || null, 'asGiven') },
          { label: 'LISTING FEE', value: 'Free', tone: 'good' },
        ]}
      />
    </SectionBox>
  );
}
