/*
 * Lists the offers a buyer has made, one view at a time, with totals above and sheets for
 * negotiating, amending and requesting delivery. `useNegotiations` holds the offers, and its
 * result goes to both the cards and `NegotiationSheets`, so an action started on a card can
 * continue in a sheet. Delivery requests load separately and are matched to offers inside each
 * card. The chosen view lives in the route's params, and the totals and chip counts are worked out
 * from the full list, whichever view is shown.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { formatCount } from '@/core/formats';
import { joinLoads } from '@/core/loading/joinLoads';
import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import { getMyDeliveryRequests } from '@/data/deliveries/deliveryRequestsApi';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import { getSideToRespond, type Offer } from '@/data/offers/offer';
import { getMadeOffers } from '@/data/offers/offerApi';
import { DeliveryRequestSheet } from '@/features/purchases/shared/DeliveryRequestSheet';
import { ListPage } from '@/navigation/layouts/ListPage';
import { openSearch } from '@/navigation/openSearch';
import type { MainStackParamList } from '@/navigation/routeParams';
import { Button } from '@/ui/Button';
import { Chips } from '@/ui/Chips';
import { SectionHeading } from '@/ui/SectionHeading';
import { useRecordSheet } from '@/ui/useSheet';
import { AmendOfferSheet } from './made/AmendOfferSheet';
import { MadeOfferCard } from './made/MadeOfferCard';
import {
  filterOutgoingOffers,
  findOfferView,
  OUTGOING_OFFER_VIEWS,
  outgoingOfferEmptyMessage,
  upsertDelivery,
} from './made/madeOffers';
import { OfferDelivery } from './made/OfferDelivery';
import { buyerCounterConfig } from './negotiation/counterConfig';
import { NegotiationSheets } from './negotiation/NegotiationSheets';
import { useNegotiations } from './negotiation/useNegotiations';
import { OfferTotals } from './OfferTotals';

/**
 * Kept outside the component so that the hook gets the same function on each render.
 */
const loadOffers = () => getMadeOffers().catch(rethrowAs('Could not load offers. Please try again.'));

