/*
 * Shows the open damage report: its panel, type, description and photo, with buttons to cancel or
 * save. Every change goes straight to the damage report store, so the components here keep no
 * state and only read what they display. A running upload blocks saving, changing the panel and
 * changing the photo, but not cancelling. Nothing reaches the form before the seller confirms.
 */
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { FieldInput } from '@/features/sell/wizard/fields/FieldInput';
import { PillRow } from '@/features/sell/wizard/fields/PillRow';
import { type DamageType, SELL_DAMAGE_TYPES } from '@/features/sell/wizard/form/damageEntries';
import { useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Photo } from '@/ui/Photo';
import { Radius } from '@/ui/tokens';
import { createDamageReportStore } from './damageReportStore';

/**
 * Value and label are the same text, so the seller sees the type exactly as the store gets it.
 */
const types = SELL_DAMAGE_TYPES.map((type) => ({ v: type, l: type }));

export function DamageReportForm({ zone }: { zone: string }) {
  const report = useSellWizard().getStore(createDamageReportStore);
  const entry = useStore(report, (state) => state.entry);
  // A new report has no `editingRecord`. The difference matters only for the title, as both kinds
  // are saved by the same `confirmAdd`.
  const isEditing = useStore(report, ({ editingRecord }) => editingRecord !== null);
  const isPicking = useStore(report, ({ manualPickerOpen }) => manualPickerOpen);
  const isUploading = useStore(report, ({ photoUploading }) => photoUploading);
  // Must come after the hooks, which have to run in the same order on every render. The store can
  // lose its entry, for example on cancel.
  if (!entry) return null;
  // The note depends on `surfacePoint`, which a report has if it began with a touch on the model.
  // The type can be cast because the pills offer nothing but the values of `SELL_DAMAGE_TYPES`.
  // Cancel stays enabled during an upload, and the store then ignores the photo that arrives late.
  return (
    <View style={styles.form}>
      <View style={styles.title}>
        <AppText kind="cardTitle" aria-live="polite">
          {isEditing ? 'Edit damage: ' : 'Mark damage: '}
          <AppText kind="cardTitle" role="none" style={styles.zone}>
            {zone}
          </AppText>
        </AppText>
        <AppText kind="note">
          {entry.surfacePoint
            ? 'Suggested panel from the 3D reference. Confirm or change the panel below.'
            : 'Manually selected area.'}
        </AppText>
      </View>
      <Button
        size="sm"
        variant="outline"
        label="Change panel"
        disabled={isUploading}
        onPress={() => report.setState({ manualPickerOpen: !isPicking })}
      />
      <PillRow
        label="DAMAGE TYPE"
        options={types}
        value={entry.type}
        onSelect={(type) => report.change({ type: type as DamageType })}
      />
      <Description />
      <ReportPhoto imageUrl={entry.imageUrl} />
      <View style={styles.row}>
        <Button variant="outline" label="CANCEL" onPress={report.reset} style={styles.secondaryButton} />
        <Button label="MARK DAMAGE" disabled={isUploading} onPress={report.confirmAdd} style={styles.main} />
      </View>
    </View>
  );
}

/**
 * The description is a store field of its own, separate from `entry`, and is joined to the type
 * when the report is saved: "SCRATCH" and "Small" become "SCRATCH - Small". As a component of its
 * own, it renders on each keystroke without the rest of the form.
 */
function Description() {
  const report = useSellWizard().getStore(createDamageReportStore);
  const description = useStore(report, (state) => state.description);
  return (
    <FieldInput
      label="DESCRIPTION (optional)"
      placeholder="e.g. Small scratch on lower section"
      maxLength={2000}
      value={description}
      onChange={(text) => report.setState({ description: text })}
    />
  );
}

function ReportPhoto({ imageUrl }: { imageUrl?: string }) {
  const report = useSellWizard().getStore(createDamageReportStore);
  const isUploading = useStore(report, ({ photoUploading }) => photoUploading);
  // A failed upload doesn't disable the save button, but `confirmAdd` refuses to save and shows an
  // alert while this flag is set. The seller can pick a photo again or clear the flag with the
  // button under the error.
  const hasFailed = useStore(report, ({ photoFailed }) => photoFailed);
  // An earlier photo stays in the entry when its replacement fails, hence the choice between "Keep
  // existing photo" and "Continue without photo" below.
  const attachLabel = imageUrl ? 'Replace photo' : 'Attach photo';
  return (
    <View style={styles.photoSection}>
      {imageUrl ? <Photo uri={imageUrl} label="Photo of the damage" style={styles.photo} /> : null}
      <View style={styles.row}>
        <Button
          size="sm"
          variant="outline"
          label={isUploading ? 'Uploading...' : attachLabel}
          disabled={isUploading}
          onPress={report.pickPhoto}
          style={styles.secondaryButton}
        />
        {imageUrl ? (
          <Button
            size="sm"
            variant="outline"
            label="Remove photo"
            disabled={isUploading}
            onPress={() => report.change({ imageUrl: undefined })}
            style={styles.secondaryButton}
          />
        ) : null}
      </View>
      {hasFailed ? (
        <>
          <AppText kind="error">
            The photo was not uploaded. Retry, or choose to keep this report without the failed photo.
          </AppText>
          <Button
            size="sm"
            variant="outline"
            label={imageUrl ? 'Keep existing photo' : 'Continue without photo'}
            onPress={() => report.setState({ photoFailed: false })}
          />
        </>
      ) : null}
    </View>
  );
}

/**
 * Where buttons share a row, the spare width is divided by `flexGrow`: with 30 to spare, Cancel
 * gets 10 and the save button 20. If they don't fit side by side, they wrap.
 */
const styles = StyleSheet.create({
  form: {
    gap: 16,
    padding: 14,
    borderRadius: Radius.inline,
    backgroundColor: Colors.whiteAlpha05,
  },
  title: { gap: 4 },
  zone: { color: Colors.errorLight },
  photoSection: { gap: 10 },
  photo: { width: 100, height: 76, borderRadius: Radius.chip },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  secondaryButton: { flexGrow: 1 },
  main: { flexGrow: 2 },
});
