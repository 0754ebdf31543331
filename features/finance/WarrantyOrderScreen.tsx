/*
 * Shows one warranty order and lets users pay for it through Stripe. `useWarrantyPayment` holds
 * the state of the checkout, while `order` holds what the server says, and `orderStage` derives
 * from the latter which parts appear. After a payment attempt the screen doesn't assume success:
 * it reloads the order, and repeats this while the payment is being confirmed. The status on the
 * page thus comes from the server.
 */
import { type RouteProp, StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatTimestamp } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import { useLatestPassedTime } from '@/core/useNow';
import { StripeCheckoutModal } from '@/data/payments/StripeCheckoutModal';
import { ScrollPage } from '@/navigation/layouts/ScrollPage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FactTable } from '@/ui/FactTable';
import { FooterBar } from '@/ui/FooterBar';
import { StatusNote } from '@/ui/StatusNote';
import { isAwaitingPayment, orderStage, orderTitle, orderTone } from './warranty/orderRules';
import {
  useWarrantyPayment,
  WAIT_AFTER_CLOSING_MS,
  WAIT_AFTER_PAYMENT_MS,
} from './warranty/useWarrantyPayment';
import { getWarrantyOrder, type WarrantyOrder } from './warranty/warrantyApi';
import { money } from './warranty/warrantyQuote';

/**
 * In milliseconds. A wait of 30 seconds, which the note in the footer announces as the longest,
 * leaves room for about ten reloads.
 */
const CONFIRMATION_STEP_MS = 3000;

export function WarrantyOrderScreen() {
  const navigation = useNavigation();
  const { id } = useRoute<RouteProp<MainStackParamList, 'WarrantyOrder'>>().params;
  const payment = useWarrantyPayment(id);
  // The interval is set just while a payment is being confirmed.
  const order = useLoad(() => getWarrantyOrder(id), {
    key: id,
    every: payment.isConfirming ? CONFIRMATION_STEP_MS : undefined,
    fallbackMessage: 'Could not load this warranty order.',
  });
  // The quote's expiry is the one time to watch here. `hasExpired` takes a value above 0 to mean
  // that it has passed.
  const now = useLatestPassedTime([Date.parse(order.data?.expiresAt ?? '')]);
  // Stays `undefined` until the order has loaded, so neither the payment footer nor the notes for
  // a stage can appear before that.
  const stage = order.data && orderStage(order.data, now);
  // Turns false again once a reload brings a status that no longer awaits payment. An order that
  // is already paid isn't affected by the expiry of its quote.
  const hasExpired = now > 0 && order.data !== undefined && isAwaitingPayment(order.data);

  // Reload an expired order, since the server may have changed its status.
  useEffect(() => {
    // Depends on the flag alone, so it runs once when the flag turns true. If the server still
    // reports the order as awaiting payment, the flag doesn't change and no endless series of
    // reloads starts.
    if (hasExpired) void order.reload();
  }, [hasExpired]);

  async function pay() {
    // Must finish first, so that the reload reads the order as it is after the attempt.
    await payment.start();
    // The checkout has changed the order's status. If it didn't start, the order may have been paid on another device.
    void order.reload();
  }

  // Every way out of the checkout ends here, and the arguments go on to `closeCheckout`. A payment
  // and a manual close pass different waiting times, a cancellation passes none, and a page that
  // fails to load passes 0 with a message.
  function leaveCheckout(...args: Parameters<typeof payment.closeCheckout>) {
    payment.closeCheckout(...args);
    // Reloads at once. While `payment.isConfirming` is set, further reloads follow at the interval
    // above.
    void order.reload();
  }

  /** Returns to the open form if there is one, since it's already filled in. */
  function requestNewQuote() {
    // The form is still in the stack if the user came from it, but not if the order was opened
    // from the list of orders without it. Without a known navigation state, a new form opens.
    const hasForm = navigation.getState()?.routes.some(({ name }) => name === 'Warranty');
    // `merge` keeps the params that the form was opened with, such as its `listingId`. Without it,
    // going back with `undefined` would drop them.
    if (hasForm) navigation.dispatch(StackActions.popTo('Warranty', undefined, { merge: true }));
    else navigation.navigate('Warranty');
  }

  // The footer exists only for a payable order. During confirmation a note takes the place of the
  // payment button, so that users can't start a second payment while the first is unclear. The
  // checkout is placed next to the page and not inside it, so it doesn't depend on the order's
  // stage.
  return (
    <>
      <ScrollPage
        title="Your warranty order"
        load={order}
        pinnedFooter={
          order.data && stage === 'payable' ? (
            <FooterBar avoidsFloatingButton={payment.error !== null}>
              {payment.error ? <ErrorBanner message={payment.error} /> : null}
              {payment.isConfirming ? (
                <StatusNote
                  isAlert
                  tone="waiting"
                  icon="hourglass-outline"
                  text="Checking your payment status. This can take up to 30 seconds."
                />
              ) : (
                <Button
                  fullWidth
                  label={`Pay ${money(order.data.totalPence)} with Stripe`}
                  loading={payment.busy}
                  onPress={pay}
                />
              )}
            </FooterBar>
          ) : undefined
        }
      >
        {(data) => (
          <>
            <OrderCard order={data} />
            {stage === 'payable' ? (
              <AppText>{`Payment has not been confirmed. Quote expires: ${formatTimestamp(data.expiresAt)} UK time.`}</AppText>
            ) : null}
            {stage === 'closed' ? (
              <StatusNote
                tone="failed"
                icon="alert-circle-outline"
                text="This checkout did not complete successfully. No warranty has been issued. Request a fresh quote to try again."
              />
            ) : null}
            <View style={styles.actions}>
              <Button
                fullWidth
                variant="outline"
                label="Refresh payment status"
                loading={order.refreshing}
                onPress={order.refresh}
              />
              <Button
                fullWidth
                variant={stage === 'closed' ? 'primary' : 'outline'}
                label="Get a new quote"
                onPress={requestNewQuote}
              />
              <Button
                fullWidth
                variant="outline"
                label="My warranty orders"
                onPress={() => navigation.navigate('WarrantyOrders')}
              />
              <Button
                fullWidth
                variant="outline"
                label="Contact the team"
                onPress={() => navigation.navigate('Contact')}
              />
            </View>
          </>
        )}
      </ScrollPage>
      <StripeCheckoutModal
        endsOnWebsite
        title="Warranty payment"
        closeLabel="Close payment and check status"
        url={payment.checkoutUrl}
        onSuccess={() => leaveCheckout(WAIT_AFTER_PAYMENT_MS)}
        onCancel={() => leaveCheckout()}
        onClose={() => leaveCheckout(WAIT_AFTER_CLOSING_MS)}
        onFailure={() =>
          leaveCheckout(0, 'Payment page could not load. Refresh the order status before retrying.')
        }
      />
    </>
  );
}

