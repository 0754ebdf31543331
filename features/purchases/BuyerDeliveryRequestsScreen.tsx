/*
 * Lists the buyer's delivery requests and lets them cancel or complete one. Both actions take the
 * same path: a confirmation, then the API call through `useAction`, then a haptic if it worked.
 * One load feeds the list, and its `reload` is shared by the actions and by notification events.
 */
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import {
  cancelDeliveryRequest,
  completeDeliveryRequest,
  type DeliveryRequest,
  getMyDeliveryRequests,
} from '@/data/deliveries/deliveryRequestsApi';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import { ListPage } from '@/navigation/layouts/ListPage';
import { confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { DeliveryRequestCard } from './deliveries/DeliveryRequestCard';
import { useListingTitles } from './deliveries/useListingTitles';

/** The delivery requests that the user has sent to sellers. */
export function BuyerDeliveryRequestsScreen() {
  // `data` falls back to an empty list, so the title lookup and the page have an array before the
  // first load ends.
  const { data = [], ...load } = useLoad(getMyDeliveryRequests, {
    fallbackMessage: 'Could not load delivery requests.',
  });
  useNotificationEvent(load.reload);
  const getTitle = useListingTitles(data);
  const failure = 'Please try again in a moment.';
  // Cancelling and completing are separate actions so that each failure has its own title.
  const cancelling = useAction({ title: 'Could not cancel', fallbackMessage: failure, reload: load.reload });
  const completing = useAction({
    title: 'Could not complete',
    fallbackMessage: failure,
    reload: load.reload,
  });

  // The id is used twice: for the API call, and as the key that `isBusy(request.id)` later asks
  // about.
  async function onCancel({ id }: DeliveryRequest) {
    const isConfirmed = await confirm({
      title: 'Cancel delivery request',
      message: 'This will withdraw the request. The seller will be notified.',
      cancel: 'Keep',
      action: 'Cancel Request',
      destructive: true,
    });
    // `&&` stops at the first false value: "Keep" sends nothing, and a run that doesn't succeed
    // gives no haptic.
    if (isConfirmed && (await cancelling.run(() => cancelDeliveryRequest(id), id))) haptics.medium();
  }

  async function onComplete({ id }: DeliveryRequest) {
    const isConfirmed = await confirm({
      title: 'Mark delivery complete',
      message:
        'Only confirm after the vehicle has physically arrived and you have checked it. This closes the delivery request.',
      cancel: 'Not yet',
      action: 'Mark Complete',
    });
    // "Not yet" ends here without a request, so the delivery stays open.
    if (isConfirmed && (await completing.run(() => completeDeliveryRequest(id), id))) haptics.success();
  }

  // A card is busy while either action runs for its request, which covers both of its buttons.
  return (
    <ListPage
      cards
      title="Delivery Requests"
      load={load}
      items={data}
      keyExtractor={({ id }) => id}
      renderRow={(request) => (
        <DeliveryRequestCard
          request={request}
          title={getTitle(request)}
          busy={cancelling.isBusy(request.id) || completing.isBusy(request.id)}
          onCancel={() => onCancel(request)}
          onComplete={() => onComplete(request)}
        />
      )}
      empty={{
        icon: 'car-outline',
        title: 'No delivery requests yet',
        subtitle: 'Once a seller accepts your offer, request delivery from the listing to see it here.',
      }}
    />
  );
}
