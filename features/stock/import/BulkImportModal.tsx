/*
 * Guides a CSV import through one sheet whose content follows the phase of useBulkImport: idle,
 * parsing, importing, complete. Picking a file in the intro hands control to that hook, and its
 * state then feeds the progress card and finally the result. Leaving the sheet resets the hook
 * before the caller is told. The intro also shares a template file, with a busy state of its own.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { pluralize } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { rethrowAs } from '@/core/requests/errorMessages';
import { alert } from '@/platform/dialog';
import { canShareDocuments, openDocument } from '@/platform/openDocument';
import { AppText } from '@/ui/AppText';
import { BarRow } from '@/ui/BarRow';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { CollapsibleHeading } from '@/ui/CollapsibleHeading';
import { Colors } from '@/ui/colors';
import { StatusNote } from '@/ui/StatusNote';
import { SuccessPanel } from '@/ui/SuccessPanel';
import { TaskSheet, TaskStep } from '@/ui/TaskSheet';
import { CSV_TEMPLATE, CSV_TEMPLATE_NAME, type FailedRow } from './bulkCsv';
import type { ImportProgress } from './runImport';
import { useBulkImport } from './useBulkImport';

interface BulkImportModalProps {
  /**
   * Controls the sheet's visibility alone. The import state belongs to the component and outlives
   * a change of this flag while it stays mounted.
   */
  isOpen: boolean;
  onClose: () => void;
  /** Called when the user taps "Done" on the result. */
  onComplete: () => void;
}

/** Creates draft listings from a CSV file. */
export function BulkImportModal({ isOpen, onClose, onComplete }: BulkImportModalProps) {
  // Comparing state.phase also narrows the type of state, which lets the running and result parts
  // receive its fields by spreading.
  const { state, reset, pickFile } = useBulkImport();

  // Builds a handler that clears the import first and then calls back. Without the reset, opening
  // the sheet again while this component is still mounted would show the previous result. "Import
  // another file" uses reset alone, which keeps the sheet open.
  const resetAnd = (callback: () => void) => () => {
    reset();
    callback();
  };

  return (
    <TaskSheet
      visible={isOpen}
      title="Bulk Import"
      subtitle="Import listings from a CSV file"
      busy={state.phase === 'importing'}
      onClose={resetAnd(onClose)}
    >
      {state.phase === 'idle' ? <ImportIntro onPick={pickFile} /> : null}
      {state.phase === 'parsing' ? (
        <View style={styles.parsing}>
          <ActivityIndicator color={Colors.accent} />
          <AppText role="status">Reading file…</AppText>
        </View>
      ) : null}
      {state.phase === 'importing' ? <ImportRunning {...state} /> : null}
      {state.phase === 'complete' ? (
        <ImportResult {...state} onDone={resetAnd(onComplete)} onImportAnother={reset} />
      ) : null}
    </TaskSheet>
  );
}

function ImportIntro({ onPick }: { onPick: () => void }) {
  // Keeps the sharing of the template apart from the import, so its busy state affects just the
  // download button.
  const sharing = useAction({ title: 'Error' });
  const shareTemplate = () =>
    sharing.run(async () => {
      // Asks first whether the device can share at all. If it cannot, the dialog is not awaited,
      // so the button does not stay busy until the user dismisses it.
      if (await canShareDocuments()) {
        // Replaces an error from opening the document with a fixed message. An error from the
        // check above is outside this catch and keeps its own text.
        await openDocument(CSV_TEMPLATE_NAME, CSV_TEMPLATE, {
          title: 'Save CSV Template',
          keepFile: true,
        }).catch(rethrowAs('Could not share template file.'));
      } else void alert({ title: 'Sharing not available', message: 'Cannot share files on this device.' });
    });
  // The sample lines have no line limit and keep their font size, so they wrap on narrow screens.
  // The zero-width space after the pipe adds an invisible place to break between the two image
  // addresses.
  return (
    <TaskStep>
      <Card padded style={styles.card}>
        <AppText kind="caption">CSV FORMAT</AppText>
        <View style={styles.sample}>
          <AppText kind="tableFigure" numberOfLines={0} adjustsFontSizeToFit={false}>
            vrm,price,mileage,images
          </AppText>
          <AppText kind="tableFigure" numberOfLines={0} adjustsFontSizeToFit={false}>
            {'AB12CDE,15000,45000,https://…|\u200Bhttps://…'}
          </AppText>
        </View>
        <View style={styles.hints}>
          <AppText kind="note">• First row is the header (skipped)</AppText>
          <AppText kind="note">
            {'• Images: separate multiple URLs with a pipe character '}
            <AppText kind="tableFigure">|</AppText>
          </AppText>
          <AppText kind="note">• Price and mileage must be numbers</AppText>
        </View>
      </Card>
      <View style={styles.actions}>
        <Button
          fullWidth
          variant="outline"
          label="Download CSV Template"
          loading={sharing.busy}
          icon="download-outline"
          onPress={shareTemplate}
        />
        <Button fullWidth label="Pick CSV File" icon="document-text-outline" onPress={onPick} />
      </View>
    </TaskStep>
  );
}

