/*
 * Shows what delivery of a vehicle would cost and lets a buyer with an accepted offer request it.
 * The saved postcode drives a quote, from which the fee, the route and the radius error are
 * derived on each render. The user's own delivery requests are loaded separately and decide
 * between the request button and a progress line. Sending a request updates that list, which in
 * turn replaces the button.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { type DeliveryRequest, getMyDeliveryRequests } from '@/data/deliveries/deliveryRequestsApi';
import {
  deliveryRadiusError,
  findDeliveryRequest,
  formatDeliveryFee,
  formatDeliveryRoute,
} from '@/data/deliveries/deliveryRules';
import { findDeliveryQuote } from '@/data/deliveries/requestDelivery';
import type { CarListing } from '@/data/listings/carListing';
import { useLocation } from '@/data/location/LocationProvider';
import { PostcodeEntry } from '@/data/location/PostcodeEntry';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import type { OfferStatus } from '@/data/offers/offer';
import { DeliveryRequestSheet } from '@/features/purchases/shared/DeliveryRequestSheet';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { TextLink } from '@/ui/TextLink';
import { useLargeText } from '@/ui/useLargeText';

interface DeliverySectionProps {
  vehicle: CarListing;
  /**
   * Null if there is no offer. Only "ACCEPTED" makes the request button possible.
   */
  offerStatus: OfferStatus | null;
}

