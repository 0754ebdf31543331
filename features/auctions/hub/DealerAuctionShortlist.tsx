import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useLoad } from '@/core/loading/useLoad';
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

/** The auctions that the dealer has saved, page by page. */
export function DealerAuctionShortlist() {
  const navigation = useNavigation();
  const paddingBottom = usePageFoot();
  const [{ view, page }, setPlace] = useState<{ view: View; page: number }>({ view: 'live', page: 1 });
  const { data, ...load } = useLoad(
    () => requestNumberedPage<WatchlistItem>(`/watchlist/auctions?view=${view}`, page, 12),
    {
      key: `${view} ${page}`,
      failure: 'Unable to load shortlisted auctions.',
    },
  );

  return (
    <ListFrame
      cards
      title="Shortlisted Auctions"
      subtitle="Save live vehicles and return to bid when you are ready."
      load={load}
      items={data?.items ?? []}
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
              if (chosen !== view) setPlace({ view: chosen, page: 1 });
            }}
          />
          {data && !load.error ? <Words kind="note" aria-live="polite">{`${data.total} saved`}</Words> : null}
        </>
      }
      empty={{
        icon: 'heart-outline',
        title: view === 'live' ? 'No live shortlisted auctions' : 'No shortlisted auctions',
        subtitle: 'Save auctions from Live Auctions to find them here.',
      }}
      footer={
        data && !load.error ? (
          <Pager page={data.page} pages={data.pages} onChange={(next) => setPlace({ view, page: next })} />
        ) : null
      }
    />
  );
}
