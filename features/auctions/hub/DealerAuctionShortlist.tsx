import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import type { FlatList } from 'react-native';
import { useNumberedPages } from '@/core/loading/useNumberedPages';
import { requestNumberedPage } from '@/core/requests/request';
import type { WatchlistItem } from '@/data/watchlist/watchlistApi';
import { usePageFoot } from '@/navigation/tabs/tabBarMetrics';
import { Chips } from '@/ui/Chips';
import { ListFrame } from '@/ui/ListFrame';
import { Pager } from '@/ui/Pager';
import { Words } from '@/ui/Words';
import { ShortlistRow } from './ShortlistRow';

type View = 'live' | 'all';

const views = [
  { id: 'live', label: 'Live Only' },
  { id: 'all', label: 'All Saved' },
] as const;

/** Each view keeps its own page, so that a failed load never shows what belongs to the other. */
const useShortlist = (view: View, isShown: boolean) =>
  useNumberedPages(
    (page) => requestNumberedPage<WatchlistItem>(`/watchlist/auctions?view=${view}`, page, 12),
    null,
    { enabled: isShown, failure: 'Unable to load shortlisted auctions.' },
  );

/** The auctions that the dealer has saved, page by page. */
export function DealerAuctionShortlist() {
  const navigation = useNavigation();
  const paddingBottom = usePageFoot();
  const [view, setView] = useState<View>('live');
  const lists = { live: useShortlist('live', view === 'live'), all: useShortlist('all', view === 'all') };
  const { load, items, total, page, pages, isTurning, turnTo } = lists[view];
  const isKnown = total !== undefined && !load.error;
  const list = useRef<FlatList<WatchlistItem>>(null);

  return (
    <ListFrame
      cards
      ref={list}
      title="Shortlisted Auctions"
      subtitle="Save live vehicles and return to bid when you are ready."
      load={{ ...load, loading: load.loading || (isTurning && !load.refreshing) }}
      items={items}
      keyOf={({ id }) => id}
      renderRow={(item) => (
        <ShortlistRow
          item={item}
          onOpen={(auctionId) => navigation.navigate('AuctionDeepLink', { auctionId })}
        />
      )}
      contentContainerStyle={{ paddingBottom }}
      header={
        <>
          <Chips
            label="Saved auctions"
            chips={views}
            chosen={view}
            onChoose={(chosen) => {
              setView(chosen);
              if (chosen !== view) lists[chosen].turnTo(1);
            }}
          />
          {isKnown ? <Words kind="note" aria-live="polite">{`${total} saved`}</Words> : null}
        </>
      }
      empty={{
        icon: 'heart-outline',
        title: view === 'live' ? 'No live shortlisted auctions' : 'No shortlisted auctions',
        subtitle: 'Save auctions from Live Auctions to find them here.',
      }}
      footer={
        isKnown ? (
          <Pager
            page={page}
            pages={pages}
            busy={isTurning}
            onChange={(to) => {
              list.current?.scrollToOffset({ offset: 0, animated: false });
              turnTo(to);
            }}
          />
        ) : null
      }
    />
  );
}
