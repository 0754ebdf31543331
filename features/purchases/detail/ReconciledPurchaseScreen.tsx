import { StyleSheet } from 'react-native';
import { formatPounds, inUk } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import { sayingIfUnreadable } from '@/core/requests/errorText';
import { purchaseReference, type ReconciledPurchase } from '@/data/purchases/purchase';
import { getReconciledPurchase } from '@/data/purchases/purchasesApi';
import { PurchaseReceiptButton } from '@/features/purchases/PurchaseReceiptButton';
import { ListingText } from '@/features/vehicle/offered/cards/ListingText';
import { ScrollPage } from '@/navigation/frames/ScrollPage';
import { Badge } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import type { Fact } from '@/ui/FactRow';
import { FactTable } from '@/ui/FactTable';
import { Photo } from '@/ui/Photo';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';

/** "5 March 2024" */
const longDay = inUk({ day: 'numeric', month: 'long', year: 'numeric' });
const UNKNOWN = 'Not recorded';

const factsOf = (record: ReconciledPurchase): Fact[] => [
  { label: 'Registration', value: record.registration || UNKNOWN },
  { label: 'Original auction seller', value: record.sellerName },
  { label: 'Original auction listed', value: longDay(record.originalListedAt, UNKNOWN) },
  { label: 'Collection date', value: longDay(record.collectedAt || record.buyerCollectedAt, UNKNOWN) },
  {
    label: 'Agreed purchase price',
    value: formatPounds(record.purchasePrice, 'always', 'Not yet recorded'),
  },
  { label: 'Source', value: 'Original Velostra auction listing' },
  { label: 'Record reference', value: purchaseReference(record.id, true) },
];

/** A purchase from before the marketplace kept records, matched to an old auction. */
export function ReconciledPurchaseScreen({ id }: { id: string }) {
  const failure = 'Purchase record unavailable.';
  const load = useLoad(() => getReconciledPurchase(id).catch(sayingIfUnreadable(failure)), {
    key: id,
    failure,
  });
  return (
    <ScrollPage margin={16} title="Completed purchase record" load={load}>
      {(record) => (
        <>
          <Card padded style={styles.card}>
            {record.imageUrl ? (
              <Photo uri={record.imageUrl} label={record.vehicleTitle} style={styles.photo} />
            ) : null}
            <Badge tone="good">Completed · Collected</Badge>
            <ListingText kind="section">{record.vehicleTitle}</ListingText>
            <ListingText kind="note">{record.vehicleSubtitle}</ListingText>
            <FactTable facts={factsOf(record)} />
            <PurchaseReceiptButton reconciled saleId={record.id} />
          </Card>
          <Card padded style={styles.card}>
            <Words kind="cardTitle" aria-level={2}>
              About this recovered record
            </Words>
            <Words>
              You confirmed this vehicle was purchased and collected. This completed record was recovered
              against the original seller's Velostra auction listing, including the original seller and
              photographs. It does not change the historic auction outcome, create a buyer fee, or mark any
              subsequent retail stock listing as sold.
            </Words>
            <Words>
              A Velostra purchase record is not a VAT invoice or independent proof of payment. Keep your
              seller invoice and bank transfer evidence with your accounts.
            </Words>
          </Card>
        </>
      )}
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  photo: { aspectRatio: 1.6, borderRadius: Radius.chip },
});
