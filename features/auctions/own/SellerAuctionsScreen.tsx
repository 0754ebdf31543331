/*
 * Lists the user's own auctions under filter tabs and the auctions they won under a separate tab,
 * each fed by its own load. The chosen tab decides which load, rows and empty state reach the list
 * page. Route parameters can preselect the won tab or ask for a sheet, which opens once the
 * permissions and the own auctions are both known. Cards, footer button and route requests go
 * through one shared actions object, and the sheets beside the list are rendered from that same
 * object.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useLoad } from '@/core/loading/useLoad';
import type { Auction } from '@/data/auctions/auctionsApi';
import { fetchAllMyAuctions } from '@/data/auctions/myAuctions';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import { findPurchaseIds } from '@/data/purchases/purchasesApi';
import { AddListingButton } from '@/features/stock/shared/AddListingButton';
import { useDealershipPermissions } from '@/navigation/gates/useDealershipPermissions';
import { ListPage } from '@/navigation/layouts/ListPage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { alert } from '@/platform/dialog';
import { Button } from '@/ui/Button';
import { Chips } from '@/ui/Chips';
import type { EmptyStateProps } from '@/ui/EmptyState';
import { AuctionSheets } from './selling/AuctionSheets';
import { OwnAuctionCard } from './selling/OwnAuctionCard';
import { getRequestedSheet } from './selling/requestedSheet';
import { AUCTION_TABS, type AuctionTab, filterAuctionsByTab } from './selling/sellingRules';
import { useAuctionActions } from './selling/useAuctionActions';
import { WonCard } from './selling/WonCard';

/**
 * The won tab is decided first because `hasOthers` counts only the user's own auctions and says
 * nothing about won ones. For the other tabs, `hasOthers` means that the filter hides existing
 * auctions, so the state offers a way back to them.
 */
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
          subtitle: 'Your dealership role does not include purchases. Ask the owner for access.',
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

