import { ActivityIndicator, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { useAppReturn } from '@/core/useAppReturn';
import { loadPayoutStatus } from '@/data/payments/payoutAccount';
import { openReturningPage } from '@/platform/openAddress';
import { returnAddress } from '@/platform/returnAddress';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { Ionicons } from '@/ui/icons';
import { StateNote } from '@/ui/StateNote';
import { Words } from '@/ui/Words';
import { BankDetails } from './BankDetails';
import { DoneLine } from './DoneLine';
import { SectionHeader } from './SectionHeader';
import { startPayoutOnboarding } from './settingsApi';
import { settingsStyles } from './settingsStyles';
import type { SettingsAccountState } from './useSettingsAccount';

/** "Payouts": the account at the payment provider, and bank details in its stead. */
export function PayoutsSection({ account }: { account: SettingsAccountState }) {
  return (
    <View style={settingsStyles.category}>
      <PayoutAccount />
      <BankDetails account={account} />
    </View>
  );
}

function PayoutAccount() {
  const { data: status, error, busy, reload, refresh } = useLoad(loadPayoutStatus);
  const starting = useAction({ title: 'Error', failure: 'Could not start Stripe onboarding.' });

  // Whoever comes back from the provider's page may have finished there.
  useAppReturn(reload);

  const handleConnectStripe = () =>
    starting.run(async () => {
      const page = await startPayoutOnboarding(returnAddress('settings?section=payouts'));
      if (page) await openReturningPage(page);
    });

  return (
    <Card padded style={settingsStyles.card}>
      <SectionHeader icon="card-outline" label="PAYOUTS" />
      <Words>
        Connect a bank account to receive your £100 seller bonus after a successful auction handover is
        verified.
      </Words>
      {busy ? (
        <ActivityIndicator color={Colors.accent} />
      ) : status?.payoutsEnabled === true ? (
        <DoneLine label="Stripe payouts enabled" />
      ) : (
        <>
          {error && !status ? (
            <ErrorBanner message="Your payout account could not be checked." onRetry={refresh} />
          ) : null}
          {status?.accountId ? (
            <StateNote
              tone="waiting"
              icon="alert-circle-outline"
              text="Stripe payout setup is not yet enabled. Review any outstanding verification or onboarding requirements below."
            />
          ) : null}
          <Button
            fullWidth
            label={status?.accountId ? 'REVIEW PAYOUT ONBOARDING' : 'CONNECT PAYOUT ACCOUNT'}
            icon={<Ionicons name="arrow-forward" size={16} color={Colors.onAccent} />}
            loading={starting.busy}
            onPress={handleConnectStripe}
          />
          <Words kind="note">
            You will be taken to Stripe's secure onboarding — this takes about 2 minutes.
          </Words>
        </>
      )}
    </Card>
  );
}