/**
 * Lists the lines of the price and the order's own total, which isn't added up here. The note with
 * the cover dates needs a `warrantyReference`, so it doesn't appear for an order without one.
 */
function OrderCard({ order }: { order: WarrantyOrder }) {
  const { id, statusLabel, price, totalPence, warrantyReference, coverStart, coverEnd } = order;
  // Keeps the date part of each time, so "2028-07-01T00:00:00Z" becomes "2028-07-01", without
  // conversion to UK time. A missing date becomes a dash.
  const [start, end] = [coverStart, coverEnd].map((time) => time?.slice(0, 10) ?? '—');
  return (
    <Card padded style={styles.card}>
      <View style={styles.header}>
        <AppText kind="cardTitle">{orderTitle(order)}</AppText>
        <Badge tone={orderTone(order)}>{statusLabel}</Badge>
      </View>
      <View>
        <FactTable
          facts={price.lines.map(({ label, amountPence }) => ({
            label: `${label}:`,
            value: money(amountPence),
          }))}
        />
        <AppText kind="cardTitle" role="none" style={styles.total}>
          {`Total ${money(totalPence)} including VAT`}
        </AppText>
      </View>
      {warrantyReference ? (
        <StatusNote
          tone="good"
          icon="shield-checkmark-outline"
          text={`Reference: ${warrantyReference}. Cover: ${start} to ${end}.`}
        />
      ) : null}
      <AppText kind="note">
        Payment purchases a warranty order, not the vehicle. Cover is active only once issued and the start
        date confirmed. If the selected cover cannot be arranged, the team will contact you and refund your
        payment.
      </AppText>
      <AppText selectable kind="fact">{`Order reference: ${id}`}</AppText>
    </Card>
  );
}

/**
 * The line above the total sets it apart from the price lines.
 */
const styles = StyleSheet.create({
  actions: { gap: 12 },
  card: { gap: 16 },
  header: { gap: 8 },
  total: { paddingTop: 12, borderTopWidth: 1, borderTopColor: Colors.border },
});
