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
import { type AuctionFacts, type AuctionSource, getAuctionFacts, getFactChangeTimes } from './auctionRules';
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
/** In the last minutes nobody can wait for a socket that has died to notice it. */
const POLL_NEAR_END_MS = 10_000;
/** Nobody but the buyer is told that the seller has refused a Buy It Now request. */
const POLL_FOR_REPLY_MS = 30_000;
const TOAST_MS = 4_000;
/** These say everything that has changed. */
const completeEvents: AuctionEventName[] = ['bid:new', 'bin:pending'];
/** Bids whose winner has been led on: the same auction may lie open further down, and hear of the win once it's shown. */
const celebratedWins = new Set<string>();

/** What the sections of the auction screen read, and what they can set off. */
export interface LiveAuction extends AuctionFacts, AuctionSource, Pick<AuctionSocketState, 'connection'> {
  /** The viewer's bid, if the last that came in live is theirs: its figure lights up once. */
  newOwnBidId: string | undefined;
  /** A late bid has just moved the end. */
  antiSnipeToastVisible: boolean;
  selling: SellerActions;
  buying: BuyItNowActions;
  winning: WinnerActions;
}

/**
 * Follows the auction that a listing is sold in: live, and by loading it again and again while the socket is down. An error
 * shows while there is nothing else to show.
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
    // Read again with the first bid, after which the seller can't change it.
    key: `${Boolean(snapshot?.auction.listing?.bids?.length)}`,
    keepPreviousData: true,
    enabled: snapshot !== undefined,
  });

  async function handleEvent(name: AuctionEventName, update: AuctionUpdater) {
    await loader.updateOptimistically(update);
    // A load that is on its way began before this, and may know nothing of it.
    if (loader.getState().running || !completeEvents.includes(name)) await reloadAfterCurrent();
  }

  const socket = useAuctionSocket({
    auctionId,
    // What it tells changes what has been loaded.
    enabled: isFocused && snapshot !== undefined,
    onConnect: reload,
    onDisconnect: reloadAfterCurrent,
    onJoin: reloadAfterCurrent,
    onEvent: handleEvent,
  });
  // The socket is silent about what the seller declines or calls off, and about a win that has run out.
  useNotificationEvent(reloadAfterCurrent);
  const { newestBid, extendedAt = 0 } = socket;
  // A socket that says nothing is no proof of a connection when nothing can be loaded.
  const connection = socket.connection === 'live' && load.error ? 'lost' : socket.connection;

  const toastEnds = extendedAt + TOAST_MS;
  const now = useLatestPassedTime(snapshot ? [...getFactChangeTimes(snapshot, viewer), toastEnds] : []);
  const facts = snapshot && getAuctionFacts(snapshot, viewer, now);

  const isOver = !load.error && (facts?.phase === 'ended' || facts?.phase === 'cancelled');
  const isEnding = facts?.antiSnipeActive || facts?.phase === 'awaitingResult';
  function getPollInterval() {
    if (connection !== 'live') return POLL_WHILE_DISCONNECTED_MS;
    if (isEnding) return POLL_NEAR_END_MS;
    return facts?.buyItNowRequest ? POLL_FOR_REPLY_MS : undefined;
  }
  // The time counts from the end of the last load, so that two never overlap.
  useInterval(isFocused && !isOver && !load.busy ? getPollInterval() : undefined, () => void reload());

  const newOwnBidId = newestBid?.bidderId === actingUserId ? newestBid?.id : undefined;
  useEffect(() => {
    if (newOwnBidId) haptics.medium();
  }, [newOwnBidId]);

  const onChange = useEffectEvent((current?: AuctionSnapshot, previous?: AuctionSnapshot) => {
    if (!actingUserId || !current || current.auction.id !== previous?.auction.id) return;
    if (current.auction.winnerId !== actingUserId || previous.auction.winnerId === actingUserId) return;
    // The fee may have been paid from another page before this one hears of the win.
    const winId = current.bidRows[0]?.id ?? current.auction.id;
    if (current.auction.buyerFeePaid || celebratedWins.has(winId)) return;
    celebratedWins.add(winId);
    haptics.success();
    navigation.navigate('AuctionComplete', toAuctionCompleteParams(current, listing));
  });
  useEffect(() => loader.subscribe((current, previous) => onChange(current.data, previous.data)), [loader]);

  function getLatest() {
    const { data } = loader.getState();
    return data && getAuctionFacts(data, viewer, serverNow());
  }
  // What the page itself loads is dropped when somebody leaves it, though their word may already be given.
  const fetchLatest = async () => getAuctionFacts(await fetchSnapshot(), viewer, serverNow());
  const source = { getLatest, fetchLatest, damage, reload };
  const selling = useSellerActions(source);
  const buying = useBuyItNow(source);
  const winning = useWinnerActions(getLatest);

  const live = facts && {
    ...facts,
    // Once a late bid has moved the end, the next may come at any time.
    antiSnipeActive: facts.antiSnipeActive || (facts.phase === 'biddingOpen' && extendedAt > 0),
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
