import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { countOf } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { saying } from '@/core/requests/errorText';
import { alert } from '@/platform/dialog';
import { canShareDocuments, openDocument } from '@/platform/openDocument';
import { BarRow } from '@/ui/BarRow';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { DonePanel } from '@/ui/DonePanel';
import { FoldHeading } from '@/ui/FoldHeading';
import { StateNote } from '@/ui/StateNote';
import { TaskPart, TaskSheet } from '@/ui/TaskSheet';
import { Words } from '@/ui/Words';
import { type FailedRow, TEMPLATE, TEMPLATE_NAME } from './bulkCsv';
import type { ImportProgress } from './runImport';
import { useBulkImport } from './useBulkImport';

interface BulkImportModalProps {
  isOpen: boolean;
  onClose: () => void;
  /** The person has seen what became of the file. */
  onComplete: () => void;
}

/** Makes draft listings of all vehicles in a CSV file. */
export function BulkImportModal({ isOpen, onClose, onComplete }: BulkImportModalProps) {
  const { state, reset, pickFile } = useBulkImport();

  const leaveBy = (leave: () => void) => () => {
    reset();
    leave();
  };

  return (
    <TaskSheet
      visible={isOpen}
      title="Bulk Import"
      subtitle="Import listings from a CSV file"
      busy={state.phase === 'importing'}
      onClose={leaveBy(onClose)}
    >
      {state.phase === 'idle' ? <Beginning onPick={pickFile} /> : null}
      {state.phase === 'parsing' ? (
        <View style={styles.reading}>
          <ActivityIndicator color={Colors.accent} />
          <Words role="status">Reading file…</Words>
        </View>
      ) : null}
      {state.phase === 'importing' ? <Running {...state} /> : null}
      {state.phase === 'complete' ? (
        <Outcome {...state} onDone={leaveBy(onComplete)} onRepeat={reset} />
      ) : null}
    </TaskSheet>
  );
}

function Beginning({ onPick }: { onPick: () => void }) {
  const sharing = useAction({ title: 'Error' });
  const shareTemplate = () =>
    sharing.run(async () => {
      if (await canShareDocuments()) {
        await openDocument(TEMPLATE_NAME, TEMPLATE, { title: 'Save CSV Template', stays: true }).catch(
          saying('Could not share template file.'),
        );
      } else void alert({ title: 'Sharing not available', message: 'Cannot share files on this device.' });
    });
  return (
    <TaskPart>
      <Card padded style={styles.card}>
        <Words kind="caption">CSV FORMAT</Words>
        <View style={styles.sample}>
          <Words kind="tableFigure" numberOfLines={0} adjustsFontSizeToFit={false}>
            vrm,price,mileage,images
          </Words>
          <Words kind="tableFigure" numberOfLines={0} adjustsFontSizeToFit={false}>
            {'AB12CDE,15000,45000,https://…|\u200Bhttps://…'}
          </Words>
        </View>
        <View style={styles.hints}>
          <Words kind="note">• First row is the header (skipped)</Words>
          <Words kind="note">
            {'• Images: separate multiple URLs with a pipe character '}
            <Words kind="tableFigure">|</Words>
          </Words>
          <Words kind="note">• Price and mileage must be numbers</Words>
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
    </TaskPart>
  );
}

const rowsFailed = (failed: readonly FailedRow[]) => `${countOf(failed.length, 'row')} failed`;

function Running({ row, rows, failed }: ImportProgress & { rows: number }) {
  const share = row / rows;
  return (
    <TaskPart>
      <Card padded style={styles.card}>
        <BarRow
          label={`Importing ${row} of ${rows} vehicles`}
          value={`${Math.round(share * 100)}%`}
          share={share}
        />
        <Words kind="note">Please keep the app open. Listings are created one at a time.</Words>
        {failed.length > 0 ? <Words kind="fault">{`${rowsFailed(failed)} so far`}</Words> : null}
      </Card>
    </TaskPart>
  );
}

interface OutcomeProps extends ImportProgress {
  onDone: () => void;
  onRepeat: () => void;
}

function Outcome({ created, failed, onDone, onRepeat }: OutcomeProps) {
  const [isOpen, setIsOpen] = useState(false);
  const outcome = `${countOf(created, 'listing')} imported`;
  return (
    <TaskPart
      footer={
        <>
          <Button fullWidth label="Done" onPress={onDone} />
          <Button fullWidth variant="ghost" label="Import another file" onPress={onRepeat} />
        </>
      }
    >
      {created > 0 ? (
        <DonePanel title={outcome}>
          All imported listings are saved as drafts. Review and publish them from My Listings.
        </DonePanel>
      ) : (
        <StateNote urgent tone="failed" icon="alert-circle-outline" text={outcome} />
      )}
      {failed.length > 0 ? (
        <Card padded style={styles.failures}>
          <FoldHeading
            title={rowsFailed(failed)}
            icon="alert-circle-outline"
            isOpen={isOpen}
            onPress={() => setIsOpen(!isOpen)}
          />
          {isOpen
            ? failed.map(({ line, vrm, message }) => (
                <View key={`${line} ${vrm}`} style={styles.failure}>
                  <Words kind="tableFigure">{vrm}</Words>
                  <Words kind="note" numberOfLines={2}>
                    {message}
                  </Words>
                </View>
              ))
            : null}
        </Card>
      ) : null}
    </TaskPart>
  );
}

const styles = StyleSheet.create({
  reading: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
  card: { gap: 12 },
  sample: { gap: 4, padding: 12, borderRadius: 8, backgroundColor: Colors.bgSurface },
  hints: { gap: 4 },
  actions: { gap: 8 },
  failures: { paddingVertical: 8 },
  failure: { gap: 4, paddingVertical: 12, borderTopWidth: 1, borderTopColor: Colors.border },
});
