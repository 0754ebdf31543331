/*
 * Shows that business payouts are enabled, or else a button that starts their setup. Pressing it
 * requests an onboarding page from the server and opens the result, and `useAction` supplies the
 * loading state and the error. Whether the setup is complete isn't tracked here but comes from the
 * parent through `isComplete`.
 */
import { useAction } from '@/core/loading/useAction';
import { createStripeConnectOnboarding } from '@/data/services/servicesApi';
import { openUrlWithReturn } from '@/platform/openUrl';
import { Button } from '@/ui/Button';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { StatusNote } from '@/ui/StatusNote';
import { SetupPart } from './SetupSection';

/** Payout details are entered on Stripe's own pages. */
export function BusinessPayouts({ isComplete }: { isComplete: boolean }) {
  const starting = useAction({ fallbackMessage: 'Could not open secure payout setup.' });
  // The page is requested anew on each press. If that fails, nothing is opened.
  const start = () => starting.run(async () => openUrlWithReturn(await createStripeConnectOnboarding()));
  return (
    <SetupPart
      title="Business payouts"
      text="Business payments use secure Stripe Connect setup. Do not upload bank statements as verification evidence."
    >
      {isComplete ? (
        <StatusNote tone="good" icon="checkmark-circle" text="Business payouts enabled" />
      ) : (
        <Button
          fullWidth
          variant="outline"
          label="Set up secure payouts"
          loading={starting.busy}
          onPress={start}
        />
      )}
      {starting.error ? <ErrorBanner message={starting.error} /> : null}
    </SetupPart>
  );
}
