/*
 * Lists the dealership's purchases by joining several loads into one page. Recorded and reconciled
 * purchases become a single list, which the chosen stage and type and the search text then narrow.
 * Accepted offers that are still pending go above that list, and cancelled purchases below it,
 * because neither has the shape of a purchase row. Stage and type live in the route's params and
 * the search text in local state, so other screens can open this one with a filter already set.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { formatCount, formatPounds } from '@/core/formats';
import { joinLoads } from '@/core/loading/joinLoads';
import { useLoad } from '@/core/loading/useLoad';
import { useAuthStore } from '@/core/session/authStore';
import { useDealerAccess } from '@/data/dealership/dealerAccess';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import { getMadeOffers } from '@/data/offers/offerApi';
import { normalisePurchaseStatus, pendingRetailFrom, purchaseMatchesSearch } from '@/data/purchases/purchase';
import { getReconciledPurchases, loadAllPurchasePages } from '@/data/purchases/purchasesApi';
import { getMySaleCancellations } from '@/data/sales/saleCancellationApi';
import { ListPage } from '@/navigation/layouts/ListPage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Chips } from '@/ui/Chips';
import { FigureTiles } from '@/ui/FigureTiles';
import { ListRow } from '@/ui/ListRow';
import { RowsCard } from '@/ui/RowsCard';
import { SearchField } from '@/ui/SearchField';
import { CancelledPurchases } from './list/CancelledPurchases';
import { PendingRetailPurchases } from './list/PendingRetailPurchases';
import { PurchaseRow } from './list/PurchaseRow';
import {
  filterCancelled,
  filterFromParams,
  filterPurchases,
  getPurchasesEmptyState,
  PURCHASE_CHANNELS,
  PURCHASE_STAGES,
  showsPendingSales,
  stageCaptions,
  statusHeadings,
} from './list/purchaseList';

/**
 * Replaces each status with the normalised one as soon as the pages arrive, so that the filters,
 * the group headings and the rows all read the same values.
 */
const getRecordedPurchases = async () =>
  (await loadAllPurchasePages()).map((purchase) => ({
    ...purchase,
    status: normalisePurchaseStatus(purchase),
  }));
/**
 * The argument sets this request apart from the one on the cancellations screen, which calls the
 * same function without it.
 */
const getCancelledPurchases = () => getMySaleCancellations('purchase-history');

