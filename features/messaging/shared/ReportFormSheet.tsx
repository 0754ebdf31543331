/*
 * Collects a reason and optional details for a report, next to a quote of what is being reported.
 * The caller supplies the wording, the reasons and the action's state, while the sheet holds just
 * the user's input. Submitting hands that input to `onSubmit`; the sheet neither sends nor closes
 * by itself. The `busy` and `error` values of the caller's action then come back as the loading
 * button and the error text in the footer.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { UseActionResult } from '@/core/loading/useAction';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { Colors } from '@/ui/colors';
import { FieldLabel } from '@/ui/FieldLabel';
import { TextField } from '@/ui/TextField';
import { Radius } from '@/ui/tokens';

/**
 * Enforced by cutting the text on each change, so a paste of 1,200 characters keeps the first
 * 1,000.
 */
const MAX_DETAILS_LENGTH = 1000;

/**
 * `Reason` ties the chips to the callback: `onSubmit` can receive only a value that `reasons` may
 * contain.
 */
interface ReportFormSheetProps<Reason extends string> {
  visible: boolean;
  onClose: () => void;
  eyebrow: string;
  /** What is reported, such as "message". */
  subject: string;
  closeLabel: string;
  /** Explains what the moderators can see. */
  note: string;
  quote: string;
  quoteLines: number;
  reasons: readonly { value: Reason; label: string }[];
  placeholder: string;
  /**
   * Must be the action that `onSubmit` runs, or the sheet would show no progress or failure for
   * the report.
   */
  reporting: UseActionResult;
  onSubmit: (reason: Reason, details: string) => void;
}

export function ReportFormSheet<Reason extends string>({
  visible,
  onClose,
  eyebrow,
  subject,
  closeLabel,
  note,
  quote,
  quoteLines,
  reasons,
  placeholder,
  reporting: { busy, error },
  onSubmit,
}: ReportFormSheetProps<Reason>) {
  // Starts as null, which disables the submit button. The check in `onPress` also narrows the
  // type, so `onSubmit` never gets null.
  const [reason, setReason] = useState<Reason | null>(null);
  // Both inputs last as long as the component is mounted. Setting `visible` to false doesn't clear
  // them, so a caller that wants an empty form has to mount the sheet anew.
  const [details, setDetails] = useState('');
  return (
    <BottomSheet
      scroll
      ignoresBackdropPress
      avoidKeyboard
      visible={visible}
      busy={busy}
      eyebrow={eyebrow}
      title={`Report ${subject}`}
      closeLabel={closeLabel}
      onClose={onClose}
      footer={
        <>
          {error ? <AppText kind="error">{error}</AppText> : null}
          <Button
            fullWidth
            label="Submit report"
            accessibilityLabel={`Submit ${subject} report`}
            icon="flag-outline"
            loading={busy}
            disabled={!reason}
            onPress={() => reason && onSubmit(reason, details)}
          />
          <Button
            fullWidth
            variant="ghost"
            label="Cancel"
            accessibilityLabel={`Cancel ${subject} report`}
            onPress={onClose}
          />
        </>
      }
    >
      <AppText kind="note">{note}</AppText>
      <View style={styles.quote}>
        <AppText numberOfLines={quoteLines}>{quote}</AppText>
      </View>
      <View style={styles.group}>
        <FieldLabel text="Reason" />
        <ChoiceChips label="Reason" options={reasons} chosen={reason} onPress={setReason} />
      </View>
      <TextField
        label="Additional details (optional)"
        placeholder={placeholder}
        multiline
        value={details}
        onChangeText={(text) => setDetails(text.slice(0, MAX_DETAILS_LENGTH))}
      />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  quote: { padding: 12, borderRadius: Radius.inline, backgroundColor: Colors.bgSurface },
  group: { gap: 8 },
});
