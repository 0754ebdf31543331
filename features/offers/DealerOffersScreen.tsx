/*
 * Shows a dealership the offers on its listings, below a row of totals and the delivery requests
 * it has received. `useReceivedOffers` supplies the list, and its result is passed to the cards
 * and to `ReceivedOfferSheets`, so both work on the same offers. The totals are derived from that
 * list on each render. A listing id in the route's params moves that listing's offers to the
 * front.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { formatCount } from '@/core/formats';
import { rethrowAs } from '@/core/requests/errorMessages';
import { getReceivedDealerOffers } from '@/data/offers/offerApi';
import { ReceivedDeliveryRequestsPanel } from '@/features/purchases/shared/ReceivedDeliveryRequestsPanel';
import { DealerPageTabs } from '@/navigation/layouts/DealerPageTabs';
import { ListPage } from '@/navigation/layouts/ListPage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { SectionHeading } from '@/ui/SectionHeading';
import { OfferTotals } from './OfferTotals';
import { ReceivedOfferCard } from './received/ReceivedOfferCard';
import { ReceivedOfferSheets } from './received/ReceivedOfferSheets';
import { getDealerOfferMetrics, sortListingFirst } from './received/receivedOffers';
import { useReceivedOffers } from './received/useReceivedOffers';

/**
 * Defined once at module level, so renders don't hand the hook a new loader.
 */
const loadOffers = () =>
  getReceivedDealerOffers().catch(rethrowAs('Could not load offers. Check your connection.'));

/** The offers that a dealership has received. */
export function DealerOffersScreen() {
  // Optional: without it, `sortListingFirst` gets undefined and no listing is singled out.
  const focusedListingId = useRoute<RouteProp<MainStackParamList, 'DealerOffers'>>().params?.focusListingId;
  const offers = useReceivedOffers(loadOffers, true);
  // `data` stays undefined until loaded, because the totals have to tell "unknown" from "none".
  const { data, ...load } = offers.list;
  // Metrics are computed even for an empty list, so the cards keep their labels and icons while
  // loading and show "—" as the value. Once loaded, a count of 0 shows its number without a hint.
  const totals = getDealerOfferMetrics(data ?? []).map(({ count, hint, ...metric }) => ({
    ...metric,
    // Hide hints such as "Action Required" if the count is 0.
    hint: count > 0 ? hint : undefined,
    value: data ? formatCount(count) : '—',
  }));

  return (
    <>
      <ListPage
        cards
        margin={16}
        title="Offers received"
        subtitle="Manage offers received from buyers on your listings"
        load={load}
        items={sortListingFirst(focusedListingId, data ?? [])}
        keyExtractor={({ id }) => id}
        renderRow={(offer) => <ReceivedOfferCard offer={offer} offers={offers} />}
        header={
          <>
            <OfferTotals totals={totals} />
            <ReceivedDeliveryRequestsPanel contextLabel="your inventory" />
            <SectionHeading title="Offers Registry" />
          </>
        }
        empty={{
          icon: 'pricetag-outline',
          title: 'No offers yet',
          subtitle: 'Offers from buyers on your dealership listings will appear here',
        }}
        pinnedFooter={<DealerPageTabs />}
      />
      <ReceivedOfferSheets offers={offers} />
    </>
  );
}
