/*
 * Shows one recorded purchase with its next step, summary, seller, payment, documents and
 * delivery, and offers the actions that belong to it. The screen owns the loads for the purchase,
 * the seller and the inspection notes and joins them, so that one reload brings all of them up to
 * date. The child components get the loaded data as props, and report changes back through
 * callbacks that call this shared reload. The labels and rules for fees, collection and delivery
 * come from purchaseFacts, while this code decides where they appear. Sheets are rendered beside
 * the page and opened from the footer, the cards or the action menu.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatDateTimeInText, formatPounds } from '@/core/formats';
import { joinLoads } from '@/core/loading/joinLoads';
import { useLoad } from '@/core/loading/useLoad';
import { BUYER_FEE } from '@/data/auctions/buyerFee';
import { useDealerAccess } from '@/data/dealership/dealerAccess';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import { findPurchase, getPurchaseSeller, type PurchaseDetail } from '@/data/purchases/purchasesApi';
import { getServiceSettings } from '@/data/services/servicesApi';
import { PurchaseReceiptButton } from '@/features/purchases/PurchaseReceiptButton';
import { BuyerCollectedButton } from '@/features/purchases/shared/BuyerCollectedButton';
import { SaleCancellationSheet } from '@/features/purchases/shared/SaleCancellationSheet';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { useScrollLocked } from '@/features/vehicle/shared/damage/scrollLockStore';
import { useOpenVehicle } from '@/features/vehicle/shared/useOpenVehicle';
import { ScrollPage } from '@/navigation/layouts/ScrollPage';
import { alert } from '@/platform/dialog';
import { ActionSheet } from '@/ui/ActionSheet';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { EmptyState } from '@/ui/EmptyState';
import { FactTable } from '@/ui/FactTable';
import { FooterBar } from '@/ui/FooterBar';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { LinkButton } from '@/ui/LinkButton';
import { Photo } from '@/ui/Photo';
import { SideBySide } from '@/ui/SideBySide';
import { createScrollAnchors } from '@/ui/scrollAnchors';
import { TitledCard } from '@/ui/TitledCard';
import { Radius } from '@/ui/tokens';
import { useSheet } from '@/ui/useSheet';
import { ListingRecordCard } from './ListingRecordCard';
import { PurchaseInspectionNotes, useInspectionNotes } from './PurchaseInspectionNotes';
import {
  canConfirmCollection,
  deliveryFacts,
  documentFacts,
  feePendingNotice,
  getNoDeliveryReason,
  owesFee,
  paymentFacts,
  purchaseDetailBadge,
  summaryFacts,
} from './purchaseFacts';
import { SellerCard, SellerSheet } from './SellerDetails';

/**
 * Tells three states of the purchase apart: undefined while there is no data, null when it can't
 * be found, and otherwise the details. Each state has its own output below.
 */
