/*
 * Displays the business agreement and, depending on its status, a signed card, a note for staff
 * who cannot sign, or the signing form. `loadAgreement` supplies both agreement and status through
 * `useLoad`, and everything on the page is derived from that data. Signing does not trust its own
 * answer: it loads the status again and writes it into the same data, which then swaps the form
 * for the card. Once the status counts as settled, an effect calls `onAccepted`. With that
 * callback the screen acts as a gate, so it also reloads on return to the foreground and offers
 * ways out.
 */
import { useEffect, useEffectEvent } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { formatTimestamp } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { useAuthStore } from '@/core/session/authStore';
import { useOnAppForeground } from '@/core/useOnAppForeground';
import {
  fetchPartnerAgreementStatus,
  isAgreementSettled,
  type PartnerAgreementStatus,
} from '@/data/services/partnerAgreementStatus';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FormScrollView } from '@/ui/FormScrollView';
import { ScreenBackBar } from '@/ui/ScreenBackBar';
import { AgreementCard } from './agreement/AgreementCard';
import { AgreementDocument } from './agreement/AgreementDocument';
import {
  fetchPartnerAgreement,
  type PartnerAgreementSignature,
  signPartnerAgreement,
} from './agreement/partnerAgreementApi';
import { SigningForm } from './agreement/SigningForm';
import { useAccountTypeSwitch } from './settings/useAccountTypeSwitch';

/**
 * Both requests start together, and one failure fails the whole load. The screen therefore never
 * gets an agreement without a status, or the reverse.
 */
async function loadAgreement() {
  const [agreement, status] = await Promise.all([fetchPartnerAgreement(), fetchPartnerAgreementStatus()]);
  return { agreement, status };
}

