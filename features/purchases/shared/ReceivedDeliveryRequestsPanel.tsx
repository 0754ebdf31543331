/*
 * Lists the delivery requests a seller has received and lets them accept or decline the pending
 * ones. `useLoad` supplies the list, and a notification event reloads it. Both answers follow the
 * same path: a row calls back with its request, the panel asks for confirmation, and the request
 * runs under its id so that only that row shows as busy. Requests with a status other than pending
 * or accepted are left out.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { formatPounds, joinFacts, pluralize } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import {
  acceptDeliveryRequest,
  type DeliveryRequest,
  declineDeliveryRequest,
  formatAddress,
  formatDeliveryDistance,
  getReceivedDeliveryRequests,
} from '@/data/deliveries/deliveryRequestsApi';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import { confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { Ionicons } from '@/ui/icons';
import { SideBySide } from '@/ui/SideBySide';

interface ReceivedDeliveryRequestsPanelProps {
  /** Completes the question "Decline the delivery request on …?" */
  contextLabel?: string;
  /** Whether to show a text if there are no requests. By default, the panel then shows nothing but errors. */
  hasEmptyState?: boolean;
}

/** Delivery requests that the seller has to answer or has accepted. */
export function ReceivedDeliveryRequestsPanel({
  contextLabel = 'your listing',
  hasEmptyState = false,
}: ReceivedDeliveryRequestsPanelProps) {
  const { data, loading, error, reload, refresh } = useLoad(getReceivedDeliveryRequests, {
    fallbackMessage: 'Could not load delivery requests. Please try again.',
  });
  // Keeps an open panel current, for example when a notification event follows a buyer's new
  // request.
  useNotificationEvent(reload);
  const failure = 'Please try again.';
  // Separate actions give each failure its own title and let a row tell which of its two buttons
  // is busy. Both take `reload`, which brings the list up to date.
  const accepting = useAction({ title: 'Could not accept', fallbackMessage: failure, reload });
  const declining = useAction({ title: 'Could not decline', fallbackMessage: failure, reload });

  async function accept(request: DeliveryRequest) {
    const { id, estimatedCostGbp, deliveryAddress } = request;
    const miles = formatDeliveryDistance(request);
    // Without a postcode the question says "buyer". `miles` has to be an empty string if the
    // distance is unknown, because the template would print null as a word.
    const destination = `${deliveryAddress.postcode || 'buyer'}${miles && ` (${miles})`}`;
    // Only null leaves the price out, so an estimate of 0 is still named in the question.
    const price = estimatedCostGbp === null ? '' : ` for ${formatPounds(estimatedCostGbp)}`;
    const isConfirmed = await confirm({
      title: 'Accept delivery request',
      message: `Confirm delivery${price} to ${destination}?`,
      action: 'Accept',
    });
    // Passing `id` to `run` is what makes `isBusy(request.id)` true for this row alone. The haptic
    // follows only a confirmed request that succeeded.
    if (isConfirmed && (await accepting.run(() => acceptDeliveryRequest(id), id))) haptics.success();
  }

  async function decline({ id }: DeliveryRequest) {
    const isConfirmed = await confirm({
      title: 'Decline delivery request',
      message: `Decline the delivery request on ${contextLabel}? The buyer will be notified.`,
      cancel: 'Keep',
      action: 'Decline',
      destructive: true,
    });
    if (isConfirmed && (await declining.run(() => declineDeliveryRequest(id), id))) haptics.medium();
  }

  // Before the first load `data` has no list, so this falls back to an empty one.
  const filterByStatus = (wantedStatus: DeliveryRequest['status']) =>
    (data ?? []).filter(({ status }) => status === wantedStatus);
  const pending = filterByStatus('PENDING');
  // Puts the requests that need an answer first. Given an accepted A, a pending B and a C with
  // another status, the result is B, A.
  const requests = [...pending, ...filterByStatus('ACCEPTED')];
  // Shown above the list as well, so a failed reload doesn't hide requests that are already
  // loaded.
  const banner = error ? <ErrorBanner message={error} onRetry={refresh} /> : null;
  if (requests.length === 0) {
    // An error takes precedence over the empty text, as "No delivery requests" could be untrue
    // after a failed load. Without `hasEmptyState` the panel renders null here, even while it
    // loads.
    if (banner || !hasEmptyState) return banner;
    return loading ? (
      <ActivityIndicator aria-label="Loading delivery requests" color={Colors.textMuted} />
    ) : (
      <AppText kind="note">No delivery requests are waiting for you.</AppText>
    );
  }
  // The first row goes without a divider only if there is no header above it. With one pending and
  // one accepted request, both rows have a divider; with two accepted ones, just the second does.
  return (
    <>
      {banner}
      <Card style={styles.panel}>
        {pending.length > 0 && (
          <View style={styles.header}>
            <Ionicons name="car-outline" size={20} color={Colors.successLight} />
            <AppText kind="rowTitle" style={styles.count}>
              {`${pluralize(pending.length, 'delivery request')} awaiting your response`}
            </AppText>
          </View>
        )}
        {requests.map((request, index) => (
          <RequestRow
            key={request.id}
            request={request}
            isFirst={index === 0 && pending.length === 0}
            isAccepting={accepting.isBusy(request.id)}
            isDeclining={declining.isBusy(request.id)}
            onAccept={() => accept(request)}
            onDecline={() => decline(request)}
          />
        ))}
      </Card>
    </>
  );
}

