/*
 * Renders the last step of accepting the terms: a checkbox whose sentence depends on what the
 * status still lacks, an error banner and a button that needs the tick. Only the tick is kept
 * here. The parent passes in the saving state and the error, and does the saving itself when
 * `onAccept` is called.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { settings } from '@/core/settings';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { needsAccountNotice, type TermsStatus } from './accountTerms';

interface TermsConfirmationProps {
  status: TermsStatus;
  saving: boolean;
  error: string | null;
  onAccept: () => void;
}

/**
 * Joins one of three texts with spaces. With the terms already accepted, it names the account
 * notice alone, without checking that one is outstanding. Otherwise it asks for the terms, and
 * adds the notice as a second sentence if `needsAccountNotice` holds. The sentence about partner
 * distribution ends all three.
 */
function getConfirmationText(status: TermsStatus): string {
  const notice = `the ${settings.FEED_PRODUCT_NAME} account notice shown above.`;
  return [
    ...(status.accepted
      ? [`I acknowledge ${notice} My original Terms acceptance remains saved.`]
      : ['I have read and agree to these Terms, including public photograph permissions.']),
    ...(!status.accepted && needsAccountNotice(status) ? [`I also acknowledge ${notice}`] : []),
    'This does not opt existing listings into partner distribution.',
  ].join(' ');
}

export function TermsConfirmation({ status, saving, error, onAccept }: TermsConfirmationProps) {
  // Nothing resets the tick, so after a failed save the user can press the button again straight
  // away.
  const [isTicked, setIsTicked] = useState(false);
  const text = getConfirmationText(status);
  const label = status.accepted ? 'Acknowledge notice once' : 'Accept Terms once';
  return (
    <>
      <Pressable
        role="checkbox"
        aria-checked={isTicked}
        aria-label={text}
        onPress={() => setIsTicked(!isTicked)}
        style={[styles.row, isTicked && styles.ticked]}
      >
        <AppText style={styles.text}>{`[${isTicked ? 'Selected' : 'Not selected'}] ${text}`}</AppText>
      </Pressable>
      {error ? <ErrorBanner message={error} /> : null}
      <Button
        fullWidth
        label={saving ? 'Saving...' : label}
        disabled={!isTicked || saving}
        onPress={onAccept}
      />
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    padding: 14,
    borderWidth: 1,
    borderColor: Colors.borderStrong,
    borderRadius: Radius.inline,
  },
  ticked: { borderColor: Colors.accent, backgroundColor: Colors.accentAlpha08 },
  text: { color: Colors.textPrimary },
});
