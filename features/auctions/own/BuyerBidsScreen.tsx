/*
 * Shows the user's bids page by page, with actions on each card. `useNumberedPages` holds the
 * page, the items and the loading state. The same `load.reload` is given to the bid actions and to
 * the notification events, and a timer reloads as well, so the list follows changes made here and
 * elsewhere.
 */
import { useNavigation } from '@react-navigation/native';
import { pluralize } from '@/core/formats';
import { useNumberedPages } from '@/core/loading/useNumberedPages';
import { rethrowAs } from '@/core/requests/errorMessages';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import { useDealershipPermissions } from '@/navigation/gates/useDealershipPermissions';
import { ListPage } from '@/navigation/layouts/ListPage';
import { AppText } from '@/ui/AppText';
import { Pagination } from '@/ui/Pagination';
import { BidCard } from './bids/BidCard';
import { getMyBids } from './bids/bidRows';
import { useBidActions } from './bids/useBidActions';

/**
 * Defined outside the component, so it stays the same function on every render. A failure of any
 * kind reaches the screen as this one message.
 */
const loadPage = (page: number) => getMyBids(page).catch(rethrowAs('Could not load bids. Please try again.'));

/** For staff, these are the bids of their dealership. */
export function BuyerBidsScreen() {
  const navigation = useNavigation();
  const { listRef, ...bids } = useNumberedPages(loadPage, null, {
    // Reload regularly: a fee that was just paid is shown as due until the server has confirmed it.
    every: 30_000,
  });
  // `total` is undefined until a count is known; the header is left out until then, rather than
  // showing "0 bids".
  const { load, total } = bids;
  const actions = useBidActions(useDealershipPermissions(), load.reload);
  useNotificationEvent(load.reload);

  return (
    <ListPage
      cards
      ref={listRef}
      title="My Bids & Offers"
      subtitle="Track your auction bids and listing offers"
      load={bids.loadWithPlaceholders}
      items={bids.items}
      keyExtractor={({ id }) => id}
      renderRow={(bid) => <BidCard bid={bid} actions={actions} />}
      header={total === undefined ? null : <AppText kind="fact">{pluralize(total, 'bid')}</AppText>}
      empty={{
        icon: 'hammer-outline',
        title: 'No auction bids yet',
        subtitle: 'Browse live auctions to start bidding',
        ctaLabel: 'VIEW LIVE AUCTIONS',
        onCtaPress: () => navigation.navigate('Tabs', { screen: 'Live' }),
      }}
      footer={
        <Pagination
          page={bids.page}
          pageCount={bids.pages}
          busy={bids.isChangingPage}
          onChange={bids.goToPage}
        />
      }
    />
  );
}
