/*
 * Shows one document of the application in one of three states: uploading, uploaded or still
 * empty. The component keeps no state, so the parent decides which one applies. Picking a first
 * file and replacing one both go through `onPick`.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { KycDocument } from '@/data/dealership/dealerKyc';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { FieldLabel } from '@/ui/FieldLabel';
import { fieldFrame } from '@/ui/fieldFrame';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { TextLink } from '@/ui/TextLink';

interface DocumentFieldProps {
  document: KycDocument;
  isUploaded: boolean;
  /**
   * Takes precedence over `isUploaded`. While a file is being replaced, the spinner stands in for
   * the "Uploaded" row, and the old review note is hidden.
   */
  busy: boolean;
  /** The reviewer's note on a rejected document. */
  error: string | null;
  /**
   * Removes the "Replace" link from an uploaded document, but leaves an empty field visible and
   * only blocks the press.
   */
  disabled: boolean;
  onPick: () => void;
}

export function DocumentField({ document, isUploaded, busy, error, disabled, onPick }: DocumentFieldProps) {
  // In this component, `kind` only selects the icon and the hint: a `pdf` field offers "PDF or
  // image", any other a photo.
  const { label, kind } = document;
  return (
    <View style={styles.field}>
      <FieldLabel text={label.toUpperCase()} />
      {busy ? (
        <View role="status" style={styles.box}>
          <ActivityIndicator color={Colors.accent} />
          <AppText kind="rowTitle">Uploading…</AppText>
        </View>
      ) : isUploaded ? (
        <View style={[styles.box, error ? styles.withError : null]}>
          <Ionicons name="checkmark-circle" size={20} color={Colors.success} />
          <AppText kind="rowTitle" style={styles.state}>
            Uploaded
          </AppText>
          {disabled ? null : (
            <TextLink
              role="button"
              label="Replace"
              accessibilityLabel={`Replace ${label}`}
              onPress={onPick}
            />
          )}
        </View>
      ) : (
        <Pressable
          role="button"
          aria-label={`Upload ${label}`}
          disabled={disabled}
          onPress={onPick}
          style={[styles.box, styles.empty]}
        >
          <Ionicons
            name={kind === 'pdf' ? 'document-text-outline' : 'camera-outline'}
            size={20}
            color={Colors.textMuted}
          />
          <AppText kind="note">{`Tap to upload ${kind === 'pdf' ? 'PDF or image' : 'photo'}`}</AppText>
        </Pressable>
      )}
      {error && !busy ? <AppText kind="error">{error}</AppText> : null}
    </View>
  );
}

/**
 * `fieldFrame` comes first so that the values after it win. `state` fills the free width, which
 * pushes "Replace" to the far end. `withError` is used for uploaded documents only, so an empty
 * field shows its note without the coloured border.
 */
const styles = StyleSheet.create({
  field: { gap: 8 },
  box: {
    ...fieldFrame,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    paddingVertical: 4,
  },
  empty: { borderStyle: 'dashed' },
  withError: { borderColor: Colors.error },
  state: { flex: 1 },
});
