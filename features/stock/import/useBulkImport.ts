import { useRef, useState } from 'react';
import { pluralize } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { alert } from '@/platform/dialog';
import { pickDocument } from '@/platform/documentPicker';
import { readFileText } from '@/platform/localFile';
import { parseRows } from './bulkCsv';
import { getVrmsMissedBySignOut, type ImportProgress, runImport } from './runImport';

/** Android's file pickers use several MIME types for CSV files. */
const CSV_TYPES = [
  'text/csv',
  'text/plain',
  'application/csv',
  'text/comma-separated-values',
  'application/vnd.ms-excel',
];

type BulkImport =
  | { phase: 'idle' | 'parsing' }
  | ({ phase: 'importing'; rows: number } & ImportProgress)
  | ({ phase: 'complete' } & ImportProgress);

export function useBulkImport() {
  const [state, setState] = useState<BulkImport>({ phase: 'idle' });
  const picking = useAction({ title: 'Error', fallbackMessage: 'Could not read the CSV file.' });
  /** Increased by `reset`, so that a file that is still being read is ignored. */
  const importNumber = useRef(0);

  function reset() {
    importNumber.current += 1;
    setState({ phase: 'idle' });
  }

  async function pickFile() {
    const ownNumber = importNumber.current;
    const isCancelled = () => importNumber.current !== ownNumber;
    await picking.run(async () => {
      const file = await pickDocument(CSV_TYPES);
      if (!file || isCancelled()) return;
      setState({ phase: 'parsing' });
      const { rows, unreadable } = parseRows(await readFileText(file.uri));
      if (isCancelled()) return;
      if (rows.length === 0) {
        const result = { phase: 'complete', row: 0, created: 0, failed: unreadable } as const;
        setState(unreadable.length > 0 ? result : { phase: 'idle' });
        void alert(noDataNotice);
        return;
      }
      const notify = (progress: ImportProgress) =>
        setState({ phase: 'importing', rows: rows.length, ...progress });
      const result = await runImport(rows, unreadable, notify);
      setState({ phase: 'complete', ...result });
      // A sign-out closes the import sheet, so show the result in a dialog.
      const missedVrms = getVrmsMissedBySignOut(result);
      if (missedVrms.length > 0) void alert(getImportStoppedNotice(result.created, missedVrms));
    }, `${ownNumber}`);
    // The phase is still "parsing" if the file couldn't be read. Return to the first step then.
    setState((current) => (current.phase === 'parsing' && !isCancelled() ? { phase: 'idle' } : current));
  }

  return { state, reset, pickFile };
}

const getImportStoppedNotice = (created: number, missedVrms: readonly string[]) => ({
  title: 'Import stopped',
  message: `You were signed out after ${pluralize(created, 'listing')}. Not imported: ${missedVrms.join(', ')}.`,
});

const noDataNotice = {
  title: 'No data found',
  message: 'The CSV file has no valid rows. Check the format and try again.',
};
