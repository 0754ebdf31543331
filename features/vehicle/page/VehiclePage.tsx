/*
 * Puts together the page for one vehicle, starting with the details at hand and replacing them
 * when the full listing arrives. The listing and damage loads live here, and so do the offer,
 * contact and finance state, because the top of the page, the lower sections and the footer share
 * them. The top renders first, and then a deferred render adds the lower sections and allows the
 * damage request. A notification event reloads both loads, and the new data flows down through
 * props.
 */
import { useDeferredValue, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { joinLoads } from '@/core/loading/joinLoads';
import { useLoad } from '@/core/loading/useLoad';
import { type CarListing, mapApiListingToCarListing } from '@/data/listings/carListing';
import { getDamage } from '@/data/listings/damageApi';
import { findRawListing } from '@/data/listings/listingsApi';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import { SellerContactSheets } from '@/features/vehicle/contact/SellerContactSheets';
import { useSellerContact } from '@/features/vehicle/contact/useSellerContact';
import { OfferButton } from '@/features/vehicle/offer/OfferButton';
import { OfferStatusNote } from '@/features/vehicle/offer/OfferStatusNote';
import { useOwnOffer } from '@/features/vehicle/offer/useOwnOffer';
import { supportsDamageReport } from '@/features/vehicle/shared/damage/ConditionReport';
import { useScrollLocked } from '@/features/vehicle/shared/damage/scrollLockStore';
import { Colors } from '@/ui/colors';
import { FooterBar } from '@/ui/FooterBar';
import { FormScrollView } from '@/ui/FormScrollView';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import { AboutVehicle } from './AboutVehicle';
import { BuyingNotes } from './BuyingNotes';
import { HeroActions } from './HeroActions';
import { KeyFacts } from './KeyFacts';
import { defaultFinanceTerms } from './monthlyPayment';
import { VehicleGallery } from './VehicleGallery';
import { VehicleOrigin } from './VehicleOrigin';
import { VehicleSections } from './VehicleSections';
import { VehicleSummary } from './VehicleSummary';

interface VehiclePageProps {
  /** The details from the previous screen, shown until the full listing has loaded. */
  listing: CarListing;
  /** Whether to open the offer form, if possible, once the page has loaded. */
  makeOffer: boolean;
}

export function VehiclePage({ listing, makeOffer }: VehiclePageProps) {
  // Three outcomes matter below: undefined means no answer yet, null means the listing was not
  // found, and an object is the full record.
  const record = useLoad(() => findRawListing(listing.id));
  // Loaded fields replace those from the previous screen, and fields that only the earlier listing
  // has are kept. The spread also makes a new object in both cases, which lets the next line set
  // the status without changing the `listing` prop.
  const vehicle = record.data ? { ...listing, ...mapApiListingToCarListing(record.data) } : { ...listing };
  // A listing that can't be found is treated as withdrawn. The summary and the offer code get this
  // status through `vehicle`, and the inspection card disappears because the status is no longer
  // ACTIVE.
  if (record.data === null) vehicle.status = 'WITHDRAWN';
  const isCaravan = vehicle.bodyTypeRaw === 'CARAVAN';
  // Render the visible top of the page first. The 3D model only loads once the user scrolls.
  const isFirstRenderDone = useDeferredValue(true, false);
  // Goes from false to true once and stays there, so scrolling back up doesn't undo what the first
  // scroll started.
  const [hasScrolled, setHasScrolled] = useState(false);
  // Waits for the second render, so that the request doesn't compete with the top of the page.
  // Vehicles that don't support a damage report never send it.
  const damage = useLoad(() => getDamage(listing.id), {
    enabled: isFirstRenderDone && supportsDamageReport(vehicle),
  });
  // The vehicle may be sold to another user, or the seller may report new damage, while the page is open.
  useNotificationEvent(joinLoads(record, damage).reload);
  // Gets both loads as well as the vehicle, since the offer form may only open by itself after the
  // page has loaded.
  const offer = useOwnOffer({ vehicle, record, damage, makeOffer });
  // The second argument turns true as soon as there is an answer, including null for a listing
  // that was not found.
  const contact = useSellerContact(vehicle, record.data !== undefined);
  // Kept here and not in the calculator, because the monthly estimate at the top must change along
  // with the terms chosen further down.
  const [terms, setTerms] = useState(defaultFinanceTerms);
  // The lock lives in a store shared with the damage components, which lets them stop the page
  // from scrolling without a callback through each level.
  const isLocked = useScrollLocked();

  // Scroll events come at most about every 100 ms. An offset of 250 sets `hasScrolled`, 200
  // exactly does not, and a later return to 0 leaves it set because the old value is part of the
  // condition. The footer and the contact sheets sit outside the scroll view, so they don't move
  // with its content.
  return (
    <View style={styles.page}>
      <FormScrollView
        scrollEnabled={!isLocked}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => setHasScrolled(hasScrolled || nativeEvent.contentOffset.y > 200)}
        style={styles.scroller}
      >
        <View>
          <VehicleGallery images={vehicle.images} />
          <HeroActions vehicle={vehicle} />
        </View>
        <View style={styles.sections}>
          <VehicleSummary vehicle={vehicle} terms={terms} />
          <OfferStatusNote offer={offer} />
          <VehicleOrigin vehicle={vehicle} />
          <KeyFacts vehicle={vehicle} isCaravan={isCaravan} />
          <BuyingNotes vehicle={vehicle} />
          <AboutVehicle description={vehicle.description} record={record} />
          {isFirstRenderDone ? (
            <VehicleSections
              vehicle={vehicle}
              record={record}
              damage={damage}
              isCaravan={isCaravan}
              hasScrolled={hasScrolled}
              contact={contact}
              offerStatus={offer.status}
              terms={terms}
              onTermsChange={setTerms}
            />
          ) : null}
        </View>
      </FormScrollView>
      <FooterBar>
        <View style={styles.actions}>
          <IconButton
            accessibilityLabel="Message seller"
            icon={<Ionicons name="chatbubble-ellipses-outline" size={22} color={Colors.textPrimary} />}
            onPress={contact.open}
            style={styles.message}
          />
          <View style={styles.offer}>
            <OfferButton vehicle={vehicle} offer={offer} />
          </View>
        </View>
      </FooterBar>
      <SellerContactSheets vehicle={vehicle} contact={contact} />
    </View>
  );
}

/**
 * The large bottom padding leaves free space after the last section when the page is scrolled to
 * its end.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  scroller: { flex: 1 },
  sections: { gap: 28, padding: 20, paddingBottom: 120 },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  message: {
    width: 52,
    height: 52,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    borderRadius: Radius.inline,
  },
  offer: { flex: 1 },
});
