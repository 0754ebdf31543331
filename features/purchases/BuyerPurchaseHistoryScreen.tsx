/*
 * Brings three loads together on one page: paged receipts are the list's rows, while accepted
 * offers and recorded purchases fill sections in its header. Each loader gives its failure a
 * message of its own, so the buyer can tell which part is missing. The joined `reload` refreshes
 * after a notification event, a completed deal or a collection.
 */
import { StyleSheet, View } from 'react-native';
import { joinLoads } from '@/core/loading/joinLoads';
import { useLoad } from '@/core/loading/useLoad';
import { usePages } from '@/core/loading/usePages';
import { rethrowAs } from '@/core/requests/errorMessages';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import { getMadeOffers } from '@/data/offers/offerApi';
import { getMyPurchaseSales } from '@/data/purchases/purchasesApi';
import { useOpenVehicle } from '@/features/vehicle/shared/useOpenVehicle';
import { ListPage } from '@/navigation/layouts/ListPage';
import { AppText } from '@/ui/AppText';
import { Section } from '@/ui/Section';
import { SectionHeading } from '@/ui/SectionHeading';
import { AgreedPurchases } from './history/AgreedPurchases';
import { ReceiptRow } from './history/ReceiptRow';
import { RecordedPurchases } from './history/RecordedPurchases';
import { getReceipts } from './history/receipts';

/**
 * The loaders are defined outside the component, so they stay the same functions from one render
 * to the next.
 */
const loadOffers = () => getMadeOffers().catch(rethrowAs('Some accepted purchases could not be loaded.'));
const loadPurchases = () =>
  getMyPurchaseSales().catch(rethrowAs('Recorded vehicle purchases could not be loaded.'));
/**
 * `page` only chooses the error text, and `cursor` decides what is fetched. A failure on page 1
 * speaks of platform receipts, and one on page 2 of more receipts.
 */
const loadReceipts = (page: number, cursor?: string) =>
  getReceipts(cursor).catch(
    rethrowAs(
      page > 1
        ? 'More receipts could not be loaded. Please retry.'
        : 'Platform receipts could not be loaded.',
    ),
  );

const vehicleMessages = {
  notFound: 'This vehicle listing is no longer accessible.',
  title: 'Error',
  fallbackMessage: 'Could not load vehicle details.',
};

/** A buyer's accepted offers, purchases and receipts. Dealerships also have `DealerPurchasesScreen`. */
export function BuyerPurchaseHistoryScreen() {
  const offers = useLoad(loadOffers);
  const purchases = useLoad(loadPurchases);
  const receipts = usePages(loadReceipts);
  // The page gets `{ ...receipts, ...load }`: the joined fields win, and what only `usePages`
  // provides, such as its items, stays available.
  const load = joinLoads(offers, receipts, purchases);
  useNotificationEvent(load.reload);
  // Undefined means that the offers haven't loaded, and the section is left out. An empty array
  // means that none were accepted, and the section says so. `recorded` purchases below follow the
  // same rule.
  const acceptedOffers = offers.data?.filter(({ status }) => status === 'ACCEPTED');

  // `isOpening` is asked with a listing id, so receipts for the same vehicle show as opening
  // together.
  const { open, isOpening } = useOpenVehicle(vehicleMessages);

  // The receipts heading is hidden only if loading failed with no rows to show. If page 2 fails,
  // the heading stays above the rows of page 1. Its number counts the receipts loaded so far, so
  // it grows as more pages arrive.
  return (
    <ListPage
      title="Purchases"
      subtitle="Retail deals you agreed, and separate Velostra transaction receipts. Vehicle sale proceeds go directly to the seller."
      load={{ ...receipts, ...load }}
      items={receipts.items}
      keyExtractor={({ id }) => id}
      renderRow={(receipt) => (
        <ReceiptRow
          receipt={receipt}
          isOpening={isOpening(receipt.listingId ?? '')}
          onOpen={() => open(receipt.listingId ?? '')}
        />
      )}
      loadedHeader={
        <View style={styles.sections}>
          {acceptedOffers ? (
            <Section
              capitals
              title={`Agreed retail purchases (${acceptedOffers.length})`}
              note="An accepted offer is a deal agreed, not proof of payment or collection. Vehicle money is paid directly to the seller."
            >
              {acceptedOffers.length > 0 ? (
                <AgreedPurchases offers={acceptedOffers} onCompleted={load.reload} />
              ) : (
                <AppText>No accepted retail offers found.</AppText>
              )}
            </Section>
          ) : null}
          {purchases.data ? (
            <Section capitals title={`Recorded vehicle purchases (${purchases.data.length})`}>
              {purchases.data.length > 0 ? (
                <RecordedPurchases purchases={purchases.data} onCollected={load.reload} />
              ) : (
                <AppText>No recorded vehicle purchases yet.</AppText>
              )}
            </Section>
          ) : null}
          {receipts.error && receipts.items.length === 0 ? null : (
            <SectionHeading capitals title={`Receipts and payments (${receipts.items.length})`} />
          )}
        </View>
      }
      empty={{ icon: 'receipt-outline', title: 'No platform receipts found.' }}
      footer={
        <AppText kind="note">
          For auction wins, use your won-auction and handover records. A platform fee receipt is not evidence
          that the vehicle was paid for.
        </AppText>
      }
    />
  );
}

const styles = StyleSheet.create({
  sections: { gap: 28 },
});
