import { useNavigation } from '@react-navigation/native';
import { countOf } from '@/core/formats';
import { useNumberedPages } from '@/core/loading/useNumberedPages';
import { saying } from '@/core/requests/errorText';
import { useNotificationNews } from '@/data/notifications/notificationNews';
import { ListPage } from '@/navigation/frames/ListPage';
import { useDealershipRights } from '@/navigation/gates/useDealershipRights';
import { Pager } from '@/ui/Pager';
import { Words } from '@/ui/Words';
import { BidCard } from './bids/BidCard';
import { getMyBids } from './bids/bidRows';
import { useBidActions } from './bids/useBidActions';

const loadPage = (page: number) => getMyBids(page).catch(saying('Could not load bids. Please try again.'));

/** Every bid that the person, or their dealership, has placed. */
export function BuyerBidsScreen() {
  const navigation = useNavigation();
  const { list, ...bids } = useNumberedPages(loadPage, null, {
    // A payment takes a while to be confirmed.
    every: 30_000,
  });
  const { load, total } = bids;
  const actions = useBidActions(useDealershipRights(), load.reload);
  useNotificationNews(load.reload);

  return (
    <ListPage
      cards
      ref={list}
      title="My Bids & Offers"
      subtitle="Track your auction bids and listing offers"
      load={bids.turningLoad}
      items={bids.items}
      keyOf={({ id }) => id}
      renderRow={(bid) => <BidCard bid={bid} actions={actions} />}
      header={total === undefined ? null : <Words kind="fact">{countOf(total, 'bid')}</Words>}
      empty={{
        icon: 'hammer-outline',
        title: 'No auction bids yet',
        subtitle: 'Browse live auctions to start bidding',
        ctaLabel: 'VIEW LIVE AUCTIONS',
        onCtaPress: () => navigation.navigate('Tabs', { screen: 'Live' }),
      }}
      footer={<Pager page={bids.page} pages={bids.pages} busy={bids.isTurning} onChange={bids.turnTo} />}
    />
  );
}
