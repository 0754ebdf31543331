import { useRef, useState } from 'react';
import { pluralize } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { alert } from '@/platform/dialog';
import { pickDocument } from '@/platform/documentPicker';
import { readFileText } from '@/platform/localFile';
import { parseRows } from './bulkCsv';
import { getVrmsMissedBySignOut, type ImportProgress, runImport } from './runImport';

/** Android's pickers have more than one name for such a file. */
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

/** Brings the vehicles of a file into the stock, from its choice to the outcome. */
export function useBulkImport() {
  const [state, setState] = useState<BulkImport>({ phase: 'idle' });
  const choosing = useAction({ title: 'Error', failure: 'Could not read the CSV file.' });
  /** Rises whenever the person has done with a file: what is still being read of it counts no more. */
  const visit = useRef(0);

  function reset() {
    visit.current += 1;
    setState({ phase: 'idle' });
  }

  async function pickFile() {
    const here = visit.current;
    const isLeft = () => visit.current !== here;
    await choosing.run(async () => {
      const file = await pickDocument(CSV_TYPES);
      if (!file || isLeft()) return;
      setState({ phase: 'parsing' });
      const { rows, unreadable } = parseRows(await readFileText(file.uri));
      if (isLeft()) return;
      if (rows.length === 0) {
        const outcome = { phase: 'complete', row: 0, created: 0, failed: unreadable } as const;
        setState(unreadable.length > 0 ? outcome : { phase: 'idle' });
        void alert(nothingFound);
        return;
      }
      const notify = (progress: ImportProgress) =>
        setState({ phase: 'importing', rows: rows.length, ...progress });
      const outcome = await runImport(rows, unreadable, notify);
      setState({ phase: 'complete', ...outcome });
      // The page has gone with the session, and this sheet with it.
      const missing = getVrmsMissedBySignOut(outcome);
      if (missing.length > 0) void alert(cutShort(outcome.created, missing));
    }, `${here}`);
    // What couldn't be read leads back to the choice.
    setState((now) => (now.phase === 'parsing' && !isLeft() ? { phase: 'idle' } : now));
  }

  return { state, reset, pickFile };
}

const cutShort = (created: number, missing: readonly string[]) => ({
  title: 'Import stopped',
  message: `You were signed out after ${pluralize(created, 'listing')}. Not imported: ${missing.join(', ')}.`,
});

const nothingFound = {
  title: 'No data found',
  message: 'The CSV file has no valid rows. Check the format and try again.',
};
