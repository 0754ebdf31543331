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

const POLL_WHILE_DISCONNECTED = 5_000;
/** In the last minutes nobody can wait for a socket that has died to notice it. */
const POLL_AT_THE_END = 10_000;
/** Nobody but the buyer is told that the seller has refused a Buy It Now request. */
const POLL_FOR_ANSWER = 30_000;
const TOAST_TIME = 4_000;
/** These say everything that has changed. */
const completeEvents: AuctionEventName[] = ['bid:new', 'bin:pending'];
/** Bids whose winner has been led on: the same auction may lie open further down, and hear of the win once it's shown. */
const celebrated = new Set<string>();

/** What the sections of the auction screen read, and what they can set off. */
export interface LiveAuction extends AuctionFacts, AuctionSource, Pick<AuctionSocketState, 'connection'> {
  /** The viewer's bid, if the last that came in live is theirs: its figure lights up once. */
  ownBidId: string | undefined;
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
export function useAuction(listing: ListingParam): Omit<UseLoadResult<LiveAuction>, 'change'> {
  const { auctionId } = listing;
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const viewer = useViewer();
  const { actingUserId } = viewer;

  const options = { key: auctionId };
  const ask = () =>
    getAuction(auctionId).then(toAuctionSnapshot, rethrowAs('Failed to load auction. Please try again.'));
  const loader = useLoader(ask, options);
  const load = toUseLoadResult(loader, useStore(loader), options);
  const snapshot = load.data;
  const { reload, renew } = loader;
  const damage = useLoad(() => getAuctionDamage(auctionId), {
    // Read again with the first bid, after which the seller can't change it.
    key: `${Boolean(snapshot?.auction.listing?.bids?.length)}`,
    keepPreviousData: true,
    enabled: snapshot !== undefined,
  });

  async function handleEvent(name: AuctionEventName, update: AuctionUpdater) {
    await loader.change(update);
    // A load that is on its way began before this, and may know nothing of it.
    if (loader.getState().running || !completeEvents.includes(name)) await renew();
  }

  const socket = useAuctionSocket({
    auctionId,
    // What it tells changes what has been loaded.
    isWanted: isFocused && snapshot !== undefined,
    onConnect: reload,
    onDisconnect: renew,
    onJoin: renew,
    onEvent: handleEvent,
  });
  // The socket is silent about what the seller declines or calls off, and about a win that has run out.
  useNotificationEvent(renew);
  const { newestBid, extendedAt = 0 } = socket;
  // A socket that says nothing is no proof of a connection when nothing can be loaded.
  const connection = socket.connection === 'live' && load.error ? 'lost' : socket.connection;

  const toastEnds = extendedAt + TOAST_TIME;
  const now = useLatestPassedTime(snapshot ? [...getFactChangeTimes(snapshot, viewer), toastEnds] : []);
  const facts = snapshot && getAuctionFacts(snapshot, viewer, now);

  const isOver = !load.error && (facts?.phase === 'ended' || facts?.phase === 'cancelled');
  const isEnding = facts?.antiSnipeActive || facts?.phase === 'awaitingResult';
  function pollAgain() {
    if (connection !== 'live') return POLL_WHILE_DISCONNECTED;
    if (isEnding) return POLL_AT_THE_END;
    return facts?.buyItNowRequest ? POLL_FOR_ANSWER : undefined;
  }
  // The time counts from the end of the last load, so that two never overlap.
  useInterval(isFocused && !isOver && !load.busy ? pollAgain() : undefined, () => void reload());

  const ownBidId = newestBid?.bidderId === actingUserId ? newestBid?.id : undefined;
  useEffect(() => {
    if (ownBidId) haptics.medium();
  }, [ownBidId]);

  const onChange = useEffectEvent((after?: AuctionSnapshot, before?: AuctionSnapshot) => {
    if (!actingUserId || !after || after.auction.id !== before?.auction.id) return;
    if (after.auction.winnerId !== actingUserId || before.auction.winnerId === actingUserId) return;
    // The fee may have been paid from another page before this one hears of the win.
    const win = after.bidRows[0]?.id ?? after.auction.id;
    if (after.auction.buyerFeePaid || celebrated.has(win)) return;
    celebrated.add(win);
    haptics.success();
    navigation.navigate('AuctionComplete', toAuctionCompleteParams(after, listing));
  });
  useEffect(() => loader.subscribe((after, before) => onChange(after.data, before.data)), [loader]);

  function getLatest() {
    const { data } = loader.getState();
    return data && getAuctionFacts(data, viewer, serverNow());
  }
  // What the page itself loads is dropped when somebody leaves it, though their word may already be given.
  const fetchLatest = async () => getAuctionFacts(await ask(), viewer, serverNow());
  const latest = { getLatest, fetchLatest, damage, reload };
  const selling = useSellerActions(latest);
  const buying = useBuyItNow(latest);
  const winning = useWinnerActions(getLatest);

  const live = facts && {
    ...facts,
    // Once a late bid has moved the end, the next may come at any time.
    antiSnipeActive: facts.antiSnipeActive || (facts.phase === 'biddingOpen' && extendedAt > 0),
    antiSnipeToastVisible: extendedAt > 0 && now < toastEnds,
    connection,
    ownBidId,
    selling,
    buying,
    winning,
    ...latest,
  };
  return { ...load, data: live, error: live ? null : load.error };
}
