/*
 * Renders the payouts category: a card for the Stripe payout account, then `BankDetails`. The card
 * loads the account status itself and shows a spinner, a checkmark once payouts are enabled, or a
 * button that starts or resumes onboarding. Onboarding takes place on an outside page, so its
 * outcome is not read from the button press: the status is loaded again when the app returns to
 * the foreground. The `account` prop is only passed through to `BankDetails`.
 */
import { ActivityIndicator, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { useOnAppForeground } from '@/core/useOnAppForeground';
import { getPayoutAccountStatus } from '@/data/payments/payoutAccount';
import { createAppUrl } from '@/platform/appUrl';
import { openUrlWithReturn } from '@/platform/openUrl';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { Ionicons } from '@/ui/icons';
import { StatusNote } from '@/ui/StatusNote';
import { BankDetails } from './BankDetails';
import { CheckmarkRow } from './CheckmarkRow';
import { SectionHeader } from './SectionHeader';
import { createPayoutOnboardingUrl } from './settingsApi';
import { settingsStyles } from './settingsStyles';
import type { SettingsAccountState } from './useSettingsAccount';
import { useSettingsRoles } from './useSettingsRoles';

export function PayoutsSection({ account }: { account: SettingsAccountState }) {
  return (
    <View style={settingsStyles.category}>
      <PayoutAccount />
      <BankDetails account={account} />
    </View>
  );
}

function PayoutAccount() {
  const { isDealerStaff } = useSettingsRoles();
  const { data: status, error, busy, reload, refresh } = useLoad(getPayoutAccountStatus);
  const starting = useAction({ title: 'Error', fallbackMessage: 'Could not start Stripe onboarding.' });

  // The user may have finished the setup on the provider's page.
  useOnAppForeground(reload);

  const handleConnectStripe = () =>
    starting.run(async () => {
      // The page is requested first, with an app link to this same payouts section as the
      // argument, and opened second. A falsy page opens nothing and raises no error.
      const page = await createPayoutOnboardingUrl(createAppUrl('settings?section=payouts'));
      if (page) await openUrlWithReturn(page);
    });

  // Only a strict `true` in `payoutsEnabled` gives the checkmark; a missing status falls through
  // to the button. An `accountId` without enabled payouts adds the waiting note and changes the
  // label to the review wording. The error banner needs both an error and no status, so a failed
  // check with an earlier status still at hand keeps showing that status without a banner.
  return (
    <Card padded style={settingsStyles.card}>
      <SectionHeader icon="card-outline" label="PAYOUTS" />
      <AppText>
        {isDealerStaff
          ? 'Bonuses for your dealership’s sales go to its owner. You only need this for a bonus from your own earlier sale.'
          : 'Connect a bank account to receive your £100 seller bonus after a successful auction handover is verified.'}
      </AppText>
      {busy ? (
        <ActivityIndicator color={Colors.accent} />
      ) : status?.payoutsEnabled === true ? (
        <CheckmarkRow label="Stripe payouts enabled" />
      ) : (
        <>
          {error && !status ? (
            <ErrorBanner message="Your payout account could not be checked." onRetry={refresh} />
          ) : null}
          {status?.accountId ? (
            <StatusNote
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
          <AppText kind="note">
            You will be taken to Stripe's secure onboarding — this takes about 2 minutes.
          </AppText>
        </>
      )}
    </Card>
  );
}
