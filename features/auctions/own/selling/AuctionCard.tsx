/*
 * Draws one of the seller's auctions as a card whose contents follow its status. A scheduled
 * auction shows its terms or the form for editing them, a sale adds the steps that follow it, and
 * an ended auction adds a button for its results. The card holds no state of its own: editing,
 * busy markers, permissions and the sheets all come from the `desk` object. Its buttons pass the
 * auction back to that object, which opens the matching menu or sheet.
 */
import { ActivityIndicator, StyleSheet } from 'react-native';
import { ukShortMoment } from '@/core/formats';
import { openTarget } from '@/core/navigationRef';
import { useLastMoment } from '@/core/useNow';
import { type Auction, auctionTarget } from '@/data/auctions/auctionsApi';
import { auctionTitle, startObstacle } from '@/data/auctions/auctionTexts';
import { provisionalUntil } from '@/data/auctions/provisionalOffer';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { FigureCells } from '@/ui/FigureCells';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { ListRow } from '@/ui/ListRow';
import { StateCard } from '@/ui/StateCard';
import { AfterSale } from './AfterSale';
import { EditTerms } from './EditTerms';
import { SaleStage } from './SaleStage';
import { hasSale, pounds, sellingBadge, shownPrice } from './sellingRules';
import type { AuctionDesk } from './useAuctionDesk';

interface AuctionCardProps {
  auction: Auction;
  /**
   * Holds a single `editedId`, so among the cards that share one desk at most one auction is being
   * edited.
   */
  desk: AuctionDesk;
}

/** An own auction: how it stands, and what its seller can do about it. */
export function AuctionCard({ auction, desk }: AuctionCardProps) {
  const { id, status, startTime, endTime, listing } = auction;
  // The badge and the obstacle both use this one moment, so they can't disagree about whether the
  // start has passed. The moments given are the planned start and the end of a provisional offer.
  const now = useLastMoment([Date.parse(startTime), provisionalUntil(auction)]);
  const badge = sellingBadge(auction, now);
  const title = auctionTitle(auction, 'Untitled');
  const isPlanned = status === 'SCHEDULED';
  // If present, it replaces the start or end time in the first line of facts and also suppresses
  // "Under review".
  const obstacle = startObstacle(auction, now);
  // Depends on the status too, so the form disappears once a reload shows that the auction is no
  // longer scheduled, even if `editedId` still names it.
  const isEditing = isPlanned && desk.editedId === id;
  const open = () => openTarget(auctionTarget(auction));

  // While the terms are being edited, the row can't be pressed and has no menu, so a stray press
  // in the form can't leave the screen. Cancelling a sale needs the `mayAnswerOffers` right in
  // addition to a sale, whereas the results need only the status `ENDED`.
  return (
    <StateCard tone={badge.tone}>
      <ListRow
        title={title}
        photo={listing?.images?.[0] ?? null}
        {...shownPrice(auction)}
        facts={[
          obstacle ?? (isPlanned ? `Starts ${ukShortMoment(startTime)}` : `Ends ${ukShortMoment(endTime)}`),
          // Until then the planned start may pass.
          isPlanned && !obstacle && listing?.status === 'PENDING_REVIEW' && 'Under review',
        ]}
        badge={badge}
        control={desk.canManage(auction) && !isEditing ? <MenuButton auction={auction} desk={desk} /> : null}
        onPress={isEditing ? undefined : open}
      >
        <SaleStage auction={auction} />
        {isPlanned ? (
          <FigureCells
            cells={[
              { label: 'RESERVE', value: pounds(auction.reservePrice) },
              { label: 'STARTING BID', value: pounds(auction.startingBid) },
              { label: 'INCREMENT', value: pounds(auction.minIncrement) },
            ]}
          />
        ) : null}
        {isEditing ? <EditTerms auction={auction} desk={desk} /> : null}
        {hasSale(auction) ? <AfterSale auction={auction} desk={desk} /> : null}
        {status === 'ENDED' ? (
          <Button
            size="sm"
            fullWidth
            variant="outline"
            label="Results"
            accessibilityLabel={`Results of ${title}`}
            icon="bar-chart-outline"
            onPress={() => desk.results.open(auction)}
          />
        ) : null}
        {hasSale(auction) && desk.rights.mayAnswerOffers ? (
          <Button
            size="sm"
            fullWidth
            variant="ghost"
            label="Request Sale Cancellation"
            onPress={() => desk.reversal.open(auction)}
          />
        ) : null}
      </ListRow>
    </StateCard>
  );
}

/**
 * Busy is tracked per auction, so work on one card leaves the menus of the others usable.
 * Replacing the button with a spinner also keeps a second action from being started on the same
 * auction. Whether the user may manage the auction at all is checked by the card.
 */
const MenuButton = ({ auction, desk }: AuctionCardProps) =>
  desk.isBusy(auction.id) ? (
    <ActivityIndicator aria-label="Working" color={Colors.textMuted} style={styles.busy} />
  ) : (
    <IconButton
      accessibilityLabel={`Manage ${auctionTitle(auction, 'Untitled')}`}
      onPress={() => desk.menu.open(auction)}
      icon={<Ionicons name="ellipsis-vertical" size={20} color={Colors.textMuted} />}
    />
  );

/**
 * Gives the spinner a box of fixed size in place of the button, since the indicator alone is
 * smaller.
 */
const styles = StyleSheet.create({ busy: { width: 44, height: 44 } });
