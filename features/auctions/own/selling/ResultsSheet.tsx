/*
 * Shows how an auction ended and offers the seller the steps that fit. `getAuctionOutcome` sums up
 * the result, and its `next` value decides which footer button, waiting text or decision block
 * appears, in part subject to the user's permissions. Visibility belongs to `actions.results`, so
 * the handlers here close the sheet through its `close` function. Declining and opening a chat
 * each have their own busy state, and either one marks the whole sheet as busy.
 */
import { StyleSheet, View } from 'react-native';
import { formatCount, formatShortDateTime } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { navigateToTarget } from '@/core/navigationRef';
import { useLatestPassedTime } from '@/core/useNow';
import { type Auction, auctionTarget, declineProvisionalOffer } from '@/data/auctions/auctionsApi';
import { auctionTitle } from '@/data/auctions/auctionTexts';
import { getProvisionalOfferDeadline } from '@/data/auctions/provisionalOffer';
import {
  getSellerAuctionStage,
  getSellerStageHint,
  getSellerStageLabel,
} from '@/data/auctions/sellerAuctionStage';
import { ConsoleNote } from '@/features/auctions/detail/console/ConsoleNote';
import { useListingChat } from '@/navigation/useListingChat';
import { confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { AppText } from '@/ui/AppText';
import { toneColors } from '@/ui/Badge';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { DeleteButton } from '@/ui/DeleteButton';
import { FactRow } from '@/ui/FactRow';
import { FigureCells } from '@/ui/FigureCells';
import { SideBySide } from '@/ui/SideBySide';
import { StatusNote } from '@/ui/StatusNote';
import {
  formatPoundsOrDash,
  getAuctionOutcome,
  isPlannedOrLive,
  OUTCOME_WAITING_TEXTS,
} from './sellingRules';
import { UnsoldOptions } from './UnsoldOptions';
import type { AuctionActions } from './useAuctionActions';

/**
 * A provisional offer can be declined from this sheet but not accepted: "Review & Accept Offer"
 * only opens the auction's page, just like "View Auction".
 */
export function ResultsSheet({ auction, actions }: { auction: Auction; actions: AuctionActions }) {
  const { visible, close } = actions.results;
  const { id, listing, listingId, winnerId } = auction;
  // The outcome depends on the time as well as on the auction. An undecided offer made at noon
  // still gives `decide` 71 hours later, but counts as expired at 72 hours, which removes the
  // decision buttons and shows the expiry note.
  const outcome = getAuctionOutcome(auction, useLatestPassedTime([getProvisionalOfferDeadline(auction)]));
  // A step without a waiting text gives a falsy value here, and the footer then leaves the note
  // out.
  const waitingText = OUTCOME_WAITING_TEXTS[outcome.next];
  const stage = getSellerAuctionStage(auction);
  // Looks for another planned or live auction of the same vehicle. An ended auction doesn't count,
  // so the one shown here doesn't block its own "Re-auction" button, but a scheduled successor
  // with the same `listingId` hides it.
  const isRelisted = actions.auctions.some(
    (other) => other.listingId === listingId && isPlannedOrLive(other),
  );
  // `decline` doesn't catch errors itself. A failed request is left to this action, which has the
  // texts for the message and the function that reloads the auctions.
  const declining = useAction({
    title: 'Could not decline',
    fallbackMessage: 'Please try again.',
    reload: actions.reload,
  });
  const chat = useListingChat('Buyer');

  // Navigating doesn't change `actions.results`, so the sheet has to be closed explicitly.
  function viewAuction() {
    close();
    navigateToTarget(auctionTarget(auction));
  }

  // Shared by the footer and `UnsoldOptions`. It closes the sheet itself, which is why
  // `UnsoldOptions` needn't call `onLeave` before `onRelist`.
  function relist() {
    close();
    actions.openCreateModal(listingId);
  }

  // The confirmation runs inside the action, so the sheet is already busy while the question is
  // open. Answering no ends the action without an error and leaves the sheet open. If the request
  // fails, the lines after it are skipped, so the sheet stays open then too.
  const decline = () =>
    declining.run(async () => {
      const isConfirmed = await confirm({
        title: 'Decline provisional offer?',
        message: 'The bidder will be notified and no sale will be created.',
        action: 'Decline',
        destructive: true,
      });
      if (!isConfirmed) return;
      await declineProvisionalOffer(id);
      haptics.medium();
      close();
    });

  // Closes the sheet only if the chat was opened. Otherwise the results stay visible and the
  // seller can try again.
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
        <SideBySide minWidth={170}>
          <Button fullWidth variant="outline" label="View Auction" icon="eye-outline" onPress={viewAuction} />
          {outcome.next === 'talk' ? (
            <Button fullWidth label="Connect with Winner" loading={chat.busy} onPress={connectWithWinner} />
          ) : null}
          {outcome.next === 'reauction' && actions.permissions.mayManageInventory && !isRelisted ? (
            <Button fullWidth label="Re-auction" onPress={relist} />
          ) : null}
          {waitingText ? (
            <AppText kind="note" style={styles.waitingText}>
              {waitingText}
            </AppText>
          ) : null}
        </SideBySide>
      }
    >
      <AppText kind="cardTitle">{auctionTitle(auction, 'Vehicle')}</AppText>
      <ConsoleNote
        icon={winnerId ? 'trophy' : 'close-circle'}
        color={toneColors(outcome.tone).textColor}
        title={outcome.title}
        text={outcome.subtitle}
      />
      {outcome.isExpired ? (
        <StatusNote
          tone="waiting"
          icon="time-outline"
          text="This provisional offer expired after 72 hours and can no longer be accepted. No auction sale occurred."
        />
      ) : null}
      <FigureCells
        cells={[
          { label: 'WINNING BID', value: formatPoundsOrDash(auction.winningBidAmount) },
          { label: 'TOTAL BIDS', value: formatCount(listing?._count?.bids ?? listing?.bids?.length ?? 0) },
          { label: 'RESERVE', value: formatPoundsOrDash(auction.reservePrice) },
        ]}
      />
      <View>
        <FactRow dense label="Started" value={formatShortDateTime(auction.startTime)} />
        <FactRow dense label="Ended" value={formatShortDateTime(auction.endTime)} />
        <FactRow dense label="Starting Bid" value={formatPoundsOrDash(auction.startingBid)} />
      </View>
      {winnerId ? (
        <AppText kind="note">{`${getSellerStageLabel(stage)}: ${getSellerStageHint(stage)}`}</AppText>
      ) : null}
      {outcome.next === 'decide' && actions.permissions.mayManageInventory ? (
        <View style={styles.decisions}>
          <DeleteButton
            fullWidth
            icon="close-circle-outline"
            label="Decline provisional offer"
            loading={declining.busy}
            onPress={decline}
          />
          <Button fullWidth label="Review & Accept Offer" onPress={viewAuction} />
          <UnsoldOptions auction={auction} onRelist={relist} onLeave={close} />
        </View>
      ) : null}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  decisions: { gap: 8 },
  waitingText: { paddingVertical: 14, textAlign: 'center' },
});
