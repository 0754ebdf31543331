import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { formatCount } from '@/core/formats';
import { joinLoads } from '@/core/loading/joinLoads';
import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import { getMyDeliveryRequests } from '@/data/deliveries/deliveryRequestsApi';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import { getSideToAnswer, type Offer } from '@/data/offers/offer';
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

const loadOffers = () => getMadeOffers().catch(rethrowAs('Could not load offers. Please try again.'));

/** What a private person has offered for other people's vehicles. */
export function BuyerOffersScreen() {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<MainStackParamList, 'BuyerOffers'>>();
  const view = findOfferView(params?.view)?.value ?? 'current';
  const offers = useNegotiations('BUYER', loadOffers);
  const { data = [], ...load } = offers.list;
  const deliveries = useLoad(getMyDeliveryRequests);
  useNotificationEvent(deliveries.reload);
  const amending = useRecordSheet<Offer>();
  const delivering = useRecordSheet<Offer>();

  const count = (shown: readonly Offer[]) => {
    if (load.error) return 'Unavailable';
    return load.loading ? '—' : formatCount(shown.length);
  };
  const current = filterOutgoingOffers(data, 'current');
  const countered = current.filter((offer) => getSideToAnswer(offer) === 'BUYER');
  const wanted = delivering.about;
  const amended = data.find(({ id }) => id === amending.about?.id) ?? amending.about;

  return (
    <>
      <ListPage
        cards
        title="My Offers"
        subtitle="Offers you have made on other people's cars. Current offers are shown separately from your history."
        load={{ ...load, refresh: joinLoads(load, deliveries).refresh }}
        items={filterOutgoingOffers(data, view)}
        keyOf={({ id }) => id}
        renderRow={(offer) => (
          <MadeOfferCard offer={offer} offers={offers} onAmend={() => amending.open(offer)}>
            <OfferDelivery offer={offer} deliveries={deliveries} onAsk={() => delivering.open(offer)} />
          </MadeOfferCard>
        )}
        header={
          <>
            <View style={styles.ways}>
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
                  value: count(current),
                  icon: 'time-outline',
                  tone: 'planned',
                },
                {
                  label: 'Action required',
                  hint: 'Counter',
                  value: count(countered),
                  icon: 'pricetag-outline',
                  tone: 'waiting',
                },
                {
                  label: 'Accepted offers',
                  hint: 'Closed',
                  value: count(filterOutgoingOffers(data, 'accepted')),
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
          onCtaPress: () => openSearch(),
        }}
      />
      <NegotiationSheets negotiations={offers} terms={buyerCounterConfig} />
      {amended ? (
        <AmendOfferSheet
          key={amending.number}
          offer={amended}
          visible={amending.visible}
          onClose={amending.close}
          reload={load.reload}
        />
      ) : null}
      {wanted?.listingId ? (
        <DeliveryRequestSheet
          key={wanted.id}
          visible={delivering.visible}
          onClose={delivering.close}
          listingId={wanted.listingId}
          maxMiles={wanted.listing?.deliveryMaxMiles}
          onSent={(sent) => void deliveries.change(upsertDelivery(sent))}
        />
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({ ways: { gap: 8 } });
