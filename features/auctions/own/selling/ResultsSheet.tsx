import { StyleSheet, View } from 'react-native';
import { formatCount, ukShortMoment } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { openTarget } from '@/core/navigationRef';
import { useLastMoment } from '@/core/useNow';
import { type Auction, auctionTarget, declineProvisionalOffer } from '@/data/auctions/auctionsApi';
import { auctionTitle } from '@/data/auctions/auctionTexts';
import { provisionalUntil } from '@/data/auctions/provisionalOffer';
import {
  getSellerAuctionStage,
  getSellerStageHint,
  getSellerStageLabel,
} from '@/data/auctions/sellerAuctionStage';
import { ConsoleNote } from '@/features/auctions/detail/console/ConsoleNote';
import { useListingChat } from '@/navigation/useListingChat';
import { confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { toneLook } from '@/ui/Badge';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { DeleteButton } from '@/ui/DeleteButton';
import { FactRow } from '@/ui/FactRow';
import { FigureCells } from '@/ui/FigureCells';
import { SideBySide } from '@/ui/SideBySide';
import { StateNote } from '@/ui/StateNote';
import { Words } from '@/ui/Words';
import { OtherWays } from './OtherWays';
import { auctionOutcome, isPlannedOrLive, OUTCOME_WAITS, pounds } from './sellingRules';
import type { AuctionDesk } from './useAuctionDesk';

/** How an auction has ended, and what its seller can do now. */
export function ResultsSheet({ auction, desk }: { auction: Auction; desk: AuctionDesk }) {
  const { visible, close } = desk.results;
  const { id, listing, listingId, winnerId } = auction;
  const outcome = auctionOutcome(auction, useLastMoment([provisionalUntil(auction)]));
  const waiting = OUTCOME_WAITS[outcome.next];
  const stage = getSellerAuctionStage(auction);
  const isUpAgain = desk.auctions.some((other) => other.listingId === listingId && isPlannedOrLive(other));
  const declining = useAction({
    title: 'Could not decline',
    failure: 'Please try again.',
    reload: desk.reload,
  });
  const chat = useListingChat('Buyer');

  function viewAuction() {
    close();
    openTarget(auctionTarget(auction));
  }

  function relist() {
    close();
    desk.openCreateModal(listingId);
  }

  const decline = () =>
    declining.run(async () => {
      const isMeant = await confirm({
        title: 'Decline provisional offer?',
        message: 'The bidder will be notified and no sale will be created.',
        action: 'Decline',
        destructive: true,
      });
      if (!isMeant) return;
      await declineProvisionalOffer(id);
      haptics.medium();
      close();
    });

  async function connectWithWinner() {
    if (await chat.open(winnerId, listingId)) close();
  }

  return (
    <BottomSheet
      scroll
      title="Auction Results"
      visible={visible}
      busy={declining.busy || chat.busy}
      onClose={close}
      footer={
        <SideBySide least={170}>
          <Button fullWidth variant="outline" label="View Auction" icon="eye-outline" onPress={viewAuction} />
          {outcome.next === 'talk' ? (
            <Button fullWidth label="Connect with Winner" loading={chat.busy} onPress={connectWithWinner} />
          ) : null}
          {outcome.next === 'reauction' && desk.rights.mayManage && !isUpAgain ? (
            <Button fullWidth label="Re-auction" onPress={relist} />
          ) : null}
          {waiting ? (
            <Words kind="note" style={styles.waiting}>
              {waiting}
            </Words>
          ) : null}
        </SideBySide>
      }
    >
      <Words kind="cardTitle">{auctionTitle(auction, 'Vehicle')}</Words>
      <ConsoleNote
        icon={winnerId ? 'trophy' : 'close-circle'}
        color={toneLook(outcome.tone).ink}
        title={outcome.title}
        text={outcome.subtitle}
      />
      {outcome.isExpired ? (
        <StateNote
          tone="waiting"
          icon="time-outline"
          text="This provisional offer expired after 72 hours and can no longer be accepted. No auction sale occurred."
        />
      ) : null}
      <FigureCells
        cells={[
          { label: 'WINNING BID', value: pounds(auction.winningBidAmount) },
          { label: 'TOTAL BIDS', value: formatCount(listing?._count?.bids ?? listing?.bids?.length ?? 0) },
          { label: 'RESERVE', value: pounds(auction.reservePrice) },
        ]}
      />
      <View>
        <FactRow dense label="Started" value={ukShortMoment(auction.startTime)} />
        <FactRow dense label="Ended" value={ukShortMoment(auction.endTime)} />
        <FactRow dense label="Starting Bid" value={pounds(auction.startingBid)} />
      </View>
      {winnerId ? (
        <Words kind="note">{`${getSellerStageLabel(stage)}: ${getSellerStageHint(stage)}`}</Words>
      ) : null}
      {outcome.next === 'decide' && desk.rights.mayManage ? (
        <View style={styles.decisions}>
          <DeleteButton
            fullWidth
            icon="close-circle-outline"
            label="Decline provisional offer"
            loading={declining.busy}
            onPress={decline}
          />
          <Button fullWidth label="Review & Accept Offer" onPress={viewAuction} />
          <OtherWays auction={auction} onRelist={relist} onLeave={close} />
        </View>
      ) : null}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  decisions: { gap: 8 },
  waiting: { paddingVertical: 14, textAlign: 'center' },
});
