/*
 * Lists the offers a dealership has made and tells it how many counter-offers wait for its reply.
 * The offers come from `useNegotiations`, whose result is shared by the cards and the negotiation
 * sheets. Expiry times feed a clock value, which in turn decides which counters are still counted.
 * A route param switches between a page of its own and the second tab of a pair, which changes the
 * title and adds the tab chips.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { rethrowAs } from '@/core/requests/errorMessages';
import { useLatestPassedTime } from '@/core/useNow';
import { getMadeOffers } from '@/data/offers/offerApi';
import { ListPage } from '@/navigation/layouts/ListPage';
import { openSearch } from '@/navigation/openSearch';
import type { MainStackParamList } from '@/navigation/routeParams';
import { Chips } from '@/ui/Chips';
import { StatusNote } from '@/ui/StatusNote';
import { MadeOfferCard } from './made/MadeOfferCard';
import { getCounterState } from './made/madeOffers';
import { dealerCounterConfig } from './negotiation/counterConfig';
import { NegotiationSheets } from './negotiation/NegotiationSheets';
import { useNegotiations } from './negotiation/useNegotiations';

/**
 * Stays the same function between renders, and replaces a failure's message with one that fits
 * this page.
 */
const loadOffers = () => getMadeOffers().catch(rethrowAs('Could not refresh offers. Please try again.'));

/**
 * `as const` keeps the ids as literal types, so `chosen` can be compared with 'bids' under type
 * checking.
 */
const tabs = [
  { id: 'bids', label: 'Auction bids' },
  { id: 'offers', label: 'Retail offers' },
] as const;

/** The offers that a dealership has made. Also opens as the second tab of "Bids & offers". */
export function DealerMyOffersScreen() {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<MainStackParamList, 'DealerMyOffers'>>();
  // Missing params count as false, so the screen opens as a page of its own unless the caller asks
  // for the tabs.
  const isInBidsAndOffers = params?.fromBidsOffers === true;
  const offers = useNegotiations('BUYER', loadOffers);
  const { data = [], ...load } = offers.list;
  // An offer without an expiry gives `Date.parse('')`, which is NaN, so the array has one entry
  // per offer and some may not be real times.
  const now = useLatestPassedTime(data.map(({ counterExpiresAt }) => Date.parse(counterExpiresAt ?? '')));
  // Uses the `now` from above, so the count is worked out again when that value changes. One
  // counter reads "1 counter-offer is", and 120 read "99+ counter-offers are"; at 0 the note is
  // left out.
  const counterCount = data.filter((offer) => getCounterState(offer, true, now).canRespond).length;

  return (
    <>
      <ListPage
        cards
        margin={16}
        title={isInBidsAndOffers ? 'Bids & offers' : 'My Offers'}
        load={load}
        items={data}
        keyExtractor={({ id }) => id}
        renderRow={(offer) => <MadeOfferCard isDealer offer={offer} offers={offers} />}
        header={
          <>
            {isInBidsAndOffers ? (
              <Chips
                label="Bids and offers"
                chips={tabs}
                chosen="offers"
                margin={16}
                onChoose={(chosen) => {
                  // The 'offers' chip is this screen, so choosing it does nothing. Auction bids
                  // live in a tab of another navigator, which is why the call names `Tabs` and
                  // then the screen inside it.
                  if (chosen === 'bids') {
                    navigation.navigate('Tabs', {
                      screen: 'DealerBuyBid',
                      params: { initialSection: 'bids' },
                    });
                  }
                }}
              />
            ) : null}
            {counterCount > 0 ? (
              <StatusNote
                tone="waiting"
                icon="pricetag-outline"
                text={`${counterCount > 99 ? '99+' : counterCount} ${counterCount === 1 ? 'counter-offer is' : 'counter-offers are'} waiting for your reply.`}
              />
            ) : null}
          </>
        }
        empty={{
          icon: 'document-text-outline',
          title: 'No offers sent yet',
          subtitle: 'Offers your dealership makes on listings will appear here',
          ctaLabel: 'Browse cars',
          onCtaPress: () => openSearch(),
        }}
      />
      <NegotiationSheets negotiations={offers} config={dealerCounterConfig} />
    </>
  );
}
