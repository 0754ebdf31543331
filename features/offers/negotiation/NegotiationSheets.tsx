import { SaleCancellationSheet } from '@/features/purchases/shared/SaleCancellationSheet';
import { CounterSheet } from './CounterSheet';
import type { CounterConfig } from './counterConfig';
import type { Negotiations } from './useNegotiations';

interface NegotiationSheetsProps {
  negotiations: Negotiations;
  terms: CounterConfig;
}

/** What opens over a list of offers. It stays while the list below it changes. */
export function NegotiationSheets({
  negotiations: { list, renew, countering, cancelling },
  terms,
}: NegotiationSheetsProps) {
  const { about } = countering;
  return (
    <>
      {about ? (
        <CounterSheet
          key={countering.number}
          // As it stands now: the other side may name another price meanwhile.
          offer={list.data?.find(({ id }) => id === about.id) ?? about}
          terms={terms}
          visible={countering.visible}
          onClose={countering.close}
          onSent={renew}
          reload={list.reload}
        />
      ) : null}
      {cancelling.about ? (
        <SaleCancellationSheet
          key={cancelling.number}
          listingId={cancelling.about.listingId ?? ''}
          vehicleTitle={cancelling.about.listing?.title ?? 'Vehicle'}
          visible={cancelling.visible}
          onClose={cancelling.close}
          onCreated={list.reload}
        />
      ) : null}
    </>
  );
}
