import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useLoad } from '@/core/loading/useLoad';
import type { Auction } from '@/data/auctions/auctionsApi';
import { fetchAllMyAuctions } from '@/data/auctions/myAuctions';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import { findPurchaseIds } from '@/data/purchases/purchasesApi';
import { AddListingButton } from '@/features/stock/shared/AddListingButton';
import { useDealershipRights } from '@/navigation/gates/useDealershipRights';
import { ListPage } from '@/navigation/layouts/ListPage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { alert } from '@/platform/dialog';
import { Button } from '@/ui/Button';
import { Chips } from '@/ui/Chips';
import type { EmptyStateProps } from '@/ui/EmptyState';
import { AuctionCard } from './selling/AuctionCard';
import { AuctionSheets } from './selling/AuctionSheets';
import { getRequestedSheet } from './selling/requestedSheet';
import { AUCTION_TABS, type AuctionTab, filterAuctionsByTab } from './selling/sellingRules';
import { useAuctionActions } from './selling/useAuctionActions';
import { WonCard } from './selling/WonCard';

/** What stands in place of a list without auctions. */
function emptyTab(
  tab: AuctionTab,
  hasOthers: boolean,
  maySeeWon: boolean,
  showAll: () => void,
): EmptyStateProps {
  if (tab === 'WON') {
    return maySeeWon
      ? {
          icon: 'trophy-outline',
          title: 'No auctions won yet',
          subtitle: 'Auctions you win as a bidder will appear here.',
        }
      : {
          icon: 'lock-closed-outline',
          title: 'Not included in your role',
          subtitle: 'Your dealership role does not include its purchases. The owner can change that.',
        };
  }
  if (hasOthers) {
    return {
      icon: 'hammer-outline',
      title: `No ${tab.toLowerCase()} auctions`,
      ctaLabel: 'Show all',
      onCtaPress: showAll,
    };
  }
  return {
    icon: 'hammer-outline',
    title: 'No auctions yet',
    subtitle: 'Your live and scheduled auctions will appear here.',
  };
}

/** Every auction that the person sells in, and those that they have won as a bidder. */
export function SellerAuctionsScreen() {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<MainStackParamList, 'SellerAuctions'>>();
  const rights = useDealershipRights();
  const maySeeWon = !rights.isDealer || rights.mayViewPurchases;
  const [tab, setTab] = useState<AuctionTab>(params?.initialTab === 'WON' ? 'WON' : 'ALL');
  const own = useLoad(() => fetchAllMyAuctions('list'), {
    failure: 'Could not load auctions. Please retry.',
  });
  const won = useLoad(() => fetchAllMyAuctions('won'), {
    enabled: maySeeWon,
    // A fee that has just been paid reads as due until it's confirmed.
    every: tab === 'WON' ? 30_000 : undefined,
    failure: 'Could not load won auctions. Please retry.',
  });
  const sales = usePurchaseLookup(won.data, rights.mayViewPurchases);
  const actions = useAuctionActions(own, rights);
  useNotificationEvent(() => {
    void own.reload();
    if (maySeeWon) void won.reload();
  });

  useEffect(() => {
    if (params?.initialTab === 'WON') setTab('WON');
  }, [params]);

  const answered = useRef<typeof params>(undefined);
  const answer = useEffectEvent(() => {
    if (rights.isChecking || !own.data || answered.current === params) return;
    const wish = getRequestedSheet(params, own.data);
    if (!wish) return;
    answered.current = params;
    if (!rights.mayManage && wish.kind !== 'results') return;
    if (wish.kind === 'create') return actions.openCreateModal(wish.listingId);
    if (wish.kind !== 'retail') return actions[wish.kind].open(wish.auction);
    navigation.setParams({
      alsoRetailListingId: undefined,
      alsoRetailPrice: undefined,
      alsoRetailTier: undefined,
    });
    setTab('ALL');
    if (wish.auction) return actions.retail.open({ ...wish, auction: wish.auction });
    void alert({
      title: 'Auction unavailable',
      message:
        'This vehicle is no longer a running or scheduled Auction. Open My Auctions to check its status before adding Retail.',
    });
  });
  useEffect(() => answer(), [params, own.data, rights.isChecking]);

  const isWon = tab === 'WON';
  const all = own.data ?? [];
  const load = isWon ? { ...won, loading: maySeeWon ? won.loading : rights.isChecking } : own;
  const items = isWon ? (won.data ?? []) : filterAuctionsByTab(all, tab);

  return (
    <>
      <ListPage
        cards
        title="My Auctions"
        load={load}
        items={items}
        keyOf={({ id }) => id}
        renderRow={(auction) =>
          isWon ? (
            <WonCard auction={auction} saleId={sales.get(auction.listingId)} />
          ) : (
            <AuctionCard auction={auction} actions={actions} />
          )
        }
        controls={rights.mayManage ? <AddListingButton /> : null}
        header={
          <>
            <Chips
              label="Auctions shown"
              chips={AUCTION_TABS.map((id) => ({
                id,
                label: id,
                count: (id === 'WON' ? won.data : filterAuctionsByTab(all, id))?.length || undefined,
              }))}
              chosen={tab}
              onChoose={setTab}
            />
            {isWon && rights.mayViewPurchases ? (
              <Button
                size="sm"
                fullWidth
                variant="outline"
                label="My purchases"
                onPress={() =>
                  navigation.navigate('DealerPurchases', { stage: 'progress', channel: 'auction' })
                }
              />
            ) : null}
          </>
        }
        empty={emptyTab(tab, all.length > 0, maySeeWon, () => setTab('ALL'))}
        footer={
          !isWon && rights.mayManage && !own.loading && (items.length > 0 || own.error) ? (
            <Button
              fullWidth
              variant="outline"
              label="CREATE AUCTION"
              icon="hammer-outline"
              onPress={() => actions.openCreateModal()}
            />
          ) : null
        }
      />
      <AuctionSheets actions={actions} />
    </>
  );
}

/** The recorded purchases by the listings that were bought. Without them, won auctions lead to their adverts. */
function usePurchaseLookup(won: readonly Auction[] = [], mayView: boolean): Map<string, string> {
  const ids = [...new Set(won.map(({ listingId }) => listingId))];
  const { data = [] } = useLoad(() => findPurchaseIds(ids), {
    key: ids.join(),
    enabled: mayView && ids.length > 0,
  });
  return new Map(data.map(({ listingId, id }) => [listingId, id]));
}
