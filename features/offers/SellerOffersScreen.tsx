/*
 * Shows a seller the received offers as one expandable card per group, with delivery requests
 * behind a button. The offers from `useReceivedOffers` are sorted so that a focused listing comes
 * first, then grouped, and the same hook result drives the cards and the sheets. If there are no
 * offers, the seller's listings are loaded as well, since the empty message depends on whether
 * there is anything for sale.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import { fetchAllMyListings } from '@/data/listings/ownListings';
import { getReceivedOffers } from '@/data/offers/offerApi';
import { ReceivedDeliveryRequestsPanel } from '@/features/purchases/shared/ReceivedDeliveryRequestsPanel';
import { ListPage } from '@/navigation/layouts/ListPage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { Button } from '@/ui/Button';
import { toggleValue } from '@/ui/ChoiceChips';
import { OfferGroupCard } from './received/OfferGroupCard';
import { ReceivedOfferSheets } from './received/ReceivedOfferSheets';
import { groupOffers, sellerOffersEmptyState, sortListingFirst } from './received/receivedOffers';
import { useReceivedOffers } from './received/useReceivedOffers';

const loadOffers = () =>
  getReceivedOffers().catch(rethrowAs('Could not load received offers. Please try again.'));

/** The offers that a seller has received, grouped by vehicle. Dealerships also have `DealerOffersScreen`. */
export function SellerOffersScreen() {
  const navigation = useNavigation();
  // Used twice: to sort this listing's offers first and to open its group at the start.
  const focusedListingId = useRoute<RouteProp<MainStackParamList, 'SellerOffers'>>().params?.focusListingId;
  const offers = useReceivedOffers(loadOffers);
  const { data, ...load } = offers.list;
  // Group keys are compared with the listing id here, so a focused group opens only if its key is
  // that id. The initial value counts on the first render alone; a later change of the param
  // reorders the list but opens nothing. Several groups can be open at once.
  const [expandedKeys, setExpandedKeys] = useState<readonly string[]>(
    focusedListingId ? [focusedListingId] : [],
  );
  // The panel is mounted only while open, so it does no work until the seller asks for it.
  const [isDeliveryPanelOpen, setIsDeliveryPanelOpen] = useState(false);
  // Only the empty state needs the listings.
  const listings = useLoad(fetchAllMyListings, { enabled: data?.length === 0 });
  // Null means the listings haven't loaded, which differs from a loaded count of 0. With no
  // offers, the page also counts as loading until the listings arrive, so the seller doesn't first
  // see a message that then changes.
  const emptyState = sellerOffersEmptyState(listings.data?.length ?? null, data?.length ?? 0);

  return (
    <>
      <ListPage
        cards
        title="Offers Received"
        subtitle="Offers buyers have made on your cars. Accept, decline or counter each one."
        load={{ ...load, loading: load.loading || (data?.length === 0 && listings.loading) }}
        items={groupOffers(sortListingFirst(focusedListingId, data ?? []))}
        keyExtractor={({ key }) => key}
        renderRow={(group) => (
          <OfferGroupCard
            group={group}
            isOpen={expandedKeys.includes(group.key)}
            onToggle={() => setExpandedKeys((keys) => toggleValue(keys, group.key))}
            offers={offers}
          />
        )}
        header={
          <>
            <Button
              fullWidth
              size="sm"
              variant="outline"
              label="Delivery requests from buyers"
              onPress={() => setIsDeliveryPanelOpen((isShown) => !isShown)}
            />
            {isDeliveryPanelOpen ? <ReceivedDeliveryRequestsPanel hasEmptyState /> : null}
          </>
        }
        empty={
          emptyState
            ? {
                icon: 'mail-open',
                title: emptyState.title,
                subtitle: emptyState.description,
                ctaLabel: emptyState.noListings && 'Sell a car',
                // The button's label depends on `noListings`, so it invites selling a car only
                // when the seller has none listed.
                onCtaPress: () => navigation.navigate('SellCarFlow'),
              }
            : undefined
        }
      />
      <ReceivedOfferSheets offers={offers} />
    </>
  );
}
