/*
 * Shows the delivery side of an offer: a button to request delivery, or the state of the existing
 * request with the action that its status permits. The request is looked up in the `deliveries`
 * list on each render instead of being kept in local state. After a cancellation or completion,
 * the server's answer is merged into that list, which then redraws this component.
 */
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import type { UseLoadResult } from '@/core/loading/useLoad';
import {
  cancelDeliveryRequest,
  completeDeliveryRequest,
  type DeliveryRequest,
} from '@/data/deliveries/deliveryRequestsApi';
import { findDeliveryRequest } from '@/data/deliveries/deliveryRules';
import type { Offer } from '@/data/offers/offer';
import { haptics } from '@/platform/haptics';
import { Button } from '@/ui/Button';
import { StatusNote } from '@/ui/StatusNote';
import { canRequestDelivery, upsertDelivery } from './madeOffers';

interface OfferDeliveryProps {
  offer: Offer;
  deliveries: UseLoadResult<DeliveryRequest[]>;
  onRequest: () => void;
}

const statusTexts: Partial<Record<DeliveryRequest['status'], string>> = {
  PENDING: 'Delivery requested · awaiting seller',
  ACCEPTED: 'Delivery confirmed by seller',
  COMPLETED: 'Delivery received',
};

export function OfferDelivery({ offer, deliveries, onRequest }: OfferDeliveryProps) {
  // Before the first load there is no data, so the list defaults to empty and `loading` must tell
  // "no request" from "not known yet".
  const { data = [], loading, updateOptimistically, reload } = deliveries;
  // Each action has its own `useAction`, so one button's spinner and error message don't affect
  // the other.
  const cancelling = useAction({
    title: 'Action Failed',
    fallbackMessage: 'Could not cancel delivery request.',
    reload,
  });
  const completing = useAction({
    title: 'Action Failed',
    fallbackMessage: 'Could not mark delivery as received.',
    reload,
  });
  const request = findDeliveryRequest(data, offer.listingId);
  // An answer without a request leaves the list as it is. `void` means that the action doesn't
  // wait for the list update.
  function updateDelivery(sent?: DeliveryRequest) {
    if (sent) void updateOptimistically(upsertDelivery(sent));
  }

  // The list changes only after the server has answered, so a failed call leaves the request as it
  // was, and there is no haptic feedback.
  async function cancel(id: string) {
    if (await cancelling.run(async () => updateDelivery(await cancelDeliveryRequest(id)))) haptics.medium();
  }
  async function complete(id: string) {
    if (await completing.run(async () => updateDelivery(await completeDeliveryRequest(id))))
      haptics.success();
  }

  // The button waits for loading to end, because a request that already exists may not have
  // arrived yet.
  if (!request) {
    return canRequestDelivery(offer) && !loading ? (
      <Button
        size="sm"
        fullWidth
        variant="outline"
        label="Add delivery request"
        accessibilityHint={offer.listing?.title ?? undefined}
        icon="car-outline"
        onPress={onRequest}
      />
    ) : null;
  }
  return (
    <View style={styles.request}>
      <StatusNote tone="good" icon="car-outline" text={statusTexts[request.status] ?? ''} />
      {request.status === 'PENDING' ? (
        <Button
          size="sm"
          fullWidth
          variant="outline"
          label="Cancel request"
          loading={cancelling.busy}
          onPress={() => cancel(request.id)}
        />
      ) : null}
      {request.status === 'ACCEPTED' ? (
        <Button
          size="sm"
          fullWidth
          variant="outline"
          label="Mark as received"
          loading={completing.busy}
          onPress={() => complete(request.id)}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ request: { gap: 8 } });
