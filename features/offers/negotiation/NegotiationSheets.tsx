import { SaleCancellationSheet } from '@/features/purchases/shared/SaleCancellationSheet';
import { CounterSheet } from './CounterSheet';
import type { CounterConfig } from './counterConfig';
import type { Negotiations } from './useNegotiations';

interface NegotiationSheetsProps {
  negotiations: Negotiations;
  config: CounterConfig;
}

/** The sheets for counters and cancellations. They stay open when the list behind them changes. */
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
          // Pass the latest version: the other side may change the price while the sheet is open.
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