export function RecordedPurchaseDetailScreen({ saleId }: { saleId: string }) {
  const navigation = useNavigation();
  // Reload regularly: a colleague may pay the fee, or the sale may be cancelled.
  const purchase = useLoad(() => findPurchase(saleId), {
    key: saleId,
    every: 30_000,
    fallbackMessage: 'Purchase not found or access denied.',
  });
  // Loaded separately from the purchase, so a failure here leaves the rest of the page usable and
  // shows up only in the seller card and sheet. One result feeds both.
  const seller = useLoad(() => getPurchaseSeller(saleId), { key: saleId, every: 30_000 });
  // The settings don't depend on the sale, so they are loaded on mount and aren't part of the
  // joined reload.
  const services = useLoad(getServiceSettings, { on: 'mount' });
  const { hasPermission } = useDealerAccess();
  // The state initialiser creates the anchors once and keeps the same refs on later renders.
  // Creating them in the component body would give new, unattached ones each time, and "reveal"
  // would lose its target.
  const [{ page, row, reveal, revealTop }] = useState(() => createScrollAnchors<'delivery'>());
  // Page scrolling is switched off while this is true, through scrollEnabled below.
  const isLocked = useScrollLocked();
  // The cancellation sheet also uses its openCount as a key, so React mounts it afresh when that
  // count changes and input from an earlier opening doesn't linger.
  const [actionMenu, sellerSheet, cancellationSheet] = [useSheet(), useSheet(), useSheet()];
  const { data } = purchase;
  // False until the purchase has loaded and says that it has notes. This keeps the notes request
  // from being sent too early, and keeps the notes out of the joined reload when they are turned
  // off.
  const hasNotes = data?.inspectionNotesEnabled === true;
  const notes = useInspectionNotes(saleId, hasNotes);
  // Reload these together: paying the fee also unlocks the seller's contact details.
  const { reload, refresh } = joinLoads(purchase, seller, ...(hasNotes ? [notes] : []));
  // Passes the joined reload, so a notification event updates the seller and notes along with the
  // purchase.
  useNotificationEvent(reload);
  // Compares with false on purpose: while the settings are loading, have failed or don't mention
  // delivery, it counts as available. Only an explicit false blocks booking. Without purchase data
  // there is no reason either, but then there is no booking button.
  const noDeliveryReason = data && getNoDeliveryReason(data, services.data?.availability?.DELIVERY !== false);

  // Serves both "Book delivery" and "View delivery". The reason is checked first, so an unpaid
  // auction fee brings up the alert even when a delivery job already exists. Otherwise an existing
  // job is opened, and only without one does the form for a new job appear, filled in from this
  // purchase.
  function bookDelivery({ delivery, listingId, vehicle }: PurchaseDetail) {
    if (noDeliveryReason) return alert(noDeliveryReason);
    // Must come before the navigation below, or a purchase with a delivery job could get a second
    // one.
    if (delivery) return navigation.navigate('CustomerServiceJobDetail', { jobId: delivery.jobId });
    const { title, registration, make, model } = vehicle;
    // A registration of null is passed on as undefined, so the new job sees a missing registration
    // in one form only.
    navigation.navigate('CreateServiceJob', {
      serviceType: 'DELIVERY',
      purchase: { listingId, title, registration: registration ?? undefined, make, model },
    });
  }

  const pageProps = { margin: 16, title: 'Purchase details' };
  // Checks for null strictly, as undefined means the purchase isn't there yet and belongs to the
  // page below. The hooks of this component all run before this return, so their order is the same
  // in both cases.
  if (data === null) {
    return (
      <ScrollPage {...pageProps} load={purchase}>
        {() => (
          <EmptyState
            icon="receipt-outline"
            title="This purchase can’t be found"
            subtitle="If it was cancelled, you’ll find it in Purchases under Cancelled."
          />
        )}
      </ScrollPage>
    );
  }
  // The load is rebuilt from three pieces: the state of the purchase, the data without null, and
  // the joined refresh. Refreshing the page thus updates the seller and notes too, although only
  // the purchase decides what the page shows. The menu button and footer need data and are left
  // out until it arrives. A dimmed "Book delivery" button can still be pressed, because the press
  // is what explains why booking isn't possible. After collection the button remains only if there
  // is a delivery to view.
  return (
    <>
      <ScrollPage
        {...pageProps}
        ref={page}
        scrollEnabled={!isLocked}
        load={{ ...purchase, data, refresh }}
        controls={
          data ? (
            <IconButton
              accessibilityLabel="Purchase actions"
              icon={<Ionicons name="ellipsis-horizontal" size={22} color={Colors.textPrimary} />}
              onPress={actionMenu.open}
            />
          ) : null
        }
        pinnedFooter={
          data ? (
            <FooterBar margin={16}>
              <SideBySide style={styles.buttons}>
                <Button
                  fullWidth
                  variant="outline"
                  label="Seller's details"
                  onPress={sellerSheet.open}
                  style={styles.button}
                />
                {!data.buyerCollectedAt || data.delivery ? (
                  <Button
                    fullWidth
                    label={data.delivery ? 'View delivery' : 'Book delivery'}
                    onPress={() => bookDelivery(data)}
                    style={[styles.button, noDeliveryReason && !data.delivery && styles.dimmed]}
                  />
                ) : null}
              </SideBySide>
            </FooterBar>
          ) : undefined
        }
      >
        {(details) => (
          <View style={styles.sections}>
            <NextStep purchase={details} onCollected={reload} />
            <Summary purchase={details} />
            {details.listingRecord ? (
              <ListingRecordCard record={details.listingRecord} purchasedAt={details.purchasedAt} />
            ) : null}
            {hasNotes ? <PurchaseInspectionNotes saleId={saleId} notes={notes} /> : null}
            <SellerCard seller={seller} onOpen={sellerSheet.open} />
            <TitledCard title="Payment and fees" icon="wallet-outline" facts={paymentFacts(details)}>
              {details.buyerFee.required && !details.buyerFee.settled ? (
                <AppText kind="note">
                  Any applicable admin grants are checked through the authorised payment process.
                </AppText>
              ) : null}
            </TitledCard>
            <TitledCard
              title="Documents and handover"
              icon="document-text-outline"
              facts={documentFacts(details)}
            >
              <AppText kind="note">
                {details.channel === 'RETAIL'
                  ? 'No completed document upload is recorded for this retail purchase. Confirm V5C and handover details with the seller before collecting.'
                  : 'A handover photo is not proof of vehicle payment.'}
              </AppText>
            </TitledCard>
            <View ref={row('delivery')}>
              <TitledCard title="Delivery details" icon="car-sport-outline" facts={deliveryFacts(details)}>
                {details.delivery ? (
                  <LinkButton label="View delivery job and quotes" onPress={() => bookDelivery(details)} />
                ) : (
                  <AppText kind="note">
                    {details.buyerCollectedAt
                      ? 'You have confirmed receiving this vehicle. No delivery booking is needed.'
                      : 'No Brevanta delivery job linked yet. Post a job to collect competing transporter quotes. This does not automatically book or charge for delivery.'}
                  </AppText>
                )}
              </TitledCard>
            </View>
          </View>
        )}
      </ScrollPage>
      <SellerSheet seller={seller} visible={sellerSheet.visible} onClose={sellerSheet.close} />
      <ActionSheet
        visible={actionMenu.visible}
        title="Purchase actions"
        actions={[
          { label: 'Purchase summary', icon: 'car-outline', onPress: revealTop },
          { label: 'Seller details', icon: 'person-outline', onPress: sellerSheet.open },
          {
            label: 'Delivery details',
            icon: 'car-sport-outline',
            // The name must match the row around the delivery card, which is where the page
            // scrolls to.
            onPress: () => reveal('delivery'),
          },
          ...(hasPermission('MANAGE_OFFERS')
            ? [
                {
                  label: 'Adjustments & cancellations',
                  icon: 'return-up-back-outline' as const,
                  onPress: cancellationSheet.open,
                },
              ]
            : []),
        ]}
        onClose={actionMenu.close}
      />
      {data ? (
        <SaleCancellationSheet
          key={cancellationSheet.openCount}
          visible={cancellationSheet.visible}
          listingId={data.listingId}
          vehicleTitle={data.vehicle.title}
          onClose={cancellationSheet.close}
          onCreated={reload}
        />
      ) : null}
    </>
  );
}

