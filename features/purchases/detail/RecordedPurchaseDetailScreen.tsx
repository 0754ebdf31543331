import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { type ScrollViewInstance, StyleSheet, View, type ViewInstance } from 'react-native';
import { formatPounds } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import { useNotificationNews } from '@/data/notifications/notificationNews';
import { getPurchase, getPurchaseSeller, type PurchaseDetail } from '@/data/purchases/purchasesApi';
import { getServiceSettings } from '@/data/services/servicesApi';
import { BuyerCollectedButton } from '@/features/purchases/offered/BuyerCollectedButton';
import { SaleCancellationSheet } from '@/features/purchases/offered/SaleCancellationSheet';
import { PurchaseReceiptButton } from '@/features/purchases/PurchaseReceiptButton';
import { ListingText } from '@/features/vehicle/offered/cards/ListingText';
import { useScrollLocked } from '@/features/vehicle/offered/damage/scrollLockStore';
import { ScrollPage } from '@/navigation/frames/ScrollPage';
import { alert } from '@/platform/dialog';
import { ActionSheet } from '@/ui/ActionSheet';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { FootBar } from '@/ui/FootBar';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { LinkButton } from '@/ui/LinkButton';
import { Photo } from '@/ui/Photo';
import { SideBySide } from '@/ui/SideBySide';
import { Radius } from '@/ui/tokens';
import { useSheet } from '@/ui/useSheet';
import { Words } from '@/ui/Words';
import { DetailSection, FactTable } from './DetailSection';
import { ListingRecordCard } from './ListingRecordCard';
import { PurchaseInspectionNotes } from './PurchaseInspectionNotes';
import {
  canConfirmCollection,
  deliveryFacts,
  documentFacts,
  paymentFacts,
  purchaseChip,
  summaryFacts,
  ukDayTime,
  whyNoDelivery,
} from './purchaseFacts';
import { SellerCard, SellerSheet } from './SellerDetails';

/** A vehicle that the dealership has bought, from the agreed price to the collected car. */
export function RecordedPurchaseDetailScreen({ saleId }: { saleId: string }) {
  const navigation = useNavigation();
  const purchase = useLoad(() => getPurchase(saleId), {
    key: saleId,
    failure: 'Purchase not found or access denied.',
  });
  const seller = useLoad(() => getPurchaseSeller(saleId), { key: saleId });
  const services = useLoad(getServiceSettings, { on: 'mount' });
  useNotificationNews(purchase.reload);
  const page = useRef<ScrollViewInstance>(null);
  const deliverySection = useRef<ViewInstance>(null);
  const isLocked = useScrollLocked();
  const [menu, contacts, cancelling] = [useSheet(), useSheet(), useSheet()];
  const { data } = purchase;
  const noDelivery = data && whyNoDelivery(data, services.data?.availability?.DELIVERY !== false);

  function bookDelivery({ delivery, listingId, vehicle }: PurchaseDetail) {
    if (noDelivery) return alert(noDelivery);
    if (delivery) return navigation.navigate('CustomerServiceJobDetail', { jobId: delivery.jobId });
    const { title, registration, make, model } = vehicle;
    navigation.navigate('CreateServiceJob', {
      serviceType: 'DELIVERY',
      purchase: { listingId, title, registration: registration ?? undefined, make, model },
    });
  }

  const scrollTo = (y: number) => page.current?.scrollTo({ y, animated: true });
  const showDelivery = () => {
    const content = page.current?.getInnerViewRef();
    if (content) deliverySection.current?.measureLayout(content, (_, y) => scrollTo(y));
  };

  return (
    <>
      <ScrollPage
        ref={page}
        margin={16}
        scrollEnabled={!isLocked}
        title="Purchase details"
        load={purchase}
        controls={
          data ? (
            <IconButton
              accessibilityLabel="Purchase actions"
              icon={<Ionicons name="ellipsis-horizontal" size={22} color={Colors.textPrimary} />}
              onPress={menu.open}
            />
          ) : null
        }
        foot={
          data ? (
            <FootBar margin={16}>
              <SideBySide style={styles.buttons}>
                <Button fullWidth variant="outline" label="Seller's details" onPress={contacts.open} />
                {!data.buyerCollectedAt || data.delivery ? (
                  <Button
                    fullWidth
                    label={data.delivery ? 'View delivery' : 'Book delivery'}
                    onPress={() => bookDelivery(data)}
                    style={noDelivery && !data.delivery && styles.dimmed}
                  />
                ) : null}
              </SideBySide>
            </FootBar>
          ) : undefined
        }
      >
        {(bought) => (
          <View style={styles.sections}>
            <Collection purchase={bought} onCollected={purchase.reload} />
            <Summary purchase={bought} />
            {bought.listingRecord ? (
              <ListingRecordCard record={bought.listingRecord} purchasedAt={bought.purchasedAt} />
            ) : null}
            {bought.inspectionNotesEnabled ? <PurchaseInspectionNotes saleId={bought.id} /> : null}
            <SellerCard seller={seller} onOpen={contacts.open} />
            <DetailSection title="Payment and fees" icon="wallet-outline" facts={paymentFacts(bought)}>
              {bought.buyerFee.required && !bought.buyerFee.settled ? (
                <Words kind="note">
                  Any applicable admin grants are checked through the authorised payment process.
                </Words>
              ) : null}
            </DetailSection>
            <DetailSection
              title="Documents and handover"
              icon="document-text-outline"
              facts={documentFacts(bought)}
            >
              <Words kind="note">
                {bought.channel === 'RETAIL'
                  ? 'No completed document upload is recorded for this retail purchase. Confirm V5C and handover details with the seller before collecting.'
                  : 'A handover photo is not proof of vehicle payment.'}
              </Words>
            </DetailSection>
            <View ref={deliverySection}>
              <DetailSection title="Delivery details" icon="car-sport-outline" facts={deliveryFacts(bought)}>
                {bought.delivery ? (
                  <LinkButton label="View delivery job and quotes" onPress={() => bookDelivery(bought)} />
                ) : (
                  <Words kind="note">
                    {bought.buyerCollectedAt
                      ? 'You have confirmed receiving this vehicle. No delivery booking is needed.'
                      : 'No Brevanta delivery job linked yet. Post a job to collect competing transporter quotes. This does not automatically book or charge for delivery.'}
                  </Words>
                )}
              </DetailSection>
            </View>
          </View>
        )}
      </ScrollPage>
      <SellerSheet seller={seller} visible={contacts.visible} onClose={contacts.close} />
      <ActionSheet
        visible={menu.visible}
        title="Purchase actions"
        actions={[
          { label: 'Purchase summary', icon: 'car-outline', onPress: () => scrollTo(0) },
          { label: 'Seller details', icon: 'person-outline', onPress: contacts.open },
          {
            label: 'Delivery details',
            icon: 'car-sport-outline',
            onPress: showDelivery,
          },
          {
            label: 'Adjustments & cancellations',
            icon: 'return-up-back-outline',
            onPress: cancelling.open,
          },
        ]}
        onClose={menu.close}
      />
      {data ? (
        <SaleCancellationSheet
          key={cancelling.number}
          visible={cancelling.visible}
          listingId={data.listingId}
          vehicleTitle={data.vehicle.title}
          onClose={cancelling.close}
          onCreated={purchase.reload}
        />
      ) : null}
    </>
  );
}

