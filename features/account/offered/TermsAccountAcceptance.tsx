/*
 * Loads the signed-in user's acceptance status and shows the terms with either a confirmation form
 * or a note that acceptance is saved. The loaded status is the single source for the panel: a
 * successful acceptance replaces it, and a failed one loads it again. Saving has its own busy and
 * error state, which goes to the form, while a loading error gets a banner with a retry. The full
 * text and the partner notice are parts that only read the status.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ukDate } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { openOrTell } from '@/core/openOrTell';
import { signedInUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { settings } from '@/core/settings';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { TextLink } from '@/ui/TextLink';
import { Words } from '@/ui/Words';
import {
  type AccountNotice,
  acceptTerms,
  fetchTermsStatus,
  needsAccountNotice,
  type TermsStatus,
} from './accountTerms';
import { TermsConfirmation } from './TermsConfirmation';

/**
 * Read once when the module loads, so a later change to `settings` would not show here.
 */
const { CONTACT_EMAIL, FEED_PARTNER_NAME, FEED_PRODUCT_NAME } = settings;
/**
 * Shown only while there is no status at all. If a later reload fails, the status already on the
 * page stays without this banner.
 */
const NOT_LOADED = 'Unable to load acceptance status. Reopen this page to retry.';
const NOT_SAVED = 'Acceptance was not saved. Please try again.';

/** Lets the signed-in user accept the account terms, once for each version. */
export function TermsAccountAcceptance() {
  const userId = useAuthStore(signedInUserId);
  // Another user gets a panel of their own: no late reply for the former one can reach it.
  return userId ? <AcceptancePanel key={userId} /> : null;
}

/**
 * Someone who has accepted the terms can still get the form: the saved note needs both `accepted`
 * and no outstanding account notice.
 */
function AcceptancePanel() {
  const load = useLoad(fetchTermsStatus, { on: 'mount' });
  const save = useAction();
  const status = load.data;

  // Takes the status that was on display when the button was pressed, so that what is accepted is
  // what the person saw, even if `load.data` changes meanwhile.
  const accept = (shown: TermsStatus) =>
    save.run(async () => {
      try {
        const accepted = await acceptTerms(shown);
        // The result of the acceptance becomes the loaded status, so the panel moves on without a
        // second fetch.
        void load.change(() => accepted);
      } catch {
        // The terms may have changed, or the answer got lost on its way: what holds now is shown.
        await load.reload();
        // Thrown after the reload so that the action still counts as failed and the form can show
        // why. Returning normally would make a failed save look finished. The cause is replaced by
        // one fixed message.
        throw new Error(NOT_SAVED);
      }
    });

  return (
    <Card padded style={styles.panel}>
      <Words kind="cardTitle" aria-level={2}>
        Account Terms acceptance
      </Words>
      {load.error && !status ? <ErrorBanner message={NOT_LOADED} onRetry={load.refresh} /> : null}
      {status ? (
        <>
          <Words>{status.summary}</Words>
          <Words>
            {`Version ${status.version}. Notified changes for existing accounts take effect no earlier than ${ukDate(status.earliestEffectiveAt)} unless expressly accepted sooner.`}
          </Words>
          <ExactTerms text={status.text} />
          {status.accountNotice ? <Notice notice={status.accountNotice} /> : null}
          {status.accepted && !needsAccountNotice(status) ? (
            <Words role="status" style={styles.saved}>
              Acceptance saved. No separate signature is required for each photo or listing.
            </Words>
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
            onPress={() =>
              openOrTell(`mailto:${CONTACT_EMAIL}?subject=Terms%20objection`, {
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
 * The text is collapsed at first. Whether it is open is kept here, apart from the confirmation
 * form and its key, so a form that starts afresh does not close the text.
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
      {isShown ? <Words selectable>{text}</Words> : null}
    </>
  );
}

/**
 * Shows the notice that comes with the status, and adds a line when sharing has been withdrawn.
 */
function Notice({ notice }: { notice: AccountNotice }) {
  const { text, partnerPrivacyUrl, withdrawn } = notice;
  const openPrivacyNotice = () => {
    if (!partnerPrivacyUrl?.startsWith('https://')) return;
    void openOrTell(partnerPrivacyUrl, { title: 'Could not open link', message: 'Please try again.' });
  };
  return (
    <>
      <Words kind="cardTitle">{`${FEED_PRODUCT_NAME} account notice`}</Words>
      <Words>{text}</Words>
      <TextLink
        label={`${FEED_PARTNER_NAME} ${FEED_PRODUCT_NAME} privacy notice`}
        onPress={openPrivacyNotice}
      />
      {withdrawn ? <Words>Partner sharing is withdrawn. Contact us to review this.</Words> : null}
    </>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 12 },
  saved: { color: Colors.success },
});
