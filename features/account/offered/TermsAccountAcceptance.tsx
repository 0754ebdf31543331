import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { signedInUserId } from '@/core/authState';
import { useAuthStore } from '@/core/authStore';
import { ukDate } from '@/core/formats';
import { settings } from '@/core/settings';
import { useAction } from '@/core/useAction';
import { useLoad } from '@/core/useLoad';
import { openAddress } from '@/platform/openAddress';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { TextLink } from '@/ui/TextLink';
import { FontFamily, FontSize, Radius } from '@/ui/tokens';
import {
  type AccountNotice,
  acceptTerms,
  fetchTermsStatus,
  needsAccountNotice,
  type TermsStatus,
} from './accountTerms';
import { TermsConfirmation } from './TermsConfirmation';

const { CONTACT_EMAIL, FEED_PARTNER_NAME, FEED_PRODUCT_NAME } = settings;
const NOT_LOADED = 'Unable to load acceptance status. Reopen this page to retry.';
const NOT_SAVED = 'Acceptance was not saved. Please try again.';

/** Lets the signed-in user accept the account terms, once for each version. */
export function TermsAccountAcceptance() {
  const userId = useAuthStore(signedInUserId);
  // Another user gets a panel of their own: no late reply for the former one can reach it.
  return userId ? <AcceptancePanel key={userId} /> : null;
}

function AcceptancePanel() {
  const load = useLoad(fetchTermsStatus, { on: 'mount' });
  const save = useAction();
  const status = load.data;

  const accept = (shown: TermsStatus) =>
    save.run(async () => {
      try {
        const accepted = await acceptTerms(shown);
        load.setData(() => accepted);
      } catch {
        // The terms may have changed, or the answer got lost on its way: what holds now is shown.
        await load.reload();
        throw new Error(NOT_SAVED);
      }
    });

  return (
    <View style={styles.panel}>
      <Text role="heading" aria-level={2} style={styles.heading}>
        Account Terms acceptance
      </Text>
      {load.error && !status ? <ErrorBanner message={NOT_LOADED} onRetry={load.refresh} /> : null}
      {status ? (
        <>
          <Text style={styles.text}>{status.summary}</Text>
          <Text style={styles.text}>
            {`Version ${status.version}. Notified changes for existing accounts take effect no earlier than ${ukDate(status.earliestEffectiveAt)} unless expressly accepted sooner.`}
          </Text>
          <ExactTerms text={status.text} />
          {status.accountNotice ? <Notice notice={status.accountNotice} /> : null}
          {status.accepted && !needsAccountNotice(status) ? (
            <Text role="status" style={[styles.text, styles.saved]}>
              Acceptance saved. No separate signature is required for each photo or listing.
            </Text>
          ) : (
            <TermsConfirmation
              // A tick counts for what was shown when it was set.
              key={`${status.sha256} ${status.accountNotice?.sha256}`}
              status={status}
              saving={save.busy}
              error={save.error}
              onAccept={() => accept(status)}
            />
          )}
          <TextLink
            label="Object or request removal"
            onPress={() => openAddress(`mailto:${CONTACT_EMAIL}?subject=Terms%20objection`)}
          />
        </>
      ) : null}
    </View>
  );
}

function ExactTerms({ text }: { text: string }) {
  const [isShown, setShown] = useState(false);
  return (
    <>
      <TextLink
        role="button"
        label={`${isShown ? 'Hide' : 'Read'} the exact Terms being accepted`}
        aria-expanded={isShown}
        onPress={() => setShown(!isShown)}
      />
      {isShown ? (
        <Text selectable style={styles.text}>
          {text}
        </Text>
      ) : null}
    </>
  );
}

function Notice({ notice }: { notice: AccountNotice }) {
  const { text, partnerPrivacyUrl, withdrawn } = notice;
  const openPrivacyNotice = () => {
    if (partnerPrivacyUrl?.startsWith('https://')) void openAddress(partnerPrivacyUrl);
  };
  return (
    <>
      <Text
        role="heading"
        aria-level={3}
        style={styles.heading}
      >{`${FEED_PRODUCT_NAME} account notice`}</Text>
      <Text style={styles.text}>{text}</Text>
      <TextLink
        label={`${FEED_PARTNER_NAME} ${FEED_PRODUCT_NAME} privacy notice`}
        onPress={openPrivacyNotice}
      />
      {withdrawn ? (
        <Text style={styles.text}>Partner sharing is withdrawn. Contact us to review this.</Text>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  panel: {
    gap: 12,
    padding: 16,
    borderWidth: 1,
    borderColor: Colors.borderMuted,
    borderRadius: Radius.card,
    backgroundColor: Colors.bgCard,
  },
  heading: { fontFamily: FontFamily.bold, fontSize: FontSize.md, color: Colors.textPrimary },
  text: {
    fontFamily: FontFamily.regular,
    fontSize: FontSize.base,
    lineHeight: 22,
    color: Colors.textSecondary,
  },
  saved: { fontFamily: FontFamily.semiBold, color: Colors.success },
});