interface RequestRowProps {
  request: DeliveryRequest;
  /** Whether the row needs no divider above it. */
  isFirst: boolean;
  /**
   * While one answer is being sent, the other button is disabled, so a row can't send both.
   */
  isAccepting: boolean;
  isDeclining: boolean;
  onAccept: () => void;
  onDecline: () => void;
}

/**
 * The panel passes in only pending and accepted requests, so every status except 'ACCEPTED' can
 * get the buttons. The button labels are the same in each row, and the listing's title as
 * accessibility hint tells them apart for screen readers.
 */
function RequestRow({ request, isFirst, isAccepting, isDeclining, onAccept, onDecline }: RequestRowProps) {
  const { status, listing, estimatedCostGbp, deliveryAddress, deliveryNotes } = request;
  return (
    <View style={[styles.request, !isFirst && styles.divided]}>
      <View style={styles.texts}>
        {listing?.title ? <AppText kind="rowTitle">{listing.title}</AppText> : null}
        <AppText kind="tableFigure">
          {joinFacts([
            formatDeliveryDistance(request),
            estimatedCostGbp && `${formatPounds(estimatedCostGbp)} est.`,
          ])}
        </AppText>
        <AppText kind="note">{formatAddress(deliveryAddress)}</AppText>
        {deliveryNotes ? (
          <AppText kind="note" style={styles.notes}>
            {`“${deliveryNotes}”`}
          </AppText>
        ) : null}
      </View>
      {status === 'ACCEPTED' ? (
        <AppText kind="note" style={styles.promised}>
          You have agreed to deliver this vehicle.
        </AppText>
      ) : (
        <SideBySide minWidth={100} style={styles.buttons}>
          <Button
            size="sm"
            fullWidth
            variant="outline"
            label="Decline"
            accessibilityHint={listing?.title}
            disabled={isAccepting}
            loading={isDeclining}
            onPress={onDecline}
          />
          <Button
            size="sm"
            fullWidth
            variant="good"
            label="Accept"
            icon="checkmark"
            accessibilityHint={listing?.title}
            disabled={isDeclining}
            loading={isAccepting}
            onPress={onAccept}
          />
        </SideBySide>
      )}
    </View>
  );
}

/**
 * Dividers are top borders, so no line follows the last row.
 */
const styles = StyleSheet.create({
  panel: {
    paddingHorizontal: 16,
    borderColor: Colors.accentGreenAlpha30,
    backgroundColor: cardTint(Colors.successAlpha08),
  },
  header: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 12 },
  count: { flex: 1 },
  request: { gap: 12, paddingVertical: 12 },
  divided: { borderTopWidth: 1, borderTopColor: Colors.border },
  promised: { color: Colors.successLight },
  texts: { gap: 4 },
  notes: { fontStyle: 'italic' },
  buttons: { gap: 8 },
});