/** `onAccepted` is set when this screen blocks the app until the agreement is signed. */
export function PartnerAgreementScreen({ onAccepted }: { onAccepted?: () => void }) {
  const userId = useAuthStore((state) => state.user?.id);
  const isDealer = useAuthStore((state) => state.accountRole === 'dealer');
  const { busy, switchAccountType } = useAccountTypeSwitch();
  const paddingBottom = usePageBottomPadding();
  // The status depends on who is signed in, so the user's id is the key of the load.
  const load = useLoad(loadAgreement, {
    key: userId,
    on: 'mount',
    fallbackMessage: 'Could not load the Business Partner Agreement.',
  });
  const signing = useAction({ fallbackMessage: 'Could not save the electronic signature.' });
  const { agreement, status } = load.data ?? {};
  // Undefined until a status is there, then true or false.
  const needsSignature = status && !isAgreementSettled(status);

  // The check for undefined matters: `!needsSignature` alone would be true before the first load
  // and would let the user in unsigned.
  const isSettled = status !== undefined && !needsSignature;
  // Reads the newest `onAccepted` without making it a dependency, so a parent that passes a new
  // function on each render does not cause another call.
  const notifyAccepted = useEffectEvent(() => onAccepted?.());
  useEffect(() => {
    if (isSettled) notifyAccepted();
  }, [isSettled]);

  // The agreement may have been signed on another device, for example by the dealership's owner.
  useOnAppForeground(() => {
    // Skipped while signing, because `sign` loads the status itself and a second load could
    // overlap with it.
    if (onAccepted && !signing.busy) void load.reload();
  });

  const retryProps = {
    retryLabel: 'Retry loading',
    // Serves the banners for loading and for signing alike, so it clears the signing error as well
    // as loading again.
    onRetry() {
      signing.setError(null);
      void load.refresh();
    },
  };

  const sign = (signature: PartnerAgreementSignature) =>
    signing.run(async () => {
      // Turns a rejection into a value, null for success, so that the steps below run in both
      // cases.
      const error = await signPartnerAgreement(signature).then(
        () => null,
        (reason) => reason,
      );
      // Load the status even after an error: a request without a response may have saved the signature.
      const latestStatus = await fetchPartnerAgreementStatus().catch((reason) =>
        Promise.reject(error ?? reason),
      );
      // Reached only with a fresh status. If that can't be loaded, the run fails with the signing
      // error, or with the loading error when the signing itself went through. The agreement in
      // the data is kept and just the status is replaced.
      void load.updateOptimistically((data) => ({ ...data, status: latestStatus }));
      // The fresh status decides, not the first answer. After a lost answer with `accepted` true,
      // the error is dropped and the signature counts. After a refusal `accepted` is false, and
      // the refusal is thrown for the banner in the form.
      if (!latestStatus.accepted) throw error ?? new Error('Signature was not confirmed. Try again.');
    });

  // Banner, spinner and content are chosen independently, so an error can stand above an agreement
  // that is already loaded. Switching to a personal account is offered just to a dealer who could
  // sign here, while signing out is offered whenever the screen blocks the app.
  return (
    <View style={styles.page}>
      <ScreenBackBar forceSafeArea />
      {/* Some browsers only let the keyboard scroll elements that can have focus. */}
      <FormScrollView tabIndex={0} contentContainerStyle={[styles.content, { paddingBottom }]}>
        <View style={styles.heading}>
          <AppText kind="caption" style={styles.overline}>
            VELOSTRA · BUSINESS ACCOUNT
          </AppText>
          <AppText kind="pageTitle">Master Business Partner Agreement</AppText>
          <AppText>
            One agreement for dealer trading, inspection, collection, delivery and recovery services. Personal
            consumer terms remain separate.
          </AppText>
        </View>
        {load.error ? <ErrorBanner message={load.error} {...retryProps} /> : null}
        {load.loading || load.refreshing ? <ActivityIndicator size="large" color={Colors.accent} /> : null}
        {agreement ? <AgreementDocument {...agreement} /> : null}
        {status?.accepted && status.acceptance ? <SignedCard {...status.acceptance} /> : null}
        {needsSignature && !status.canSign ? (
          <AgreementCard title="Business owner signature required">
            <AppText>
              A dealership staff account cannot sign on behalf of the legal business. Please ask your
              dealership owner to accept using their Partner Account.
            </AppText>
          </AgreementCard>
        ) : null}
        {needsSignature && status.canSign && agreement ? (
          <SigningForm agreement={agreement} isSending={signing.busy} onSign={sign}>
            {signing.error ? <ErrorBanner message={signing.error} {...retryProps} /> : null}
          </SigningForm>
        ) : null}
        {onAccepted && isDealer && needsSignature && status.canSign ? (
          <Button
            fullWidth
            variant="outline"
            label="Switch to Personal Account"
            loading={busy}
            onPress={() => switchAccountType('BUYER')}
          />
        ) : null}
        {onAccepted ? (
          <Button
            fullWidth
            variant="outline"
            label="Sign out"
            onPress={() => useAuthStore.getState().logout()}
          />
        ) : null}
      </FormScrollView>
    </View>
  );
}

/**
 * A status can come without an acceptance, so the card is rendered only when there is one and its
 * props can leave the empty case out.
 */
type Acceptance = NonNullable<PartnerAgreementStatus['acceptance']>;

/**
 * Gets the acceptance spread into its props. The reference is selectable so that it can be copied.
 */
function SignedCard({ id, signatoryFullName, legalEntityName, acceptedAt, agreementVersion }: Acceptance) {
  return (
    <AgreementCard title="Agreement signed and recorded">
      <AppText>{`Signed by ${signatoryFullName} for ${legalEntityName} on ${formatTimestamp(acceptedAt)}.`}</AppText>
      <AppText>{`Version ${agreementVersion}`}</AppText>
      <AppText selectable>{`Acceptance reference: ${id}`}</AppText>
    </AgreementCard>
  );
}

/**
 * The content fills a narrow window and stays centred at 680 in a wider one. The bottom padding
 * from the tab bar metrics replaces the 16 on that side.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  content: {
    width: '100%',
    maxWidth: 680,
    alignSelf: 'center',
    gap: 20,
    padding: 16,
  },
  heading: { gap: 4 },
  overline: { color: Colors.errorLight },
});