interface CollectionProps {
  purchase: PurchaseDetail;
  onCollected: () => void;
}

/** That the vehicle is with its buyer, or the way to say so. */
function Collection({ purchase, onCollected }: CollectionProps) {
  const { id, buyerCollectedAt } = purchase;
  if (buyerCollectedAt) {
    return (
      <DetailSection
        title="Vehicle collected"
        icon="checkmark-circle-outline"
        facts={[{ label: 'You confirmed collection', value: ukDayTime(buyerCollectedAt) }]}
      >
        <Words>This purchase is now under Completed.</Words>
        <PurchaseReceiptButton saleId={id} />
      </DetailSection>
    );
  }
  return canConfirmCollection(purchase) ? (
    <DetailSection title="Collecting the vehicle yourself" icon="car-outline">
      <Words>Already collected your car? Confirm here. No Brevanta delivery booking is needed.</Words>
      <BuyerCollectedButton saleId={id} onCollected={onCollected} />
    </DetailSection>
  ) : null;
}

function Summary({ purchase }: { purchase: PurchaseDetail }) {
  const { vehicle, purchasePrice } = purchase;
  const { label, tone } = purchaseChip(purchase);
  return (
    <DetailSection title="Purchase summary" icon="car-outline">
      {vehicle.imageUrl ? <Photo uri={vehicle.imageUrl} label={vehicle.title} style={styles.photo} /> : null}
      <ListingText kind="section">{vehicle.title}</ListingText>
      <View style={styles.price}>
        <Words kind="price">{formatPounds(purchasePrice, 'asGiven')}</Words>
        <Badge tone={tone}>{label}</Badge>
      </View>
      <FactTable facts={summaryFacts(purchase)} />
    </DetailSection>
  );
}

const styles = StyleSheet.create({
  sections: { gap: 12 },
  buttons: { gap: 8 },
  dimmed: { opacity: 0.45 },
  photo: { aspectRatio: 1.6, borderRadius: Radius.chip },
  price: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
});
