/*
 * Draws one of the seller's own auctions as a list card whose contents follow the auction's status
 * and the state held in `actions`. A single clock value feeds both the badge and the start
 * blocker, so the two are judged at the same moment. The terms form opens inside the card, while
 * the menu, the results and the cancellation are only requested through `actions` and not drawn
 * here.
 */
import { ActivityIndicator, StyleSheet } from 'react-native';
import { formatShortDateTime } from '@/core/formats';
import { navigateToTarget } from '@/core/navigationRef';
import { useLatestPassedTime } from '@/core/useNow';
import { type Auction, auctionTarget } from '@/data/auctions/auctionsApi';
import { auctionTitle, getStartBlocker } from '@/data/auctions/auctionTexts';
import { getProvisionalOfferDeadline } from '@/data/auctions/provisionalOffer';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { FigureCells } from '@/ui/FigureCells';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { ListRow } from '@/ui/ListRow';
import { StatusCard } from '@/ui/StatusCard';
import { AfterSale } from './AfterSale';
import { EditTerms } from './EditTerms';
import { SaleStage } from './SaleStage';
import { formatPoundsOrDash, getDisplayPrice, hasSale, sellingBadge } from './sellingRules';
import type { AuctionActions } from './useAuctionActions';

interface OwnAuctionCardProps {
  auction: Auction;
  actions: AuctionActions;
}

/**
 * While the terms are being edited, the row loses both its press handler and its menu button, so a
 * tap on the card can't navigate away from the open form.
 */
export function OwnAuctionCard({ auction, actions }: OwnAuctionCardProps) {
  const { id, status, startTime, endTime, listing } = auction;
  // Both moments can pass while the card is on screen: the planned start, which matters to the
  // start blocker, and the deadline of a provisional offer.
  const now = useLatestPassedTime([Date.parse(startTime), getProvisionalOfferDeadline(auction)]);
  const badge = sellingBadge(auction, now);
  const title = auctionTitle(auction, 'Untitled');
  const isPlanned = status === 'SCHEDULED';
  // A blocker takes the place of the start time in the facts. With a listing in review and a start
  // that has passed, it is "Starts once reviewed". If the start is still ahead, there is no
  // blocker, so the card shows the date and adds "Under review".
  const startBlocker = getStartBlocker(auction, now);
  // The status is checked as well as the id, so the form disappears once the auction is no longer
  // scheduled, even if `editedId` still points to it.
  const isEditing = isPlanned && actions.editedId === id;
  const open = () => navigateToTarget(auctionTarget(auction));

  return (
    <StatusCard tone={badge.tone}>
      <ListRow
        title={title}
        photo={listing?.images?.[0] ?? null}
        {...getDisplayPrice(auction)}
        facts={[
          startBlocker ??
            (isPlanned ? `Starts ${formatShortDateTime(startTime)}` : `Ends ${formatShortDateTime(endTime)}`),
          // A review can delay the start.
          isPlanned && !startBlocker && listing?.status === 'PENDING_REVIEW' && 'Under review',
        ]}
        badge={badge}
        control={
          actions.canManage(auction) && !isEditing ? <MenuButton auction={auction} actions={actions} /> : null
        }
        onPress={isEditing ? undefined : open}
      >
        <SaleStage auction={auction} />
        {isPlanned ? (
          <FigureCells
            cells={[
              { label: 'RESERVE', value: formatPoundsOrDash(auction.reservePrice) },
              { label: 'STARTING BID', value: formatPoundsOrDash(auction.startingBid) },
              { label: 'INCREMENT', value: formatPoundsOrDash(auction.minIncrement) },
            ]}
          />
        ) : null}
        {isEditing ? <EditTerms auction={auction} actions={actions} /> : null}
        {hasSale(auction) ? <AfterSale auction={auction} actions={actions} /> : null}
        {status === 'ENDED' ? (
          <Button
            size="sm"
            fullWidth
            variant="outline"
            label="Results"
            accessibilityLabel={`Results of ${title}`}
            icon="bar-chart-outline"
            onPress={() => actions.results.open(auction)}
          />
        ) : null}
        {hasSale(auction) && actions.permissions.mayManageOffers ? (
          <Button
            size="sm"
            fullWidth
            variant="ghost"
            label="Request Sale Cancellation"
            onPress={() => actions.cancellation.open(auction)}
          />
        ) : null}
      </ListRow>
    </StatusCard>
  );
}

/**
 * The spinner replaces the button while an action on this auction runs, so the menu can't be
 * opened from the card until that action ends.
 */
const MenuButton = ({ auction, actions }: OwnAuctionCardProps) =>
  actions.isBusy(auction.id) ? (
    <ActivityIndicator aria-label="Working" color={Colors.textMuted} style={styles.busy} />
  ) : (
    <IconButton
      accessibilityLabel={`Manage ${auctionTitle(auction, 'Untitled')}`}
      onPress={() => actions.menu.open(auction)}
      icon={<Ionicons name="ellipsis-vertical" size={20} color={Colors.textMuted} />}
    />
  );

const styles = StyleSheet.create({ busy: { width: 44, height: 44 } });
