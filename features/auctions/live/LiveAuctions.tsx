/*
 * Builds the live auctions page: one load fetches running and scheduled auctions, and the search
 * held here is applied to the loaded items on each render without another request. Headings, empty
 * states, grid rows and auctions are merged into one flat `entries` array, so a single list
 * scrolls them. `renderEntry` and the key extractor tell elements from auctions with
 * `isValidElement`, so an element placed in `entries` needs its own `key`. The page distinguishes
 * data that hasn't arrived from data that is empty, and can show an error together with loaded
 * data.
 */
import { useNavigation } from '@react-navigation/native';
import { isValidElement, type ReactElement, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { getActiveAuctions, getAllScheduledAuctions } from '@/data/auctions/auctionsApi';
import { CarGridRow } from '@/features/vehicle/shared/cards/CarGridRow';
import { splitIntoRows } from '@/features/vehicle/shared/cards/columnRules';
import { useCarColumns } from '@/features/vehicle/shared/cards/useCarColumns';
import { useDealershipPermissions } from '@/navigation/gates/useDealershipPermissions';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { ListFrame } from '@/ui/ListFrame';
import { SectionHeading } from '@/ui/SectionHeading';
import { AuctionSearchBar } from './AuctionSearchBar';
import { countActiveAuctionFilters, INITIAL_AUCTION_FILTERS } from './auctionFilters';
import { LiveLot } from './LiveLot';
import { LotSkeletons } from './LotSkeletons';
import { type LiveAuctionItem, toLiveAuctionItems } from './liveAuctionItem';
import { type AuctionSearch, filterLiveAuctions, filterUpcomingAuctions, getMakes } from './liveRules';
import { MarketInsight } from './MarketInsight';
import { SellingBanner } from './SellingBanner';
import { UpcomingLot } from './UpcomingLot';

interface LiveAuctionsProps {
  subtitle?: string;
  /** Shown to dealership members who may not bid. */
  viewOnlyNote?: string;
}

const biddingNote = 'Bidding is live — place your bid before the gavel drops.';

async function loadAuctions() {
  // The requests run side by side. If either fails, `Promise.all` rejects and the whole load
  // fails, so neither half is returned alone.
  const [active, scheduled] = await Promise.all([getActiveAuctions(), getAllScheduledAuctions()]);
  // An auction that starts during the requests may be in both responses.
  const running = new Set(active.map(({ id }) => id));
  return {
    live: toLiveAuctionItems(active),
    upcoming: toLiveAuctionItems(scheduled.filter(({ id }) => !running.has(id))),
  };
}

/** An auction, or an element such as a heading or a row of auctions. */
type Entry = LiveAuctionItem | ReactElement;

export function LiveAuctions({
  subtitle,
  viewOnlyNote = 'Browse live auctions. Bidding requires dealer bidding permission.',
}: LiveAuctionsProps) {
  const navigation = useNavigation();
  const paddingBottom = usePageBottomPadding();
  const { actingUserId, isDealer, isChecking, mayBid, mayManageInventory } = useDealershipPermissions();
  const [search, setSearch] = useState<AuctionSearch>({ text: '', filters: INITIAL_AUCTION_FILTERS });
  const { data, error, ...load } = useLoad(loadAuctions, {
    fallbackMessage: 'Could not load auctions. Check your dealer verification or connection.',
  });
  // Only a dealer without bidding permission gets the view-only note; a user who is no dealer gets
  // the bidding note.
  const note = mayBid || !isDealer ? biddingNote : viewOnlyNote;
  // The empty defaults let the header and the filters run before the first load. Use `data` to
  // tell "not loaded" from "nothing found".
  const { live = [], upcoming = [] } = data ?? {};
  const hasText = search.text.trim() !== '';
  const columns = useCarColumns();
  // A changed sort order alone doesn't count as filtering, so an empty list is then still
  // explained as having no auctions right now.
  const isFiltered = hasText || countActiveAuctionFilters(search.filters) > 0;

  // Used by the list and by each `CarGridRow`, so a live lot looks and opens the same in one
  // column or several.
  const renderEntry = (entry: Entry) => {
    // This check must come first: elements have no `isLive`, so they would be drawn as upcoming
    // lots.
    if (isValidElement(entry)) return entry;
    const open = () => navigation.navigate('LiveAuctionDetailed', { listing: entry });
    return entry.isLive ? (
      <LiveLot item={entry} isOwn={entry.sellerId === actingUserId} onPress={open} />
    ) : (
      <UpcomingLot item={entry} onPress={open} />
    );
  };

  // In one column each lot stays its own list item. Otherwise the rows are elements keyed by the
  // first lot in them. Upcoming lots don't pass through here, so they keep one per line.
  const toRows = (lots: LiveAuctionItem[]): Entry[] =>
    columns === 1
      ? lots
      : splitIntoRows(lots, columns).map((row) => (
          <CarGridRow key={row[0]?.auctionId} cars={row} columns={columns} renderCar={renderEntry} />
        ));

  // With both a text and filters, the subtitle suggests changing the text. The button to browse
  // listings appears only if nothing narrows the list.
  const noLiveAuctions = (
    <EmptyState
      key="no live"
      icon="flame"
      {...(isFiltered
        ? {
            title: 'No live auctions match your search',
            subtitle: hasText ? 'Try a different make or model.' : 'Try other filters.',
          }
        : {
            title: 'No live auctions right now',
            subtitle: 'Check back soon — new lots go live throughout the day.',
            ctaLabel: 'Browse listings',
            onCtaPress: () => navigation.navigate('Tabs', { screen: 'Search' }),
          })}
    />
  );
  const noUpcomingAuctions = (
    <EmptyState
      key="no upcoming"
      icon="calendar-outline"
      title={
        isFiltered ? 'No upcoming auctions match your search' : 'No upcoming auctions scheduled right now'
      }
    />
  );
  const orEmptyState = (lots: Entry[], none: ReactElement) => (lots.length > 0 ? lots : [none]);
  const liveRows = toRows(filterLiveAuctions(live, search));
  // Empty until data arrives, so no empty state claims that there are no auctions during the first
  // load.
  const entries: Entry[] = data
    ? [
        // After an error, an empty list doesn't mean that there are no live auctions.
        ...(error ? liveRows : orEmptyState(liveRows, noLiveAuctions)),
        <View key="upcoming" style={styles.nextSection}>
          <SectionHeading capitals title="UPCOMING" />
        </View>,
        ...orEmptyState(filterUpcomingAuctions(upcoming, search), noUpcomingAuctions),
        <MarketInsight key="insight" live={live} />,
      ]
    : [];

  // The count in the eyebrow ignores the search: with 12 live auctions and 3 matches it still
  // reads 12.
  return (
    <ListFrame
      cards
      eyebrow={`${data ? `${live.length} ` : ''}LIVE NOW · UPCOMING`}
      title="Live Auctions"
      subtitle={subtitle}
      // The error is shown in `header`, above the search field.
      load={{ ...load, error: null }}
      items={entries}
      keyExtractor={(entry) => (isValidElement(entry) ? `${entry.key}` : entry.auctionId)}
      renderRow={renderEntry}
      skeleton={<LotSkeletons />}
      // The cards of live auctions are high, so render only a few at once.
      initialNumToRender={3}
      maxToRenderPerBatch={3}
      windowSize={5}
      removeClippedSubviews
      contentContainerStyle={{ paddingBottom }}
      header={
        <>
          {error ? <ErrorBanner message={error} onRetry={load.refresh} /> : null}
          <AuctionSearchBar search={search} onChange={setSearch} makes={getMakes([...live, ...upcoming])} />
          {mayManageInventory ? <SellingBanner /> : null}
          {error && !data ? null : (
            <SectionHeading
              capitals
              title="LIVE NOW"
              note={live.length === 0 || error || isChecking ? undefined : note}
            />
          )}
        </>
      }
    />
  );
}

const styles = StyleSheet.create({ nextSection: { paddingTop: 16 } });
