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

/** What buyers offer for a private seller's vehicles, by vehicle. */
export function SellerOffersScreen() {
  const navigation = useNavigation();
  const focused = useRoute<RouteProp<MainStackParamList, 'SellerOffers'>>().params?.focusListingId;
  const offers = useReceivedOffers(loadOffers);
  const { data, ...load } = offers.list;
  const [open, setOpen] = useState<readonly string[]>(focused ? [focused] : []);
  const [hasDeliveries, setHasDeliveries] = useState(false);
  // Only who has no offers needs to be told why.
  const listings = useLoad(fetchAllMyListings, { enabled: data?.length === 0 });
  const nothing = sellerOffersEmptyState(listings.data?.length ?? null, data?.length ?? 0);

  return (
    <>
      <ListPage
        cards
        title="Offers Received"
        subtitle="Offers buyers have made on your cars. Accept, decline or counter each one."
        load={{ ...load, loading: load.loading || (data?.length === 0 && listings.loading) }}
        items={groupOffers(sortListingFirst(focused, data ?? []))}
        keyOf={({ key }) => key}
        renderRow={(group) => (
          <OfferGroupCard
            group={group}
            isOpen={open.includes(group.key)}
            onToggle={() => setOpen((keys) => toggleValue(keys, group.key))}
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
              onPress={() => setHasDeliveries((isShown) => !isShown)}
            />
            {hasDeliveries ? <ReceivedDeliveryRequestsPanel saysNone /> : null}
          </>
        }
        empty={
          nothing
            ? {
                icon: 'mail-open',
                title: nothing.title,
                subtitle: nothing.description,
                ctaLabel: nothing.noListings && 'Sell a car',
                onCtaPress: () => navigation.navigate('SellCarFlow'),
              }
            : undefined
        }
      />
      <ReceivedOfferSheets offers={offers} />
    </>
  );
}
