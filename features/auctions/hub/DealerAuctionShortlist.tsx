import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useNumberedPages } from '@/core/loading/useNumberedPages';
import { requestNumberedPage } from '@/core/requests/request';
import type { WatchlistItem } from '@/data/watchlist/watchlistApi';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { AppText } from '@/ui/AppText';
import { Chips } from '@/ui/Chips';
import { ListFrame } from '@/ui/ListFrame';
import { Pagination } from '@/ui/Pagination';
import { ShortlistRow } from './ShortlistRow';

type View = 'live' | 'all';

const views = [
  { id: 'live', label: 'Live Only' },
  { id: 'all', label: 'All Saved' },
] as const;

/** Each view has its own pages, so that a failed load never shows the other view's auctions. */
const useShortlist = (view: View, isShown: boolean) =>
  useNumberedPages(
    (page) => requestNumberedPage<WatchlistItem>(`/watchlist/auctions?view=${view}`, page, 12),
    null,
    { enabled: isShown, fallbackMessage: 'Unable to load shortlisted auctions.' },
  );

export function DealerAuctionShortlist() {
  const navigation = useNavigation();
  const paddingBottom = usePageBottomPadding();
  const [view, setView] = useState<View>('live');
  const lists = { live: useShortlist('live', view === 'live'), all: useShortlist('all', view === 'all') };
  const { listRef, ...shown } = lists[view];
  const isLoaded = shown.total !== undefined && !shown.load.error;

  return (
    <ListFrame
      cards
      ref={listRef}
      title="Shortlisted Auctions"
      subtitle="Save live vehicles and return to bid when you are ready."
      load={shown.loadWithPlaceholders}
      items={shown.items}
      keyExtractor={({ id }) => id}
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
              if (chosen !== view) lists[chosen].goToPage(1);
            }}
          />
          {isLoaded ? <AppText kind="note" aria-live="polite">{`${shown.total} saved`}</AppText> : null}
        </>
      }
      empty={{
        icon: 'heart-outline',
        title: view === 'live' ? 'No live shortlisted auctions' : 'No shortlisted auctions',
        subtitle: 'Save auctions from Live Auctions to find them here.',
      }}
      footer={
        isLoaded ? (
          <Pagination
            page={shown.page}
            pageCount={shown.pages}
            busy={shown.isChangingPage}
            onChange={shown.goToPage}
          />
        ) : null
      }
    />
  );
}
