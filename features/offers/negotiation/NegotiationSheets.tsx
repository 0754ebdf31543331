import { SaleCancellationSheet } from '@/features/purchases/offered/SaleCancellationSheet';
import { CounterSheet } from './CounterSheet';
import type { CounterTerms } from './counterTerms';
import type { Negotiations } from './useNegotiations';

interface NegotiationSheetsProps {
  negotiations: Negotiations;
  terms: CounterTerms;
}

/** What opens over a list of offers. It stays while the list below it changes. */
export function NegotiationSheets({
  negotiations: { list, renew, countering, cancelling },
  terms,
}: NegotiationSheetsProps) {
  return (
    <>
      {countering.about ? (
        <CounterSheet
          key={countering.number}
          offer={countering.about}
          terms={terms}
          visible={countering.visible}
          onClose={countering.close}
          onSent={renew}
          after={list.reload}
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
