/*
 * Keeps which import sheet is open and renders that sheet. A screen calls `useStockImport`, opens
 * a source and passes the whole result to `StockImport`.
 */
import { useState } from 'react';
import { BulkImportModal } from './BulkImportModal';
import { ImportListingModal } from './ImportListingModal';

type ImportSource = 'url' | 'file';

/** Pass the result to `StockImport`, which shows the import sheets. */
export function useStockImport(reload: () => unknown) {
  const [source, setSource] = useState<ImportSource | null>(null);
  return {
    source,
    open: setSource,
    reload,
    // Reloads on every close, even if nothing was imported, because the sheet doesn't report
    // whether the stock has changed.
    close() {
      setSource(null);
      void reload();
    },
  };
}

export const StockImport = ({ imports }: { imports: ReturnType<typeof useStockImport> }) => (
  <>
    {imports.source === 'url' ? (
      <ImportListingModal onClose={imports.close} onImported={() => void imports.reload()} />
    ) : null}
    <BulkImportModal isOpen={imports.source === 'file'} onClose={imports.close} onComplete={imports.close} />
  </>
);
