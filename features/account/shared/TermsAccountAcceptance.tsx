/*
 * Shows the account terms and lets the signed-in user accept them, along with a notice if the
 * status contains one. The panel loads the status when it mounts, and accepting sends back the
 * status on screen and replaces it with the server's answer, so the confirmation gives way to the
 * saved message. After a failure, the status is loaded again before the error is reported.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { formatNumericDate } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { openUrlOrAlert } from '@/core/openUrlOrAlert';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { settings } from '@/core/settings';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { TextLink } from '@/ui/TextLink';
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

/** Lets the user accept the account terms. Renders nothing for guests. */
export function TermsAccountAcceptance() {
  const userId = useAuthStore(selectCurrentUserId);
  // The key keeps a late response for the previous user out of this panel.
  return userId ? <AcceptancePanel key={userId} /> : null;
}

function AcceptancePanel() {
  // Loading on mount is enough for a change of user too, because the key above mounts a new panel
  // for each user id.
  const load = useLoad(fetchTermsStatus, { on: 'mount' });
  const save = useAction();
  const status = load.data;

  // Takes the status that was on screen, so the request refers to the terms the user saw even if a
  // reload has replaced `load.data` since.
  const accept = (shownStatus: TermsStatus) =>
    save.run(async () => {
      try {
        const accepted = await acceptTerms(shownStatus);
        // Not awaited: the acceptance is already stored, so the save doesn't depend on how this
        // update ends.
        void load.updateOptimistically(() => accepted);
      } catch {
        // The terms may have changed, or the request may have succeeded: show the current status.
        await load.reload();
        // Thrown after the reload, so the message appears next to the current status. It replaces
        // the original error with one fixed text.
        throw new Error(NOT_SAVED);
      }
    });

  // A load error is shown only while there is no status; otherwise the terms stay on screen.
  // Accepted terms alone don't bring up the saved message: with a notice that is neither accepted
  // nor withdrawn, the confirmation is shown again. Its key also changes when a notice first
  // appears, since it ends in `undefined` without one.
  return (
    <Card padded style={styles.panel}>
      <AppText kind="cardTitle" aria-level={2}>
        Account Terms acceptance
      </AppText>
      {load.error && !status ? <ErrorBanner message={NOT_LOADED} onRetry={load.refresh} /> : null}
      {status ? (
        <>
          <AppText>{status.summary}</AppText>
          <AppText>
            {`Version ${status.version}. Notified changes for existing accounts take effect no earlier than ${formatNumericDate(status.earliestEffectiveAt)} unless expressly accepted sooner.`}
          </AppText>
          <ExactTerms text={status.text} />
          {status.accountNotice ? <Notice notice={status.accountNotice} /> : null}
          {status.accepted && !needsAccountNotice(status) ? (
            <AppText role="status" style={styles.saved}>
              Acceptance saved. No separate signature is required for each photo or listing.
            </AppText>
          ) : (
            <TermsConfirmation
              // Clear the checkbox when the terms or the notice change.
              key={`${status.sha256} ${status.accountNotice?.sha256}`}
              status={status}
              saving={save.busy}
              error={save.error}
              onAccept={() => accept(status)}
            />
          )}
          <TextLink
            label="Object or request removal"
            onPress={() =>
              openUrlOrAlert(`mailto:${CONTACT_EMAIL}?subject=Terms%20objection`, {
                title: 'Could not open your mail app',
                message: CONTACT_EMAIL,
              })
            }
          />
        </>
      ) : null}
    </Card>
  );
}

/**
 * Collapsed at first, so the full text is rendered only on request. If the terms change while it
 * is open, it stays open and shows the new text.
 */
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
      {isShown ? <AppText selectable>{text}</AppText> : null}
    </>
  );
}

/**
 * Depends only on there being a notice, so its text and link stay visible after the user has
 * acknowledged it.
 */
function Notice({ notice }: { notice: AccountNotice }) {
  const { text, partnerPrivacyUrl, withdrawn } = notice;
  const openPrivacyNotice = () => {
    if (!partnerPrivacyUrl?.startsWith('https://')) return;
    void openUrlOrAlert(partnerPrivacyUrl, { title: 'Could not open link', message: 'Please try again.' });
  };
  return (
    <>
      <AppText kind="cardTitle">{`${FEED_PRODUCT_NAME} account notice`}</AppText>
      <AppText>{text}</AppText>
      <TextLink
        label={`${FEED_PARTNER_NAME} ${FEED_PRODUCT_NAME} privacy notice`}
        onPress={openPrivacyNotice}
      />
      {withdrawn ? <AppText>Partner sharing is withdrawn. Contact us to review this.</AppText> : null}
    </>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 12 },
  saved: { color: Colors.success },
});