/** The offers that a buyer has made. Dealerships also have `DealerMyOffersScreen`. */
export function BuyerOffersScreen() {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<MainStackParamList, 'BuyerOffers'>>();
  // A missing or unknown `view` param falls back to the current offers. Choosing a chip writes the
  // param with `setParams`, so the choice has a single source and a link to this screen can
  // preselect a view.
  const view = findOfferView(params?.view)?.value ?? 'current';
  const offers = useNegotiations('BUYER', loadOffers);
  // The empty default lets the filters below run before the first load. It also makes "not loaded"
  // look like "no offers", so code that must tell them apart reads `load` or `offers.list.data`
  // instead, as the chip counts do.
  const { data = [], ...load } = offers.list;
  // Loaded apart from the offers: `load` alone supplies the page's loading and error state, while
  // a refresh covers both through `joinLoads`.
  const deliveries = useLoad(getMyDeliveryRequests);
  // Hands the reload to the notification hook, so delivery changes made by the other side can
  // appear without a manual refresh.
  useNotificationEvent(deliveries.reload);
  // Its `openCount` is the sheet's key, so each opening mounts a new form with the offer's present
  // values and drops edits left from the last time.
  const amendSheet = useRecordSheet<Offer>();
  // This sheet is keyed by offer id instead: reopening the same offer keeps the mounted sheet, and
  // another offer gets its own. It is rendered only if the offer has a listing id, which the
  // request needs.
  const deliverySheet = useRecordSheet<Offer>();

  // The error is checked first, so a failed load reads "Unavailable" even if another load is
  // running. Without these checks, a list that hasn't arrived would be counted as 0.
  const formatTotal = (shown: readonly Offer[]) => {
    if (load.error) return 'Unavailable';
    return load.loading ? '—' : formatCount(shown.length);
  };
  const currentOffers = filterOutgoingOffers(data, 'current');
  // A subset of the current offers, so one offer can count in two totals. With five current
  // offers, two of them waiting for the buyer, the totals show 5 and 2.
  const counteredOffers = currentOffers.filter((offer) => getSideToRespond(offer) === 'BUYER');
  const deliveryOffer = deliverySheet.record;
  // Looks the offer up again by id, since the record holds the version from when the sheet was
  // opened and a reload may have brought a newer one. If the offer has left the list, the record
  // is used, so the sheet doesn't vanish while the user is typing.
  const amendedOffer = data.find(({ id }) => id === amendSheet.record?.id) ?? amendSheet.record;

  return (
    <>
      <ListPage
        cards
        title="My Offers"
        subtitle="Offers you have made on other people's cars. Current offers are shown separately from your history."
        load={{ ...load, refresh: joinLoads(load, deliveries).refresh }}
        items={filterOutgoingOffers(data, view)}
        keyExtractor={({ id }) => id}
        renderRow={(offer) => (
          <MadeOfferCard offer={offer} offers={offers} onAmend={() => amendSheet.open(offer)}>
            <OfferDelivery
              offer={offer}
              deliveries={deliveries}
              onRequest={() => deliverySheet.open(offer)}
            />
          </MadeOfferCard>
        )}
        header={
          <>
            <View style={styles.buttons}>
              <Button
                size="sm"
                fullWidth
                variant="outline"
                label="Ask a seller to arrange delivery"
                onPress={() => navigation.navigate('BuyerDeliveryRequests')}
              />
              <Button
                size="sm"
                fullWidth
                variant="outline"
                label="View auction bids and cancellation options"
                onPress={() => navigation.navigate('BuyerBids')}
              />
            </View>
            <OfferTotals
              totals={[
                {
                  label: 'Current offers',
                  hint: 'Active',
                  value: formatTotal(currentOffers),
                  icon: 'time-outline',
                  tone: 'planned',
                },
                {
                  label: 'Action required',
                  hint: 'Counter',
                  value: formatTotal(counteredOffers),
                  icon: 'pricetag-outline',
                  tone: 'waiting',
                },
                {
                  label: 'Accepted offers',
                  hint: 'Closed',
                  value: formatTotal(filterOutgoingOffers(data, 'accepted')),
                  icon: 'checkmark-circle-outline',
                  tone: 'good',
                },
              ]}
            />
            <SectionHeading capitals title={findOfferView(view)?.heading ?? ''} />
            <Chips
              label="Offers shown"
              chips={OUTGOING_OFFER_VIEWS.map(({ value, label }) => ({
                id: value,
                label,
                count: offers.list.data && filterOutgoingOffers(data, value).length,
              }))}
              chosen={view}
              onChoose={(chosen) => navigation.setParams({ view: chosen })}
            />
          </>
        }
        empty={{
          icon: 'document-text-outline',
          title: outgoingOfferEmptyMessage(view) ?? '',
          subtitle: 'Make offers on listings to see them here',
          ctaLabel: 'Browse cars',
          // The wrapper keeps any press arguments from reaching `openSearch`.
          onCtaPress: () => openSearch(),
        }}
      />
      <NegotiationSheets negotiations={offers} config={buyerCounterConfig} />
      {amendedOffer ? (
        <AmendOfferSheet
          key={amendSheet.openCount}
          offer={amendedOffer}
          visible={amendSheet.visible}
          onClose={amendSheet.close}
          reload={load.reload}
        />
      ) : null}
      {deliveryOffer?.listingId ? (
        <DeliveryRequestSheet
          key={deliveryOffer.id}
          visible={deliverySheet.visible}
          onClose={deliverySheet.close}
          listingId={deliveryOffer.listingId}
          maxMiles={deliveryOffer.listing?.deliveryMaxMiles}
          onSent={(sent) => void deliveries.updateOptimistically(upsertDelivery(sent))}
        />
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({ buttons: { gap: 8 } });
