/*
 * Draws the footer of the application form: a disabled button that states the approval, or a
 * submit button with a hint or an error above it. Everything is worked out from the props on each
 * render. Whether the draft is complete decides both the hint and whether the button can be
 * pressed. The button and the error's retry call the same `onSubmit`.
 */
import { StyleSheet } from 'react-native';
import {
  type DealerKyc,
  getKycFieldRequirement,
  getRequiredKycDocuments,
  isBusinessTypeChange,
  isKycFeePaid,
  isVatChange,
  type KycDraft,
  kycTextFields,
} from '@/data/dealership/dealerKyc';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FooterBar } from '@/ui/FooterBar';
import { useLargeText } from '@/ui/useLargeText';

interface SubmitBarProps {
  kyc: DealerKyc | null;
  draft: KycDraft;
  /** While a document is uploading, `draft` doesn't contain it yet. */
  isUploading: boolean;
  isReverifying: boolean;
  busy: boolean;
  /** Whether the checkout is open. */
  isPaying: boolean;
  error: string | null;
  onSubmit: () => void;
}

/**
 * Text is trimmed first, so a required field that holds only spaces counts as missing. Fields and
 * documents that this draft doesn't require are passed over.
 */
const isComplete = (draft: KycDraft): boolean =>
  kycTextFields.every(
    (name) => getKycFieldRequirement(name, draft) !== 'required' || draft.texts[name].trim(),
  ) && getRequiredKycDocuments(draft).every(({ field }) => draft.documents[field]);

export function SubmitBar({
  kyc,
  draft,
  isUploading,
  isReverifying,
  busy,
  isPaying,
  error,
  onSubmit,
}: SubmitBarProps) {
  // With large text, hide the hint, which would make the bar much higher.
  const isLarge = useLargeText();
  if (kyc?.status === 'APPROVED' && !isReverifying) {
    return (
      <FooterBar>
        <Button
          fullWidth
          disabled
          size="lg"
          variant="good"
          label="APPLICATION APPROVED"
          style={styles.approved}
        />
      </FooterBar>
    );
  }
  // Once approved, only a new business type or a VAT change can be submitted; editing just the
  // website leaves the button disabled.
  const isUnchanged =
    kyc?.status === 'APPROVED' && !isBusinessTypeChange(draft, kyc) && !isVatChange(draft, kyc);
  const isIncomplete = !isComplete(draft);
  // The upload comes first: until it ends, the draft looks incomplete, and the second hint would
  // ask for a document that is already on its way.
  const hint = isUploading
    ? 'A document is still uploading.'
    : isIncomplete
      ? 'Fill in each field marked * and add all documents to submit.'
      : kyc?.status === 'REJECTED' &&
        'Correct everything that’s marked first. Saving sends your application back to our team.';
  // Without a record the fee counts as unpaid, so a first application gets the label with the fee.
  const label = isPaying
    ? 'REDIRECTING TO PAYMENT...'
    : kyc && isKycFeePaid(kyc)
      ? 'SAVE CHANGES'
      : 'SUBMIT & PAY £1 FEE';
  return (
    <FooterBar avoidsFloatingButton={error !== null}>
      {error ? <ErrorBanner message={error} onRetry={isUploading ? undefined : onSubmit} /> : null}
      {hint && !error && !isLarge ? (
        <AppText kind="fact" style={styles.hint}>
          {hint}
        </AppText>
      ) : null}
      <Button
        fullWidth
        size="lg"
        label={label}
        loading={busy}
        disabled={isPaying || isUploading || isUnchanged || isIncomplete}
        onPress={onSubmit}
      />
    </FooterBar>
  );
}

const styles = StyleSheet.create({
  approved: { opacity: 1 },
  hint: { textAlign: 'center' },
});