/** The dealership's purchases, including accepted offers and cancelled purchases. */
export function DealerPurchasesScreen() {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<MainStackParamList, 'DealerPurchases'>>();
  const userId = useAuthStore((state) => state.user?.id);
  const { access, hasPermission } = useDealerAccess();
  const mayManageOffers = hasPermission('MANAGE_OFFERS');
  const [search, setSearch] = useState('');
  // Built anew in each render, so a change of params or of the search text takes effect at once on
  // data that is already loaded.
  const filter = { ...filterFromParams(params), search };
  const { stage, channel } = filter;
  const hasPendingSales = showsPendingSales(filter);

  const recorded = useLoad(getRecordedPurchases);
  const reconciled = useLoad(getReconciledPurchases);
  const cancellations = useLoad(getCancelledPurchases);
  // Offers are loaded only while the filter has room for pending sales.
  const offers = useLoad(getMadeOffers, { enabled: hasPendingSales });
  // The offers join only when they are wanted. Otherwise a load that was never enabled would still
  // have a say in the page's loading state, its error and its reload.
  const load = joinLoads(recorded, reconciled, cancellations, ...(hasPendingSales ? [offers] : []));
  useNotificationEvent(load.reload);

  // A source that is still loading or has failed counts as empty, so the purchases from the other
  // one can be shown meanwhile.
  const purchases = [...(recorded.data ?? []), ...(reconciled.data ?? [])];
  const filteredPurchases = filterPurchases(purchases, filter);
  const headings = statusHeadings(filteredPurchases);
  // Taken from all purchases and not from the filtered ones. What `pendingRetailFrom` learns about
  // bought listings therefore doesn't change while the user types or picks another chip.
  const purchasedListingIds = new Set(purchases.map(({ listingId }) => listingId));
  // The search applies to offers too, by listing title or offer id. Without room for pending sales
  // this is an empty array, so the length checks below need no second condition.
  const pendingOffers = hasPendingSales
    ? pendingRetailFrom(offers.data ?? [], purchasedListingIds).filter(({ id, listing }) =>
        purchaseMatchesSearch(search, [listing?.title, id]),
      )
    : [];
  // Cancellations are matched against the owner's user id where the access data has one, so staff
  // see those of the dealership. The signed-in user's own id is the fallback.
  const cancelledPurchases =
    stage === 'cancelled'
      ? filterCancelled(cancellations.data ?? [], search, access?.ownerUserId ?? userId)
      : [];
  // Both sources of purchases must fail before the page says that it could not load them. If only
  // one of them fails, or only the offers or cancellations, the message says that the list may be
  // incomplete.
  const hasFailed = recorded.error !== null && reconciled.error !== null;

  // Keeps the other half of the filter: choosing a type passes only `channel`, and the stage comes
  // from the current params. The search text is left alone, as it isn't a param.
  function applyFilter(chosen: Partial<ReturnType<typeof filterFromParams>>) {
    // `setParams` merges into the existing params, so `view` has to be set to undefined
    // explicitly. Just leaving it out would keep the value that the screen was opened with.
    navigation.setParams({ ...filterFromParams(params), ...chosen, view: undefined });
    // Not awaited: the new filter works on the loaded data straight away, and fresh data follows.
    void load.reload();
  }

  // The total counts a purchase without a price as 0 but still includes it in the number: prices
  // of 8000, null and 4500 give 12500 for 3 vehicles. Both figures cover only the filtered rows,
  // not the pending offers. The empty state is left out when pending offers or cancelled purchases
  // are on the page, since the list itself can have no rows then. The link to My Offers stands in
  // for the pending offers when the type is retail and none are left after the search.
  return (
    <ListPage
      margin={16}
      title="Purchases"
      subtitle="Cars you've bought or agreed to buy."
      load={{
        ...load,
        error:
          load.error &&
          (hasFailed
            ? 'Could not load purchases. Check your connection.'
            : 'Some purchase records could not be loaded. This list may be incomplete.'),
      }}
      items={filteredPurchases}
      keyExtractor={({ id }) => id}
      renderRow={(purchase) => <PurchaseRow purchase={purchase} />}
      getGroupLabel={stage === 'completed' ? ({ status }) => headings.get(status) ?? '' : undefined}
      header={
        <>
          <Chips
            label="Purchase stages"
            chips={PURCHASE_STAGES}
            chosen={stage}
            margin={16}
            onChoose={(chosen) => applyFilter({ stage: chosen })}
          />
          <SearchField
            label="Search purchases"
            placeholder="Search vehicle, reg or reference"
            value={search}
            onChangeText={setSearch}
          />
          {stage === 'cancelled' ? null : (
            <Chips
              label="Purchase type"
              chips={PURCHASE_CHANNELS}
              chosen={channel}
              margin={16}
              onChoose={(chosen) => applyFilter({ channel: chosen })}
            />
          )}
          {stage === 'cancelled' || channel === 'retail' ? null : (
            <Button
              size="sm"
              fullWidth
              variant="outline"
              label="Auction wins, £125 fee and handover actions"
              onPress={() => navigation.navigate('SellerAuctions', { initialTab: 'WON' })}
            />
          )}
          <AppText kind="note">{stageCaptions[stage]}</AppText>
        </>
      }
      loadedHeader={
        <>
          {pendingOffers.length > 0 ? (
            <PendingRetailPurchases
              offers={pendingOffers}
              mayManageOffers={mayManageOffers}
              onCompleted={load.reload}
            />
          ) : null}
          {mayManageOffers && hasPendingSales && channel === 'retail' && pendingOffers.length === 0 ? (
            <RowsCard>
              <ListRow
                title="Accepted retail offers — Sale Pending"
                facts={['View accepted offers, message sellers and arrange collection in My Offers.']}
                onPress={() => navigation.navigate('DealerMyOffers')}
              />
            </RowsCard>
          ) : null}
          {filteredPurchases.length > 0 ? (
            <FigureTiles
              tiles={[
                {
                  label: 'TOTAL SPENT',
                  value: formatPounds(
                    filteredPurchases.reduce((sum, { purchasePrice }) => sum + (purchasePrice ?? 0), 0),
                    'asGiven',
                  ),
                },
                {
                  label: stage === 'completed' ? 'COMPLETED' : 'VEHICLES PURCHASED',
                  value: formatCount(filteredPurchases.length),
                },
              ]}
            />
          ) : null}
        </>
      }
      empty={
        pendingOffers.length > 0 || cancelledPurchases.length > 0
          ? undefined
          : getPurchasesEmptyState(filter, () =>
              navigation.navigate('Tabs', { screen: 'DealerBuyBid', params: { initialSection: 'live' } }),
            )
      }
      footer={
        !load.loading && cancelledPurchases.length > 0 ? (
          <CancelledPurchases cancellations={cancelledPurchases} />
        ) : null
      }
    />
  );
}
