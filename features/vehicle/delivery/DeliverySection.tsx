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
  /** Delivery can be asked for once the own offer is accepted. */
  offerStatus: OfferStatus | null;
}

/** What delivery to the person's postcode would cost, and the request for it. */
export function DeliverySection({ vehicle, offerStatus }: DeliverySectionProps) {
  const { id, deliveryMaxMiles, deliveryPricePerMile, location } = vehicle;
  const isSignedIn = useAuthStore((state) => selectCurrentUserId(state) !== undefined);
  const { postcode, loading: isPlaceLoading } = useLocation();
  const priced = useLoad(() => findDeliveryQuote(id, postcode ?? ''), {
    // The seller may change their terms while the page is open.
    key: [postcode, deliveryPricePerMile, deliveryMaxMiles].join(),
    enabled: isSignedIn && postcode !== null,
    on: 'mount',
  });
  const requests = useLoad(getMyDeliveryRequests, { enabled: isSignedIn });
  useNotificationEvent(requests.reload);
  const [isMoving, setIsMoving] = useState(false);
  const [isAsking, setIsAsking] = useState(false);

  // Where nobody knows how far it is, there is no price either.
  const deliveryQuote = (postcode && priced.data?.distanceMiles != null && priced.data) || null;
  const isLost = postcode !== null && priced.data === null && !priced.busy;
  const fee = formatDeliveryFee(vehicle, deliveryQuote, postcode);
  const tooFar = deliveryRadiusError(vehicle, deliveryQuote);
  const request = findDeliveryRequest(requests.data ?? [], id);
  const isAgreed = offerStatus === 'ACCEPTED';

  return (
    <Card padded style={styles.card}>
      <View style={styles.header}>
        <Ionicons name="car-outline" size={22} color={Colors.success} />
        <View style={[styles.titles, useLargeText() && styles.alone]}>
          <AppText kind="cardTitle">Delivery available</AppText>
          {deliveryMaxMiles ? (
            <AppText kind="note">{`Up to ${deliveryMaxMiles} miles from the seller`}</AppText>
          ) : null}
        </View>
        <View style={styles.fee}>
          {priced.busy ? (
            <ActivityIndicator size="small" color={Colors.accent} />
          ) : (
            <>
              {fee.kind ? <AppText kind="caption">{fee.kind}</AppText> : null}
              <AppText kind={fee.kind ? 'figure' : 'note'}>{fee.text}</AppText>
            </>
          )}
        </View>
      </View>
      {postcode && !isMoving && !isLost ? (
        <View style={styles.way}>
          <AppText kind="note" style={styles.text}>
            {formatDeliveryRoute(location, postcode, deliveryQuote)}
          </AppText>
          <TextLink role="button" label="Change" name="Change postcode" onPress={() => setIsMoving(true)} />
        </View>
      ) : null}
      {(!postcode && !isPlaceLoading) || isMoving || isLost ? (
        <PostcodeEntry
          start={postcode ?? ''}
          error={isLost ? 'This postcode could not be found. Check it and try again.' : null}
          onSaved={() => setIsMoving(false)}
        />
      ) : null}
      {tooFar ? <Line icon="alert-circle-outline" text={tooFar} color={Colors.errorLight} /> : null}
      {request ? <Line icon="checkmark-circle" text={progress(request)} color={Colors.successLight} /> : null}
      {isAgreed && !request && !tooFar && !requests.loading ? (
        <Button
          fullWidth
          variant="outline"
          label="Request Delivery"
          icon="car-outline"
          onPress={() => setIsAsking(true)}
        />
      ) : null}
      {isAgreed || request || tooFar ? null : (
        <AppText kind="note">Request delivery once your offer is accepted.</AppText>
      )}
      <DeliveryRequestSheet
        visible={isAsking}
        onClose={() => setIsAsking(false)}
        listingId={id}
        onSent={(sent) => {
          void requests.change((others) => [sent, ...others]);
          void requests.reload();
        }}
      />
    </Card>
  );
}

function progress({ status, deliveryAddress: { street, city } }: DeliveryRequest): string {
  if (status === 'COMPLETED') return 'Delivery received.';
  if (status === 'ACCEPTED') return `The seller will deliver to ${street}, ${city}.`;
  return 'Delivery request sent — seller will confirm soon.';
}

interface LineProps {
  icon: IconName;
  text: string;
  color: string;
}

const Line = ({ icon, text, color }: LineProps) => (
  <View style={styles.line}>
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
  alone: { flexBasis: '80%' },
  fee: { marginLeft: 'auto', alignItems: 'flex-end', gap: 4 },
  way: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
