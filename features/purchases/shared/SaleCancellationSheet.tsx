/*
 * Collects a reason, an explanation and evidence files for cancelling a sale, and sends them as
 * one request for the listing. Picking files and submitting both go through `run` from
 * `useAction`, whose `error` the footer shows. On submission the form is checked first, then
 * photos are converted, then the request is created. A failure that isn't a refusal leaves the
 * outcome open, and the sheet remembers this so that closing it can warn the user. A successful
 * request closes the sheet and tells the user who decides next.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { rethrowAs } from '@/core/requests/errorMessages';
import { isRefusal } from '@/core/requests/retry';
import {
  SALE_CANCELLATION_REASON_LABELS,
  type SaleCancellation,
  type SaleCancellationReason,
} from '@/data/sales/saleCancellation';
import { createSaleCancellation } from '@/data/sales/saleCancellationApi';
import {
  addEvidence,
  type CancellationEvidenceFile,
  EVIDENCE_TYPES,
  getCancellationError,
  SALE_CANCELLATION_EVIDENCE_REQUIRED,
} from '@/data/sales/saleCancellationRules';
import { convertAndCompress } from '@/data/uploads';
import { alert } from '@/platform/dialog';
import { pickDocuments } from '@/platform/documentPicker';
import { haptics } from '@/platform/haptics';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { ChoiceRow } from '@/ui/ChoiceRow';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { FieldLabel } from '@/ui/FieldLabel';
import { TextField } from '@/ui/TextField';
import { EvidenceCard } from './EvidenceCard';

/**
 * The parent owns `visible`, so the sheet can only ask to be closed through `onClose`.
 */
interface SaleCancellationSheetProps {
  visible: boolean;
  listingId: string;
  vehicleTitle: string;
  onClose: () => void;
  /**
   * Receives the created request just before `onClose` is called.
   */
  onCreated?: (request: SaleCancellation) => void;
}

/**
 * The choices appear in the key order of the label map. The cast is needed because `Object.keys`
 * returns plain strings.
 */
const reasons = Object.keys(SALE_CANCELLATION_REASON_LABELS) as SaleCancellationReason[];

/** Converts photos, which removes the location where they were taken. The other party can open them. */
async function removeLocation(file: CancellationEvidenceFile): Promise<CancellationEvidenceFile> {
  // Other files, such as a PDF, are uploaded as they were picked.
  if (!file.type.startsWith('image/')) return file;
  // Keeps the name in line with the new type: `car.front.HEIC` becomes `car.front.jpg`. A name
  // without an extension stays as it is.
  const name = file.name.replace(/\.\w+$/, '.jpg');
  return { ...file, name, uri: await convertAndCompress(file.uri), type: 'image/jpeg' };
}