/**
 * Shared by the progress card, which adds "so far", and the heading of the final failures.
 */
const formatFailedRows = (failed: readonly FailedRow[]) => `${pluralize(failed.length, 'row')} failed`;

function ImportRunning({ row, rows, failed }: ImportProgress & { rows: number }) {
  // For row 3 of 8 the bar gets 0.375 and the text shows 38%. This needs at least one row, because
  // 0 / 0 is NaN.
  const share = row / rows;
  return (
    <TaskStep>
      <Card padded style={styles.card}>
        <BarRow
          label={`Importing ${row} of ${rows} vehicles`}
          value={`${Math.round(share * 100)}%`}
          share={share}
        />
        <AppText kind="note">Please keep the app open. Listings are created one at a time.</AppText>
        {failed.length > 0 ? <AppText kind="error">{`${formatFailedRows(failed)} so far`}</AppText> : null}
      </Card>
    </TaskStep>
  );
}

/**
 * Reuses the progress type, so the result shows the same created and failed values that the
 * running import reported.
 */
interface ImportResultProps extends ImportProgress {
  onDone: () => void;
  onImportAnother: () => void;
}

/**
 * Success and failure are judged separately: 5 created and 2 failed shows the success panel and
 * the failures card. With nothing created, an alert note replaces the panel, even if no row
 * failed.
 */
function ImportResult({ created, failed, onDone, onImportAnother }: ImportResultProps) {
  // The failures start collapsed. Their keys join line and vrm, so a vrm that occurs on two lines
  // still gives distinct keys.
  const [isOpen, setIsOpen] = useState(false);
  const result = `${pluralize(created, 'listing')} imported`;
  return (
    <TaskStep
      footer={
        <>
          <Button fullWidth label="Done" onPress={onDone} />
          <Button fullWidth variant="ghost" label="Import another file" onPress={onImportAnother} />
        </>
      }
    >
      {created > 0 ? (
        <SuccessPanel title={result}>
          All imported listings are saved as drafts. Review and publish them from My Listings.
        </SuccessPanel>
      ) : (
        <StatusNote isAlert tone="failed" icon="alert-circle-outline" text={result} />
      )}
      {failed.length > 0 ? (
        <Card padded style={styles.failures}>
          <CollapsibleHeading
            title={formatFailedRows(failed)}
            icon="alert-circle-outline"
            isOpen={isOpen}
            onPress={() => setIsOpen(!isOpen)}
          />
          {isOpen
            ? failed.map(({ line, vrm, message }) => (
                <View key={`${line} ${vrm}`} style={styles.failure}>
                  <AppText kind="tableFigure">{vrm}</AppText>
                  <AppText kind="note" numberOfLines={2}>
                    {message}
                  </AppText>
                </View>
              ))
            : null}
        </Card>
      ) : null}
    </TaskStep>
  );
}

const styles = StyleSheet.create({
  parsing: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
  card: { gap: 12 },
  sample: { gap: 4, padding: 12, borderRadius: 8, backgroundColor: Colors.bgSurface },
  hints: { gap: 4 },
  actions: { gap: 8 },
  failures: { paddingVertical: 8 },
  failure: { gap: 4, paddingVertical: 12, borderTopWidth: 1, borderTopColor: Colors.border },
});
