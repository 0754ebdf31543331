/*
 * Explains vehicle finance and, for a given listing, checks whether users can apply for it. The
 * result of `getFinanceAvailability` decides what appears above the general buttons: the referral
 * card if there is a provider, a spinner during the check, or a banner with a retry. Without a
 * `listingId` nothing is checked, and just the general part remains.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { ActivityIndicator } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { NativePage } from '@/navigation/layouts/NativePage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { Section } from '@/ui/Section';
import { ReferralCard } from './referral/ReferralCard';
import { getFinanceAvailability } from './referral/referralApi';

/** With a `listingId`, users can apply for finance for that vehicle, if finance is available. */
export function FinanceScreen() {
  const navigation = useNavigation();
  // May be missing, for example if this screen is the dashboard of a finance partner.
  const listingId = useRoute<RouteProp<MainStackParamList, 'Finance'>>().params?.listingId;
  // The fallback for the id only satisfies the type, since the load is disabled without a
  // `listingId`.
  const { data, loading, busy, error, reload } = useLoad(() => getFinanceAvailability(listingId ?? ''), {
    on: 'mount',
    key: listingId,
    enabled: listingId !== undefined,
  });
  // Both parts are needed: a provider that comes with `enabled: false` is ignored.
  const provider = data?.enabled ? data.provider : null;
  // Covers a retry as well as the first check, so that the old banner gives way to the spinner.
  const isChecking = loading || busy;
  // The fixed text is for a check that succeeded but found no finance, so there is no error to
  // show.
  const message = error ?? 'Finance is unavailable for this vehicle.';

  // The card doesn't depend on `isChecking`, so it stays in place while `onError` checks the
  // availability again. Its key gives another listing a fresh card, without the state of the
  // previous one.
  return (
    <NativePage
      title="Vehicle Finance"
      subtitle="Velostra does not provide finance or make lending decisions. Start with a participating retail vehicle, enter your contact details, then complete a separate application with its selected finance provider. Subject to status and lender approval."
    >
      {listingId && data && provider ? (
        <ReferralCard
          key={listingId}
          listingId={listingId}
          title={data.title}
          provider={provider}
          onError={reload}
        />
      ) : null}
      {listingId && !provider && isChecking ? (
        <ActivityIndicator aria-label="Checking finance availability" color={Colors.accent} />
      ) : null}
      {listingId && !provider && !isChecking ? (
        <ErrorBanner message={message} retryLabel="Retry availability" onRetry={reload} />
      ) : null}
      <Button
        fullWidth
        variant={provider ? 'outline' : 'primary'}
        label="Browse cars"
        onPress={() => navigation.navigate('Tabs', { screen: 'Search' })}
      />
      <Section title="Finance providers">
        <AppText>
          Contact our team to discuss a partnership. Finance-provider registration is arranged directly with
          Velostra.
        </AppText>
        <Button
          variant="outline"
          label="Contact the team"
          onPress={() => navigation.navigate('Contact', { topic: 'finance-partnership' })}
        />
      </Section>
    </NativePage>
  );
}