interface NextStepProps {
  purchase: PurchaseDetail;
  /**
   * Gets the screen's joined reload, so that the card changes to "Vehicle collected" once the new
   * data is there.
   */
  onCollected: () => void;
}

/**
 * Texts for opening the auction from the fee card, handed to useOpenVehicle.
 */
const auctionMessages = {
  notFound: 'This auction is no longer accessible.',
  title: 'Could not load the auction',
  fallbackMessage: 'Please try again.',
};

/**
 * Shows at most one card, by priority: collected, then fee pending, then confirming collection. If
 * none applies, such as when a delivery has been requested, it renders nothing.
 */
function NextStep({ purchase, onCollected }: NextStepProps) {
  const { access, hasPermission } = useDealerAccess();
  const vehicle = useOpenVehicle(auctionMessages);
  const { id, listingId, buyerCollectedAt } = purchase;
  // Comes first, so a collected purchase shows its date and receipt and no longer asks for a step,
  // whatever its fee status says.
  if (buyerCollectedAt) {
    return (
      <TitledCard
        title="Vehicle collected"
        icon="checkmark-circle-outline"
        facts={[{ label: 'You confirmed collection', value: formatDateTimeInText(buyerCollectedAt) }]}
      >
        <AppText>This purchase is now under Completed.</AppText>
        <PurchaseReceiptButton saleId={id} />
      </TitledCard>
    );
  }
  // The notice is shown to the whole team, but the button only to those with permission to pay.
  // Payment itself happens on the auction, which is why the button opens that listing.
  if (owesFee(purchase)) {
    return (
      <TitledCard title={feePendingNotice.title} icon="time-outline">
        <AppText>{feePendingNotice.message}</AppText>
        {hasPermission('PAY_AUCTION_FEE') ? (
          <Button
            fullWidth
            variant="outline"
            label={`Open the auction to pay the £${BUYER_FEE} fee`}
            loading={vehicle.isOpening(listingId)}
            onPress={() => vehicle.open(listingId)}
          />
        ) : null}
      </TitledCard>
    );
  }
  // Both conditions are needed: the purchase must be ready for collection, and a finance manager
  // isn't offered the confirmation.
  return canConfirmCollection(purchase) && access?.role !== 'FINANCE_MANAGER' ? (
    <TitledCard title="Collecting the vehicle yourself" icon="car-outline">
      <AppText>Already collected your car? Confirm here. No Brevanta delivery booking is needed.</AppText>
      <BuyerCollectedButton saleId={id} onCollected={onCollected} />
    </TitledCard>
  ) : null;
}

/**
 * The badge is derived from the whole purchase and not just its status, since channel and
 * collection change it too. A vehicle without an image simply has no photo here.
 */
function Summary({ purchase }: { purchase: PurchaseDetail }) {
  const { vehicle, purchasePrice } = purchase;
  const { label, tone } = purchaseDetailBadge(purchase);
  return (
    <TitledCard title="Purchase summary" icon="car-outline">
      {vehicle.imageUrl ? <Photo uri={vehicle.imageUrl} label={vehicle.title} style={styles.photo} /> : null}
      <ListingText kind="section">{vehicle.title}</ListingText>
      <View style={styles.price}>
        <AppText kind="price">{formatPounds(purchasePrice, 'asGiven')}</AppText>
        <Badge tone={tone}>{label}</Badge>
      </View>
      <FactTable facts={summaryFacts(purchase)} />
    </TitledCard>
  );
}

/**
 * The price row wraps, so a long badge moves below the price on narrow screens instead of
 * squeezing it.
 */
const styles = StyleSheet.create({
  sections: { gap: 12 },
  // Makes buttons next to each other equally high, even if only one label takes two lines.
  button: { flexGrow: 1 },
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
