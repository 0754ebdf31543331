/*
 * Lists the user's cancellation requests and lets them answer or withdraw one. Each card reports a
 * choice, a dialog asks for confirmation, and only then does the request go to the server through
 * one of two actions. Both actions are given the list's reload, and notification events call the
 * same one. A haptic signal follows only after success.
 */
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { BUYER_FEE } from '@/data/auctions/buyerFee';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import type { SaleCancellation } from '@/data/sales/saleCancellation';
import {
  getMySaleCancellations,
  respondToSaleCancellation,
  withdrawSaleCancellation,
} from '@/data/sales/saleCancellationApi';
import { ListPage } from '@/navigation/layouts/ListPage';
import { confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { CancellationCard } from './cancellations/CancellationCard';

/**
 * Keyed by the decision that is sent to the server, so `respond` can look up its dialog directly.
 * Only declining is marked as destructive.
 */
const confirmations = {
  ACCEPT: {
    title: 'Agree to cancel sale?',
    message:
      'This confirms that you agree to cancel the vehicle sale. Some cases may still require Velostra admin review.',
    cancel: 'Back',
    action: 'Agree & Continue',
  },
  REJECT: {
    title: 'Decline cancellation?',
    message: 'The sale will remain in place and the requester will be notified.',
    cancel: 'Back',
    action: 'Decline',
    destructive: true,
  },
};

/**
 * Added to the dialog only for a buyer who agrees, see `respond`.
 */
const feeNote = `If you’ve paid the £${BUYER_FEE} auction buyer fee, it’s refunded only if the seller or the vehicle is the reason.`;

export function SaleCancellationsScreen() {
  // `data` is taken out of the load with an empty list as default, so the page has items to map
  // before the first answer. The rest goes to `ListPage` as it is.
  const { data = [], ...load } = useLoad(() => getMySaleCancellations(), {
    fallbackMessage: 'Could not load cancellation requests.',
  });
  useNotificationEvent(load.reload);
  const failure = 'Please try again.';
  // Answering and withdrawing are separate actions because their error titles differ. A card has
  // to ask both of them whether it is busy.
  const responding = useAction({
    title: 'Could not update request',
    fallbackMessage: failure,
    reload: load.reload,
  });
  const withdrawing = useAction({
    title: 'Could not withdraw request',
    fallbackMessage: failure,
    reload: load.reload,
  });

  // Ends without a signal if the user backs out of the dialog or if the action doesn't succeed.
  async function respond({ id, viewer }: SaleCancellation, decision: 'ACCEPT' | 'REJECT') {
    const confirmation = confirmations[decision];
    // A seller who agrees, or a buyer who declines, reads the plain message. A buyer who agrees
    // also reads when the fee is refunded.
    const message =
      decision === 'ACCEPT' && viewer?.isBuyer ? `${confirmation.message} ${feeNote}` : confirmation.message;
    if (!(await confirm({ ...confirmation, message }))) return;
    // The id passed as the second argument ties the busy state to this request, so the other cards
    // stay usable.
    if (!(await responding.run(() => respondToSaleCancellation(id, decision), id))) return;
    if (decision === 'ACCEPT') haptics.success();
    else haptics.medium();
  }

  async function withdraw({ id }: SaleCancellation) {
    const isConfirmed = await confirm({
      title: 'Withdraw request?',
      message: 'The cancellation request will close and the sale will remain in place.',
      cancel: 'Keep Request',
      action: 'Withdraw',
      destructive: true,
    });
    // The order matters: `&&` keeps the request from being sent before the user has confirmed.
    if (isConfirmed && (await withdrawing.run(() => withdrawSaleCancellation(id), id))) haptics.medium();
  }

  return (
    <ListPage
      cards
      title="Sale Cancellations"
      subtitle="Buyer & seller protection"
      load={load}
      items={data}
      keyExtractor={({ id }) => id}
      renderRow={(request) => (
        <CancellationCard
          request={request}
          busy={responding.isBusy(request.id) || withdrawing.isBusy(request.id)}
          onRespond={(decision) => respond(request, decision)}
          onWithdraw={() => withdraw(request)}
        />
      )}
      empty={{
        icon: 'shield-checkmark-outline',
        title: 'No cancellation requests',
        subtitle: 'Requests involving your vehicle sales or purchases will appear here.',
      }}
    />
  );
}