export function SellerAuctionsScreen() {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<MainStackParamList, 'SellerAuctions'>>();
  const permissions = useDealershipPermissions();
  // Somebody outside a dealership may see their wins without further checks, while dealership
  // staff need the purchases permission.
  const maySeeWon = !permissions.isDealer || permissions.mayViewPurchases;
  const [tab, setTab] = useState<AuctionTab>(params?.initialTab === 'WON' ? 'WON' : 'ALL');
  const ownAuctions = useLoad(() => fetchAllMyAuctions('list'), {
    fallbackMessage: 'Could not load auctions. Please retry.',
  });
  // Outside the won tab this list still loads, because its chip shows a count, but it isn't
  // polled.
  const wonAuctions = useLoad(() => fetchAllMyAuctions('won'), {
    enabled: maySeeWon,
    // Reload regularly: a fee that was just paid is shown as due until the server has confirmed it.
    every: tab === 'WON' ? 30_000 : undefined,
    fallbackMessage: 'Could not load won auctions. Please retry.',
  });
  // Without the purchases permission the lookup stays disabled and the map is empty, so won cards
  // get an undefined `saleId`.
  const purchaseIds = usePurchaseLookup(wonAuctions.data, permissions.mayViewPurchases);
  const actions = useAuctionActions(ownAuctions, permissions);
  useNotificationEvent(() => {
    void ownAuctions.reload();
    if (maySeeWon) void wonAuctions.reload();
  });

  // The initial state reads the parameters only on the first render, so this covers a navigation
  // to the screen while it is already mounted. Parameters without the won tab leave the user's
  // choice alone.
  useEffect(() => {
    if (params?.initialTab === 'WON') setTab('WON');
  }, [params]);

  // Holds the parameters whose request was already dealt with. They are compared by identity, so a
  // reload of the auctions doesn't open the same sheet again, while a new navigation counts as a
  // new request. The initial `undefined` also equals missing parameters, which ends the check
  // early.
  const handledParams = useRef<typeof params>(undefined);
  // As an effect event it reads the current permissions and actions without making them
  // dependencies, so their changes alone don't run it.
  const openRequestedSheet = useEffectEvent(() => {
    if (permissions.isChecking || !ownAuctions.data || handledParams.current === params) return;
    const requested = getRequestedSheet(params, ownAuctions.data);
    // The parameters aren't marked as handled here, so the request is looked up again when the
    // auctions reload.
    if (!requested) return;
    // Marking comes before the permission check: a request that the role doesn't allow is dropped,
    // not kept for a later run. Results are the one kind that needs no inventory permission.
    handledParams.current = params;
    if (!permissions.mayManageInventory && requested.kind !== 'results') return;
    if (requested.kind === 'create') return actions.openCreateModal(requested.listingId);
    // The kind doubles as the key into `actions`, so a new kind needs an entry with an `open`
    // method there or a branch of its own above.
    if (requested.kind !== 'retail') return actions[requested.kind].open(requested.auction);
    // `setParams` merges, so the three fields must be overwritten with `undefined` to take the
    // retail request out of the route.
    navigation.setParams({
      alsoRetailListingId: undefined,
      alsoRetailPrice: undefined,
      alsoRetailTier: undefined,
    });
    setTab('ALL');
    // Repeating `auction` looks redundant, but the check narrows only that property, not the type
    // of the whole `requested` object.
    if (requested.auction) return actions.retail.open({ ...requested, auction: requested.auction });
    void alert({
      title: 'Auction unavailable',
      message:
        'This vehicle is no longer a running or scheduled Auction. Open My Auctions to check its status before adding Retail.',
    });
  });
  useEffect(() => openRequestedSheet(), [params, ownAuctions.data, permissions.isChecking]);

  const isWon = tab === 'WON';
  // Kept unfiltered, because the chip counts and the empty state need all own auctions whichever
  // tab is chosen.
  const all = ownAuctions.data ?? [];
  // If the won list is disabled, the permission check stands in for its loading flag. Otherwise
  // the "Not included in your role" text could show before the role is known.
  const load = isWon
    ? { ...wonAuctions, loading: maySeeWon ? wonAuctions.loading : permissions.isChecking }
    : ownAuctions;
  const items = isWon ? (wonAuctions.data ?? []) : filterAuctionsByTab(all, tab);

  // A chip count of 0 becomes `undefined`. The footer button is left out when the list has loaded
  // without rows or an error, leaving that case to the empty state.
  return (
    <>
      <ListPage
        cards
        title="My Auctions"
        load={load}
        items={items}
        keyExtractor={({ id }) => id}
        renderRow={(auction) =>
          isWon ? (
            <WonCard auction={auction} saleId={purchaseIds.get(auction.listingId)} />
          ) : (
            <OwnAuctionCard auction={auction} actions={actions} />
          )
        }
        controls={permissions.mayManageInventory ? <AddListingButton /> : null}
        header={
          <>
            <Chips
              label="Auctions shown"
              chips={AUCTION_TABS.map((id) => ({
                id,
                label: id,
                count: (id === 'WON' ? wonAuctions.data : filterAuctionsByTab(all, id))?.length || undefined,
              }))}
              chosen={tab}
              onChoose={setTab}
            />
            {isWon && permissions.mayViewPurchases ? (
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
          !isWon &&
          permissions.mayManageInventory &&
          !ownAuctions.loading &&
          (items.length > 0 || ownAuctions.error) ? (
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

/** Returns the ids of the purchases, keyed by listing id. */
function usePurchaseLookup(won: readonly Auction[] = [], mayView: boolean): Map<string, string> {
  // A listing that was won twice is looked up once: listings a, b, a give the ids a, b and the key
  // "a,b".
  const ids = [...new Set(won.map(({ listingId }) => listingId))];
  const { data = [] } = useLoad(() => findPurchaseIds(ids), {
    key: ids.join(),
    enabled: mayView && ids.length > 0,
  });
  // If two purchases share a listing id, the later one in the response wins.
  return new Map(data.map(({ listingId, id }) => [listingId, id]));
}
