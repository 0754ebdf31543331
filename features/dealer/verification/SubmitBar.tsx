import { StyleSheet } from 'react-native';
import {
  type DealerKyc,
  isKycFeePaid,
  isLegalFormChange,
  isVatChange,
  type KycDraft,
  kycDocuments,
  kycFieldNeed,
  kycTextFields,
} from '@/data/dealership/dealerKyc';
import { Button } from '@/ui/Button';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FootBar } from '@/ui/FootBar';
import { useLargeText } from '@/ui/useLargeText';
import { Words } from '@/ui/Words';

interface SubmitBarProps {
  kyc: DealerKyc | null;
  draft: KycDraft;
  /** A document is on its way, and the one that it replaces still stands in the draft. */
  isUploading: boolean;
  isReverifying: boolean;
  busy: boolean;
  /** The checkout is open. */
  isPaying: boolean;
  error: string | null;
  onSubmit: () => void;
}

const isComplete = (draft: KycDraft): boolean =>
  kycTextFields.every((name) => kycFieldNeed(name, draft) !== 'required' || draft.texts[name].trim()) &&
  kycDocuments(draft).every(({ field }) => draft.documents[field]);

/** Sends the application, as soon as there is everything that it needs. */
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
  // The bar would take half of the page.
  const isLarge = useLargeText();
  if (kyc?.status === 'APPROVED' && !isReverifying) {
    return (
      <FootBar>
        <Button
          fullWidth
          disabled
          size="lg"
          variant="good"
          label="APPLICATION APPROVED"
          style={styles.approved}
        />
      </FootBar>
    );
  }
  const isSame = kyc?.status === 'APPROVED' && !isLegalFormChange(draft, kyc) && !isVatChange(draft, kyc);
  const lacksSomething = !isComplete(draft);
  const hint = isUploading
    ? 'A document is still uploading.'
    : lacksSomething
      ? 'Fill in each field marked * and add all documents to submit.'
      : kyc?.status === 'REJECTED' &&
        'This sends your application back to our team. Correct everything that is marked first.';
  const label = isPaying
    ? 'REDIRECTING TO PAYMENT...'
    : kyc && isKycFeePaid(kyc)
      ? 'SAVE CHANGES'
      : 'SUBMIT & PAY £1 FEE';
  return (
    <FootBar isHigh={error !== null}>
      {error ? <ErrorBanner message={error} onRetry={isUploading ? undefined : onSubmit} /> : null}
      {hint && !error && !isLarge ? (
        <Words kind="fact" style={styles.hint}>
          {hint}
        </Words>
      ) : null}
      <Button
        fullWidth
        size="lg"
        label={label}
        loading={busy}
        disabled={isPaying || isUploading || isSame || lacksSomething}
        onPress={onSubmit}
      />
    </FootBar>
  );
}

const styles = StyleSheet.create({
  approved: { opacity: 1 },
  hint: { textAlign: 'center' },
});