/** Pass the sheet's `openCount` as `key`, so that the form is empty whenever it opens. */
export function SaleCancellationSheet({
  visible,
  listingId,
  vehicleTitle,
  onClose,
  onCreated,
}: SaleCancellationSheetProps) {
  // Starts with a choice, so there is no state without a reason to handle.
  const [reason, setReason] = useState<SaleCancellationReason>('MUTUAL_AGREEMENT');
  const [details, setDetails] = useState('');
  const [evidence, setEvidence] = useState<readonly CancellationEvidenceFile[]>([]);
  /** Whether the last request may have reached the server, although it failed. */
  const [isUnconfirmed, setIsUnconfirmed] = useState(false);
  // One `error` serves the whole form. Validation, picking and submitting all write to it, so the
  // latest message replaces the one before.
  const { run, isBusy, error, setError } = useAction({
    fallbackMessage: 'Could not submit the cancellation request.',
  });
  // Covers the submission. File picking runs under its own `'evidence'` key, so the two are
  // tracked apart.
  const busy = isBusy('');
  const { fontScale } = useWindowDimensions();

  const pickEvidence = () =>
    run(async () => {
      // Replaces a picker failure with a message that fits this step, because the fallback above
      // speaks of the cancellation request.
      const picked = await pickDocuments(EVIDENCE_TYPES).catch(
        rethrowAs('These files could not be opened. Please choose them again.'),
      );
      const { files, error } = addEvidence(evidence, picked);
      // The returned list is stored even when there is also an error, so both results of
      // `addEvidence` take effect.
      setEvidence(files);
      if (error) setError(error);
    }, 'evidence');

  async function submit() {
    // Checked outside `run`, so an incomplete form shows its message without starting the
    // conversion or the request.
    const error = getCancellationError(reason, details, evidence);
    if (error) return setError(error);
    await run(async () => {
      // Photos are converted at submission, not when picked, and keep their order. If one
      // conversion fails, `Promise.all` rejects and no request is sent, so `isUnconfirmed` keeps
      // its earlier value.
      const files = await Promise.all(evidence.map(removeLocation));
      const request = { listingId, reason, details, evidence: files };
      const created = await createSaleCancellation(request).catch((failure) => {
        // A refusal is a definite answer, so nothing was created. After any other failure, such as
        // a lost connection, the request may exist. A later refusal sets this back to false.
        setIsUnconfirmed(!isRefusal(failure));
        // Rethrown so that `run` reports the failure and the success steps below are skipped.
        throw failure;
      });
      haptics.success();
      onCreated?.(created);
      // Calls the prop directly instead of `close`. After a failed first try and a successful
      // second one, `isUnconfirmed` is still true, and `close` would wrongly say that the request
      // is not confirmed.
      onClose();
      // Not awaited, so the action ends without waiting for the user to dismiss the dialog.
      void alert({
        title: 'Cancellation request sent',
        message:
          created.status === 'PENDING_ADMIN'
            ? 'Velostra will review this cancellation before the sale can be reversed.'
            : 'The other party must review and respond before the sale is reversed.',
      });
    });
  }

  // Used by both the sheet's own close control and "Keep Sale", so neither way out skips the
  // warning.
  function close() {
    onClose();
    if (!isUnconfirmed) return;
    // Shown after `onClose`, so the warning doesn't hold the sheet open.
    void alert({
      title: 'Request not confirmed',
      message:
        'Your request may still have gone through. Check Sale Cancellations, where you can withdraw it.',
    });
  }

  // A tap on the backdrop is ignored once there is text or a file to lose; changing only the
  // reason doesn't count. The footer buttons' base widths grow with the system font: at a scale of
  // 2 they are 200 and 300 instead of 100 and 150, so they wrap onto two rows where the space is
  // too narrow.
  return (
    <BottomSheet
      avoidKeyboard
      fillHeight
      scroll
      ignoresBackdropPress={details !== '' || evidence.length > 0}
      maxHeightPercent={94}
      title="Request Sale Cancellation"
      visible={visible}
      busy={busy}
      onClose={close}
      footer={
        <>
          {error ? <AppText kind="error">{error}</AppText> : null}
          <View style={styles.actions}>
            <Button
              variant="outline"
              label="Keep Sale"
              onPress={close}
              style={[styles.action, { flexBasis: 100 * fontScale }]}
            />
            <Button
              label="Request Cancellation"
              loading={busy}
              onPress={submit}
              style={[styles.action, { flexBasis: 150 * fontScale }]}
            />
          </View>
        </>
      }
    >
      <Card padded style={styles.warning}>
        <AppText kind="cardTitle">{vehicleTitle}</AppText>
        <AppText kind="note">
          This creates a formal cancellation request. The sale is not silently removed. The other party
          normally has to agree, and sensitive cases go to Velostra review.
        </AppText>
      </Card>
      <View role="radiogroup" aria-label="Why are you cancelling?" style={styles.group}>
        <FieldLabel text="WHY ARE YOU CANCELLING?" />
        {reasons.map((option) => (
          <ChoiceRow
            key={option}
            label={SALE_CANCELLATION_REASON_LABELS[option]}
            isChosen={option === reason}
            onPress={() => {
              setReason(option);
              // Whether evidence is required depends on the reason, so an earlier message may no
              // longer apply.
              setError(null);
            }}
          />
        ))}
      </View>
      <TextField
        multiline
        label="EXPLAIN WHAT HAPPENED"
        placeholder="Give the other party and Velostra enough detail to understand the cancellation."
        maxLength={2000}
        numberOfLines={4}
        value={details}
        onChangeText={setDetails}
      />
      <EvidenceCard
        files={evidence}
        isRequired={SALE_CANCELLATION_EVIDENCE_REQUIRED.has(reason)}
        onPick={() => void pickEvidence()}
        onRemove={(file) => setEvidence(evidence.filter((other) => other !== file))}
      />
      <Card padded>
        <AppText kind="note">
          Auction fee refunds depend on the cancellation reason and review outcome. Buyer evidence alone does
          not automatically refund the £125 fee. Submitted handovers, seller-reward activity and progressed
          Brevanta work require admin review.
        </AppText>
      </Card>
    </BottomSheet>
  );
}

/**
 * `maxWidth` stops a button whose scaled base width exceeds the row from running past its edge.
 */
const styles = StyleSheet.create({
  warning: {
    gap: 4,
    borderColor: Colors.warningAlpha30,
    backgroundColor: cardTint(Colors.warningAlpha08),
  },
  group: { gap: 8 },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  action: { flexGrow: 1, maxWidth: '100%' },
});
