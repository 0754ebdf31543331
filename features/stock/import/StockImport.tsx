import { useState } from 'react';
import { BulkImportModal } from './BulkImportModal';
import { ImportListingModal } from './ImportListingModal';

type Source = 'advert' | 'file';

/** Brings vehicles into the list from elsewhere. The page shows a `StockImport` with it. */
export function useStockImport(reload: () => unknown) {
  const [source, setSource] = useState<Source | null>(null);
  return {
    source,
    open: setSource,
    reload,
    close() {
      setSource(null);
      void reload();
    },
  };
}

export const StockImport = ({ from }: { from: ReturnType<typeof useStockImport> }) => (
  <>
    {from.source === 'advert' ? (
      <ImportListingModal onClose={from.close} onImported={() => void from.reload()} />
    ) : null}
    <BulkImportModal isOpen={from.source === 'file'} onClose={from.close} onComplete={from.close} />
  </>
);
