import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { signedInUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { type DeliveryRequest, getMyDeliveryRequests } from '@/data/deliveries/deliveryRequestsApi';
import { deliveryFee, deliveryOf, deliveryWay, outsideRadius } from '@/data/deliveries/deliveryRules';
import { findQuote } from '@/data/deliveries/requestDelivery';
import type { CarListing } from '@/data/listings/carListing';
import { useLocation } from '@/data/location/LocationProvider';
import { PostcodeEntry } from '@/data/location/PostcodeEntry';
import { useNotificationNews } from '@/data/notifications/notificationNews';
import type { OfferStatus } from '@/data/offers/offer';
import { DeliveryRequestSheet } from '@/features/purchases/offered/DeliveryRequestSheet';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { TextLink } from '@/ui/TextLink';
import { useLargeText } from '@/ui/useLargeText';
import { Words } from '@/ui/Words';

interface DeliverySectionProps {
  vehicle: CarListing;
  /** Delivery can be asked for once the own offer is accepted. */
  offerStatus: OfferStatus | null;
}

/** What delivery to the person's postcode would cost, and the request for it. */
export function DeliverySection({ vehicle, offerStatus }: DeliverySectionProps) {
  const { id, deliveryMaxMiles, deliveryPricePerMile, location } = vehicle;
  const isSignedIn = useAuthStore((state) => signedInUserId(state) !== undefined);
  const { postcode, loading: isPlaceLoading } = useLocation();
  const priced = useLoad(() => findQuote(id, postcode ?? ''), {
    // The seller may change their terms while the page is open.
    key: [postcode, deliveryPricePerMile, deliveryMaxMiles].join(),
    enabled: isSignedIn && postcode !== null,
    on: 'mount',
  });
  const requests = useLoad(getMyDeliveryRequests, { enabled: isSignedIn });
  useNotificationNews(requests.reload);
  const [isMoving, setIsMoving] = useState(false);
  const [isAsking, setIsAsking] = useState(false);

  // Where nobody knows how far it is, there is no price either.
  const deliveryQuote = (postcode && priced.data?.distanceMiles != null && priced.data) || null;
  const isLost = postcode !== null && priced.data === null && !priced.busy;
  const fee = deliveryFee(vehicle, deliveryQuote, postcode);
  const tooFar = outsideRadius(vehicle, deliveryQuote);
  const request = deliveryOf(requests.data ?? [], id);
  const isAgreed = offerStatus === 'ACCEPTED';

  return (
    <Card padded style={styles.card}>
      <View style={styles.header}>
        <Ionicons name="car-outline" size={22} color={Colors.success} />
        <View style={[styles.titles, useLargeText() && styles.alone]}>
          <Words kind="cardTitle">Delivery available</Words>
          {deliveryMaxMiles ? (
            <Words kind="note">{`Up to ${deliveryMaxMiles} miles from the seller`}</Words>
          ) : null}
        </View>
        <View style={styles.fee}>
          {priced.busy ? (
            <ActivityIndicator size="small" color={Colors.accent} />
          ) : (
            <>
              {fee.kind ? <Words kind="caption">{fee.kind}</Words> : null}
              <Words kind={fee.kind ? 'figure' : 'note'}>{fee.text}</Words>
            </>
          )}
        </View>
      </View>
      {postcode && !isMoving && !isLost ? (
        <View style={styles.way}>
          <Words kind="note" style={styles.text}>
            {deliveryWay(location, postcode, deliveryQuote)}
          </Words>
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
        <Words kind="note">Request delivery once your offer is accepted.</Words>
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
    <Words kind="note" style={[styles.text, { color }]}>
      {text}
    </Words>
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
