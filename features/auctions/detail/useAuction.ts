import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useStore } from 'zustand';
import { toUseLoadResult, type UseLoadResult, useLoad, useLoader } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import { serverNow } from '@/core/requests/serverClock';
import { useInterval } from '@/core/useInterval';
import { useLatestPassedTime } from '@/core/useNow';
import { getAuction, type ListingParam } from '@/data/auctions/auctionsApi';
import { getAuctionDamage } from '@/data/listings/damageApi';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import { haptics } from '@/platform/haptics';
import { type AuctionSource, type AuctionState, getAuctionState, getStateChangeTimes } from './auctionRules';
import {
  type AuctionEventName,
  type AuctionSnapshot,
  type AuctionUpdater,
  toAuctionSnapshot,
} from './auctionSnapshot';
import { type AuctionSocketState, useAuctionSocket } from './useAuctionSocket';
import { type BuyItNowActions, useBuyItNow } from './useBuyItNow';
import { type SellerActions, useSellerActions } from './useSellerActions';
import { useViewer } from './useViewer';
import { useWinnerActions, type WinnerActions } from './useWinnerActions';
import { toAuctionCompleteParams } from './winnerRoutes';

const POLL_WHILE_DISCONNECTED_MS = 5_000;
/** Used near the end while the socket seems connected, since it can take too long to detect a lost connection. */
const POLL_NEAR_END_MS = 10_000;
/** Used during a Buy It Now request, because the auction's socket doesn't report that the seller has declined it. */
const POLL_FOR_REPLY_MS = 30_000;
const TOAST_MS = 4_000;
/** These events contain everything that has changed, so the auction needn't be reloaded. */
const completeEvents: AuctionEventName[] = ['bid:new', 'bin:pending'];
/** Wins for which `AuctionComplete` has been opened. A second open page of the auction must not open it again. */
const celebratedWins = new Set<string>();

/** The state and the actions that the components of the auction page share. */
export interface LiveAuction extends AuctionState, AuctionSource, Pick<AuctionSocketState, 'connection'> {
  /** Set if the newest bid from the socket is by the viewer or their dealership. */
  newOwnBidId: string | undefined;
  antiSnipeToastVisible: boolean;
  selling: SellerActions;
  buying: BuyItNowActions;
  winning: WinnerActions;
}

/**
 * Keeps an auction up to date through socket events, and polls the server when events may be missing. `error` is only
 * set if there is no data to show.
 */
export function useAuction(listing: ListingParam): Omit<UseLoadResult<LiveAuction>, 'updateOptimistically'> {
  const { auctionId } = listing;
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const viewer = useViewer();
  const { actingUserId } = viewer;

  const options = { key: auctionId };
  const fetchSnapshot = () =>
    getAuction(auctionId).then(toAuctionSnapshot, rethrowAs('Failed to load auction. Please try again.'));
  const loader = useLoader(fetchSnapshot, options);
  const load = toUseLoadResult(loader, useStore(loader), options);
  const snapshot = load.data;
  const { reload, reloadAfterCurrent } = loader;
  const damage = useLoad(() => getAuctionDamage(auctionId), {
    // Reload the damage records once the loaded listing has bids. While an open auction has bids, the seller can't
    // change these records.
    key: `${Boolean(snapshot?.auction.listing?.bids?.length)}`,
    keepPreviousData: true,
    enabled: snapshot !== undefined,
  });

  async function handleEvent(name: AuctionEventName, update: AuctionUpdater) {
    await loader.updateOptimistically(update);
    // A running load may have started before this event, so its response may be outdated. Load again after it.
    if (loader.getState().running || !completeEvents.includes(name)) await reloadAfterCurrent();
  }

  const socket = useAuctionSocket({
    auctionId,
    // The socket isn't needed before the auction has loaded: the response includes all earlier changes.
    enabled: isFocused && snapshot !== undefined,
    onConnect: reload,
    onDisconnect: reloadAfterCurrent,
    onJoin: reloadAfterCurrent,
    onEvent: handleEvent,
  });
  // Declined offers and expired wins cause a notification, but no event of the auction's socket.
  useNotificationEvent(reloadAfterCurrent);
  const { newestBid, extendedAt = 0 } = socket;
  // If loading fails, the socket may have lost its connection without noticing.
  const connection = socket.connection === 'live' && load.error ? 'lost' : socket.connection;

  const toastEnds = extendedAt + TOAST_MS;
  const now = useLatestPassedTime(snapshot ? [...getStateChangeTimes(snapshot, viewer), toastEnds] : []);
  const state = snapshot && getAuctionState(snapshot, viewer, now);

  const isOver = !load.error && (state?.phase === 'ended' || state?.phase === 'cancelled');
  const isEnding = state?.antiSnipeActive || state?.phase === 'awaitingResult';
  function getPollInterval() {
    if (connection !== 'live') return POLL_WHILE_DISCONNECTED_MS;
    if (isEnding) return POLL_NEAR_END_MS;
    return state?.buyItNowRequest ? POLL_FOR_REPLY_MS : undefined;
  }
  // The interval restarts after each load, so that polls never overlap.
  useInterval(isFocused && !isOver && !load.busy ? getPollInterval() : undefined, () => void reload());

  const newOwnBidId = newestBid?.bidderId === actingUserId ? newestBid?.id : undefined;
  useEffect(() => {
    if (newOwnBidId) haptics.medium();
  }, [newOwnBidId]);

  const onChange = useEffectEvent((current?: AuctionSnapshot, previous?: AuctionSnapshot) => {
    if (!actingUserId || !current || current.auction.id !== previous?.auction.id) return;
    if (current.auction.winnerId !== actingUserId || previous.auction.winnerId === actingUserId) return;
    const winId = current.bidRows[0]?.id ?? current.auction.id;
    if (current.auction.buyerFeePaid || celebratedWins.has(winId)) return;
    celebratedWins.add(winId);
    haptics.success();
    navigation.navigate('AuctionComplete', toAuctionCompleteParams(current, listing));
  });
  useEffect(() => loader.subscribe((current, previous) => onChange(current.data, previous.data)), [loader]);

  function getLatest() {
    const { data } = loader.getState();
    return data && getAuctionState(data, viewer, serverNow());
  }
  // Don't use `loader` here. It drops the response if the user leaves the page, but a confirmed action still needs it.
  const fetchLatest = async () => getAuctionState(await fetchSnapshot(), viewer, serverNow());
  const source = { getLatest, fetchLatest, damage, reload };
  const selling = useSellerActions(source);
  const buying = useBuyItNow(source);
  const winning = useWinnerActions(getLatest);

  const live = state && {
    ...state,
    // After the first extension that the socket reports, this stays set until bidding ends.
    antiSnipeActive: state.antiSnipeActive || (state.phase === 'biddingOpen' && extendedAt > 0),
    antiSnipeToastVisible: extendedAt > 0 && now < toastEnds,
    connection,
    newOwnBidId,
    selling,
    buying,
    winning,
    ...source,
  };
  return { ...load, data: live, error: live ? null : load.error };
}
