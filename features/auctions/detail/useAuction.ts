import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useStore } from 'zustand';
import { type Loaded, readLoader, useLoad, useLoader } from '@/core/loading/useLoad';
import { saying } from '@/core/requests/errorText';
import { serverNow } from '@/core/requests/serverClock';
import { useEvery } from '@/core/useEvery';
import { useLastMoment } from '@/core/useNow';
import { getAuction, type ListingParam } from '@/data/auctions/auctionsApi';
import { getAuctionDamage } from '@/data/listings/damageApi';
import { useNotificationNews } from '@/data/notifications/notificationNews';
import { haptics } from '@/platform/haptics';
import { type AuctionFacts, type LatestFacts, readAuction, turningPoints } from './auctionRules';
import { type AuctionEventName, type HeldAuction, holdAuction, type Update } from './heldAuction';
import { type LineNews, useAuctionLine } from './useAuctionLine';
import { type BuyItNowActions, useBuyItNow } from './useBuyItNow';
import { type SellerActions, useSellerActions } from './useSellerActions';
import { useViewer } from './useViewer';
import { useWinnerActions, type WinnerActions } from './useWinnerActions';
import { auctionCompleteParams } from './winnerRoutes';

const POLL_WITHOUT_LINE = 5_000;
/** In the last minutes nobody can wait for a line that has died to notice it. */
const POLL_AT_THE_END = 10_000;
/** Nobody but the buyer is told that the seller has refused a Buy It Now request. */
const POLL_FOR_ANSWER = 30_000;
const TOAST_TIME = 4_000;
/** These say everything that has changed. */
const completeEvents: AuctionEventName[] = ['bid:new', 'bin:pending'];
/** Bids whose winner has been led on: the same auction may lie open further down, and hear of the win once it's shown. */
const celebrated = new Set<string>();

/** What the sections of the auction screen read, and what they can set off. */
export interface LiveAuction extends AuctionFacts, LatestFacts, Pick<LineNews, 'connection'> {
  /** The viewer's bid, if the last that came in live is theirs: its figure lights up once. */
  ownBidId: string | undefined;
  /** A late bid has just moved the end. */
  antiSnipeToastVisible: boolean;
  selling: SellerActions;
  buying: BuyItNowActions;
  winning: WinnerActions;
}

/**
 * Follows the auction that a listing is sold in: live, and by loading it again and again while the line is down. An error
 * shows while there is nothing else to show.
 */
export function useAuction(listing: ListingParam): Omit<Loaded<LiveAuction>, 'change'> {
  const { auctionId } = listing;
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const viewer = useViewer();
  const { actingUserId } = viewer;

  const options = { key: auctionId };
  const ask = () =>
    getAuction(auctionId).then(holdAuction, saying('Failed to load auction. Please try again.'));
  const loader = useLoader(ask, options);
  const load = readLoader(loader, useStore(loader), options);
  const held = load.data;
  const { reload, renew } = loader;
  const damage = useLoad(() => getAuctionDamage(auctionId), {
    // Read again with the first bid, after which the seller can't change it.
    key: `${Boolean(held?.auction.listing?.bids?.length)}`,
    keep: true,
    enabled: held !== undefined,
  });

  async function hear(name: AuctionEventName, update: Update) {
    await loader.change(update);
    // A load that is on its way began before this, and may know nothing of it.
    if (loader.getState().running || !completeEvents.includes(name)) await renew();
  }

  const line = useAuctionLine({
    auctionId,
    // What it tells changes what has been loaded.
    isWanted: isFocused && held !== undefined,
    onConnect: reload,
    onLose: renew,
    onJoin: renew,
    onEvent: hear,
  });
  // The line is silent about what the seller declines or calls off, and about a win that has run out.
  useNotificationNews(renew);
  const { newestBid, extendedAt = 0 } = line;
  // A line that says nothing is no proof of a connection when nothing can be loaded.
  const connection = line.connection === 'live' && load.error ? 'lost' : line.connection;

  const toastEnds = extendedAt + TOAST_TIME;
  const now = useLastMoment(held ? [...turningPoints(held, viewer), toastEnds] : []);
  const facts = held && readAuction(held, viewer, now);

  const isOver = !load.error && (facts?.phase === 'ended' || facts?.phase === 'cancelled');
  const isEnding = facts?.antiSnipeActive || facts?.phase === 'awaitingResult';
  function pollAgain() {
    if (connection !== 'live') return POLL_WITHOUT_LINE;
    if (isEnding) return POLL_AT_THE_END;
    return facts?.buyItNowRequest ? POLL_FOR_ANSWER : undefined;
  }
  // The time counts from the end of the last load, so that two never overlap.
  useEvery(isFocused && !isOver && !load.busy ? pollAgain() : undefined, () => void reload());

  const ownBidId = newestBid?.bidderId === actingUserId ? newestBid?.id : undefined;
  useEffect(() => {
    if (ownBidId) haptics.medium();
  }, [ownBidId]);

  const onChange = useEffectEvent((after?: HeldAuction, before?: HeldAuction) => {
    if (!actingUserId || !after || after.auction.id !== before?.auction.id) return;
    if (after.auction.winnerId !== actingUserId || before.auction.winnerId === actingUserId) return;
    // The fee may have been paid from another page before this one hears of the win.
    const win = after.bidRows[0]?.id ?? after.auction.id;
    if (after.auction.buyerFeePaid || celebrated.has(win)) return;
    celebrated.add(win);
    haptics.success();
    navigation.navigate('AuctionComplete', auctionCompleteParams(after, listing));
  });
  useEffect(() => loader.subscribe((after, before) => onChange(after.data, before.data)), [loader]);

  function look() {
    const { data } = loader.getState();
    return data && readAuction(data, viewer, serverNow());
  }
  // What the page itself loads is dropped when somebody leaves it, though their word may already be given.
  const lookAgain = async () => readAuction(await ask(), viewer, serverNow());
  const latest = { look, lookAgain, damage, reload };
  const selling = useSellerActions(latest);
  const buying = useBuyItNow(latest);
  const winning = useWinnerActions(look);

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
