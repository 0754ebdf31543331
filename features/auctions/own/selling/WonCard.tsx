/*
 * Draws an auction that the user has won as a list card. If a purchase id is known, the card leads
 * to the purchase record and offers the advert as a second button; otherwise it leads to the
 * auction itself. As long as the buyer fee is unpaid, a note shows the time left to pay it.
 */
import { useNavigation } from '@react-navigation/native';
import { formatPounds, formatShortDateTime, numberFrom } from '@/core/formats';
import { navigateToTarget } from '@/core/navigationRef';
import { useNow } from '@/core/useNow';
import { type Auction, auctionTarget } from '@/data/auctions/auctionsApi';
import { auctionTitle } from '@/data/auctions/auctionTexts';
import { formatBuyerFeeRemaining } from '@/data/auctions/buyerFee';
import { sellerName } from '@/data/listings/carListing';
import { Button } from '@/ui/Button';
import { ListRow } from '@/ui/ListRow';
import { SideBySide } from '@/ui/SideBySide';
import { StatusCard } from '@/ui/StatusCard';
import { StatusNote } from '@/ui/StatusNote';

interface WonCardProps {
  auction: Auction;
  /** The id of the purchase. Missing if there is none, it hasn't loaded, or the user may not see it. */
  saleId?: string;
}

export function WonCard({ auction, saleId }: WonCardProps) {
  const navigation = useNavigation();
  const { listing, endTime, winningBidAmount, buyerFeePaid, buyerFeeDeadlineAt, buyerRefusedAt } = auction;
  // A refusal takes precedence over the win. The badge's tone also colours the card, and `as
  // const` keeps it a literal type instead of a plain string.
  const badge = buyerRefusedAt
    ? { label: 'REFUSED', tone: 'over' as const }
    : { label: 'WON', tone: 'good' as const };
  const openAuction = () => navigateToTarget(auctionTarget(auction));
  // Being undefined is what switches the card over: the press falls back to `openAuction`, and
  // both the action label and the pair of buttons disappear.
  const openPurchase = saleId ? () => navigation.navigate('DealerPurchaseDetail', { saleId }) : undefined;
  // `||` turns 0 into `null` as well, so an amount of 0 is treated like a missing one and the card
  // says "Winning bid unavailable" instead of "Won for £0".
  const price = formatPounds(numberFrom(winningBidAmount) || null, 'asGiven', '');

  return (
    <StatusCard tone={badge.tone}>
      <ListRow
        title={auctionTitle(auction, 'Untitled')}
        photo={listing?.images?.[0] ?? null}
        facts={[
          price ? `Won for ${price}` : 'Winning bid unavailable',
          sellerName(listing?.seller),
          `Ended ${formatShortDateTime(endTime)}`,
        ]}
        badge={badge}
        onPress={openPurchase ?? openAuction}
        actionLabel={openPurchase && 'Open purchase record'}
      >
        {buyerFeePaid ? null : <FeeDeadline deadline={buyerFeeDeadlineAt} />}
        {openPurchase ? (
          <SideBySide>
            <Button size="sm" fullWidth variant="outline" label="Purchase details" onPress={openPurchase} />
            <Button size="sm" fullWidth variant="outline" label="View advert" onPress={openAuction} />
          </SideBySide>
        ) : null}
      </ListRow>
    </StatusCard>
  );
}

/**
 * The clock is used here and not in `WonCard`, so its ticks redraw only this note, and it isn't
 * running at all once the fee is paid. The general text covers a deadline for which no remaining
 * time can be given.
 */
function FeeDeadline({ deadline }: { deadline: Auction['buyerFeeDeadlineAt'] }) {
  const left = formatBuyerFeeRemaining(deadline, useNow(30_000));
  return (
    <StatusNote
      tone="waiting"
      icon="time-outline"
      text={`Buyer fee: ${left ?? 'due within 72h of recorded win — open for exact time'}`}
    />
  );
}
