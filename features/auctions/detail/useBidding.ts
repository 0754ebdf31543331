import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard } from 'react-native';
import { formatPounds } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { serverNow } from '@/core/requests/serverClock';
import { useLatestPassedTime } from '@/core/useNow';
import { placeBid } from '@/data/auctions/auctionsApi';
import { alert, confirm } from '@/platform/dialog';
import { showDialog } from '@/platform/showDialog';
import type { AuctionState } from './auctionRules';
import { bidError, checkForVehicleChange, verificationText } from './bidRules';
import type { LiveAuction } from './useAuction';

const ACCEPTED_NOTICE_MS = 3_000;

const getBidConfirmation = ({ auction: { listing } }: AuctionState, amount: number) => ({
  title: 'Confirm your auction bid',
  message: `Place a bid of ${formatPounds(amount, 'asGiven')} for ${listing?.make ?? ''} ${listing?.model ?? ''}? This is a commitment if you win. A £125 platform fee is payable by the successful auction buyer.`,
  cancel: 'Review Amount',
  action: 'Confirm Bid',
});

/** Whether the viewer's dealership leads with this amount. If so, its bid was accepted even if the request failed. */
const isBidLeading = (state: AuctionState | undefined, amount: number) =>
  state?.ownBidStatus === 'leading' && state.highestBid === amount;

export type Bidding = ReturnType<typeof useBidding>;

/** Only call this in `AuctionConsole`: each typed character rerenders the component that calls it. */
export function useBidding(live: LiveAuction) {
  const { viewer, bidRows, getLatest, reload } = live;
  const navigation = useNavigation();
  const [bidText, setText] = useState('');
  const [accepted, setAccepted] = useState({ amount: 0, until: 0 });
  const placing = useAction({
    fallbackMessage: 'Could not confirm the bid. Refresh the auction before retrying.',
    reload,
  });
  const now = useLatestPassedTime([accepted.until]);

  function setBidText(text: string) {
    setText(text);
    placing.setError(null);
  }

  function handleAcceptedBid(amount: number) {
    setBidText('');
    setAccepted({ amount, until: serverNow() + ACCEPTED_NOTICE_MS });
  }

  /** Checks the bid again, since the auction may have changed while the confirmation was open. */
  function getCurrentBidError(amount: number) {
    const state = getLatest();
    return state ? bidError(String(amount), state) : null;
  }

  async function promptForVerification() {
    const shouldVerify = await showDialog({
      title: 'Verification Required',
      message: verificationText(viewer),
      options: [
        { label: 'OK', value: false, style: 'cancel' },
        ...(viewer.isDealershipOwner ? [{ label: 'Go to Verification', value: true }] : []),
      ],
    });
    if (shouldVerify) navigation.navigate('DealerKYC');
  }

  async function submitBid() {
    const state = getLatest();
    if (!state || placing.busy) return;
    if (viewer.mayBid && !viewer.isVerified) return promptForVerification();
    const errorText = bidError(bidText, state);
    if (errorText) return placing.setError(errorText);
    const amount = Number(bidText);
    Keyboard.dismiss();
    // The confirmation is part of the action, so that a second press neither asks nor bids twice.
    await placing.run(async () => {
      if (!(await confirm(getBidConfirmation(state, amount)))) return;
      const latestError = (await checkForVehicleChange(state, live)) ?? getCurrentBidError(amount);
      // If another page covers this one, for example after a win, users wouldn't see an error message here.
      if (latestError && !navigation.isFocused())
        return alert({ title: 'Bid not placed', message: latestError });
      if (latestError) throw new Error(latestError);
      await placeBid(state.auction.listingId, amount).catch((error) => {
        if (!isBidLeading(getLatest(), amount)) throw error;
      });
      handleAcceptedBid(amount);
    });
  }

  // When the highest bid changes, update the error message, for example with the new minimum. If the user leads with
  // the typed amount, the server has accepted their bid despite the error.
  const onHighestBidChange = useEffectEvent(() => {
    const state = getLatest();
    if (!state || !placing.error) return;
    if (isBidLeading(state, Number(bidText))) handleAcceptedBid(Number(bidText));
    else placing.setError(bidError(bidText, state));
  });
  const highestBidId = bidRows[0]?.id;
  useEffect(() => onHighestBidChange(), [highestBidId]);

  return {
    bidText,
    setBidText,
    submitBid,
    bidSubmitting: placing.busy,
    bidError: placing.error,
    /** Set for a few seconds after the server has accepted a bid. */
    acceptedBidAmount: now < accepted.until ? accepted.amount : null,
  };
}
