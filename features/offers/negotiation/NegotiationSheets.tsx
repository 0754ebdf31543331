import { SaleCancellationSheet } from '@/features/purchases/shared/SaleCancellationSheet';
import { CounterSheet } from './CounterSheet';
import type { CounterConfig } from './counterConfig';
import type { Negotiations } from './useNegotiations';

interface NegotiationSheetsProps {
  negotiations: Negotiations;
  config: CounterConfig;
}

/** What opens over a list of offers. It stays while the list below it changes. */
export function NegotiationSheets({
  negotiations: { list, updateOffer, counterSheet, cancellationSheet },
  config,
}: NegotiationSheetsProps) {
  const { record } = counterSheet;
  return (
    <>
      {record ? (
        <CounterSheet
          key={counterSheet.openCount}
          // As it stands now: the other side may name another price meanwhile.
          offer={list.data?.find(({ id }) => id === record.id) ?? record}
          config={config}
          visible={counterSheet.visible}
          onClose={counterSheet.close}
          onSent={updateOffer}
          reload={list.reload}
        />
      ) : null}
      {cancellationSheet.record ? (
        <SaleCancellationSheet
          key={cancellationSheet.openCount}
          listingId={cancellationSheet.record.listingId ?? ''}
          vehicleTitle={cancellationSheet.record.listing?.title ?? 'Vehicle'}
          visible={cancellationSheet.visible}
          onClose={cancellationSheet.close}
          onCreated={list.reload}
        />
      ) : null}
    </>
  );
}