export function DeliverySection({ vehicle, offerStatus }: DeliverySectionProps) {
  const { id, deliveryMaxMiles, deliveryPricePerMile, location } = vehicle;
  // The selector returns a boolean, so the section rerenders when the user signs in or out, and
  // not for other changes of the store.
  const isSignedIn = useAuthStore((state) => selectCurrentUserId(state) !== undefined);
  const { postcode, loading: isLocationLoading } = useLocation();
  // `enabled` keeps the loader from running without a postcode, so the empty string only satisfies
  // the parameter type. With postcode HG1 2AE, a price of 1.5 and a limit of 50, the key is "HG1
  // 2AE,1.5,50", and a change of any part makes it a different key.
  const quote = useLoad(() => findDeliveryQuote(id, postcode ?? ''), {
    // Reload the quote if the seller changes the delivery terms while the page is open.
    key: [postcode, deliveryPricePerMile, deliveryMaxMiles].join(),
    enabled: isSignedIn && postcode !== null,
    on: 'mount',
  });
  const requests = useLoad(getMyDeliveryRequests, { enabled: isSignedIn });
  // A notification may mean that the seller has answered, so the requests are loaded again to keep
  // the progress line current.
  useNotificationEvent(requests.reload);
  // Set by "Change" and cleared once a postcode is saved. It keeps the entry open while a quote
  // for the earlier postcode is still loading or arrives.
  const [isEditingPostcode, setIsEditingPostcode] = useState(false);
  const [isSheetOpen, setIsSheetOpen] = useState(false);

  // A quote counts only with a postcode and a distance. `!= null` lets a distance of 0 through,
  // which a plain truth check would drop.
  const deliveryQuote = (postcode && quote.data?.distanceMiles != null && quote.data) || null;
  // Null is the loader's answer for a postcode that can't be found, hence the strict comparison:
  // data that is still undefined doesn't count. `busy` is checked so that an old null isn't held
  // against a new postcode while its quote loads.
  const isPostcodeUnknown = postcode !== null && quote.data === null && !quote.busy;
  const fee = formatDeliveryFee(vehicle, deliveryQuote, postcode);
  const radiusError = deliveryRadiusError(vehicle, deliveryQuote);
  // Until the requests have loaded this finds nothing, so the button below also waits for
  // `requests.loading`. Otherwise it could appear for a vehicle that already has a request.
  const request = findDeliveryRequest(requests.data ?? [], id);
  const isOfferAccepted = offerStatus === 'ACCEPTED';

  // The route and the postcode entry never show together; while the saved location loads without a
  // postcode, neither does. A radius error hides both the request button and the note about
  // offers, since an accepted offer wouldn't help. `useLargeText()` is a hook and must stay on the
  // left of `&&`, so that it runs on every render.
  return (
    <Card padded style={styles.card}>
      <View style={styles.header}>
        <Ionicons name="car-outline" size={22} color={Colors.success} />
        <View style={[styles.titles, useLargeText() && styles.fullWidth]}>
          <AppText kind="cardTitle">Delivery available</AppText>
          {deliveryMaxMiles ? (
            <AppText kind="note">{`Up to ${deliveryMaxMiles} miles from the seller`}</AppText>
          ) : null}
        </View>
        <View style={styles.fee}>
          {quote.busy ? (
            <ActivityIndicator size="small" color={Colors.accent} />
          ) : (
            <>
              {fee.kind ? <AppText kind="caption">{fee.kind}</AppText> : null}
              <AppText kind={fee.kind ? 'figure' : 'note'}>{fee.text}</AppText>
            </>
          )}
        </View>
      </View>
      {postcode && !isEditingPostcode && !isPostcodeUnknown ? (
        <View style={styles.route}>
          <AppText kind="note" style={styles.text}>
            {formatDeliveryRoute(location, postcode, deliveryQuote)}
          </AppText>
          <TextLink
            role="button"
            label="Change"
            accessibilityLabel="Change postcode"
            onPress={() => setIsEditingPostcode(true)}
          />
        </View>
      ) : null}
      {(!postcode && !isLocationLoading) || isEditingPostcode || isPostcodeUnknown ? (
        <PostcodeEntry
          initialPostcode={postcode ?? ''}
          isUnknown={isPostcodeUnknown}
          onSaved={() => setIsEditingPostcode(false)}
        />
      ) : null}
      {radiusError ? (
        <IconText icon="alert-circle-outline" text={radiusError} color={Colors.errorLight} />
      ) : null}
      {request ? (
        <IconText icon="checkmark-circle" text={formatProgress(request)} color={Colors.successLight} />
      ) : null}
      {isOfferAccepted && !request && !radiusError && !requests.loading ? (
        <Button
          fullWidth
          variant="outline"
          label="Request Delivery"
          icon="car-outline"
          onPress={() => setIsSheetOpen(true)}
        />
      ) : null}
      {isOfferAccepted || request || radiusError ? null : (
        <AppText kind="note">Request delivery once your offer is accepted.</AppText>
      )}
      <DeliveryRequestSheet
        visible={isSheetOpen}
        onClose={() => setIsSheetOpen(false)}
        listingId={id}
        onSent={(sent) => {
          // Adding the sent request at once makes the button give way to the progress line without
          // waiting for the network. The reload then fetches the server's list.
          void requests.updateOptimistically((previous) => [sent, ...previous]);
          void requests.reload();
        }}
      />
    </Card>
  );
}

/**
 * Any status other than completed or accepted reads as waiting for the seller.
 */
function formatProgress({ status, deliveryAddress: { street, city } }: DeliveryRequest): string {
  if (status === 'COMPLETED') return 'Delivery received.';
  if (status === 'ACCEPTED') return `The seller will deliver to ${street}, ${city}.`;
  return 'Delivery request sent — seller will confirm soon.';
}

interface IconTextProps {
  icon: IconName;
  text: string;
  color: string;
}

/**
 * The colour applies to both icon and text, and comes last in the style list so that it wins.
 */
const IconText = ({ icon, text, color }: IconTextProps) => (
  <View style={styles.iconText}>
    <Ionicons name={icon} size={18} color={color} />
    <AppText kind="note" style={[styles.text, { color }]}>
      {text}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  card: { gap: 12 },
  header: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  titles: { flexGrow: 1, flexShrink: 1, flexBasis: 120, gap: 4 },
  fullWidth: { flexBasis: '80%' },
  fee: { marginLeft: 'auto', alignItems: 'flex-end', gap: 4 },
  route: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flex: 1 },
  iconText: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
