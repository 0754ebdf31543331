import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { countOf } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import { saying } from '@/core/requests/errorText';
import { useNotificationNews } from '@/data/notifications/notificationNews';
import { ListPage } from '@/navigation/frames/ListPage';
import { useDealershipRights } from '@/navigation/gates/useDealershipRights';
import { Pager } from '@/ui/Pager';
import { Words } from '@/ui/Words';
import { BidCard } from './bids/BidCard';
import { getMyBids } from './bids/bidRows';
import { useBidActions } from './bids/useBidActions';

/** Every bid that the person, or their dealership, has placed. */
export function BuyerBidsScreen() {
  const navigation = useNavigation();
  const [page, setPage] = useState(1);
  const { data, ...load } = useLoad(
    () => getMyBids(page).catch(saying('Could not load bids. Please try again.')),
    { key: `${page}` },
  );
  const actions = useBidActions(useDealershipRights(), load.reload);
  useNotificationNews(load.reload);

  return (
    <ListPage
      cards
      title="My Bids & Offers"
      subtitle="Track your auction bids and listing offers"
      load={load}
      items={data?.items ?? []}
      keyOf={({ id }) => id}
      renderRow={(bid) => <BidCard bid={bid} actions={actions} />}
      header={data ? <Words kind="fact">{countOf(data.total, 'bid')}</Words> : null}
      empty={{
        icon: 'hammer-outline',
        title: 'No auction bids yet',
        subtitle: 'Browse live auctions to start bidding',
        ctaLabel: 'VIEW LIVE AUCTIONS',
        onCtaPress: () => navigation.navigate('Tabs', { screen: 'Live' }),
      }}
      footer={data ? <Pager page={data.page} pages={data.pages} busy={load.busy} onChange={setPage} /> : null}
    />
  );
}
