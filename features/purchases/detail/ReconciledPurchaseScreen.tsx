/*
 * Shows a read-only record of a completed purchase that was recovered against an original auction
 * listing. The screen loads the record by id, and getFacts turns it into the rows of the fact
 * table, with a text for each value that may be missing. Below the facts come a receipt button and
 * a card explaining what the record does and doesn't prove.
 */
import { StyleSheet } from 'react-native';
import { createDateFormatter, formatPounds } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import { rethrowInvalidResponseAs } from '@/core/requests/errorMessages';
import { purchaseReference, type ReconciledPurchase } from '@/data/purchases/purchase';
import { getReconciledPurchase } from '@/data/purchases/purchasesApi';
import { PurchaseReceiptButton } from '@/features/purchases/PurchaseReceiptButton';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { ScrollPage } from '@/navigation/layouts/ScrollPage';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import type { Fact } from '@/ui/FactRow';
import { FactTable } from '@/ui/FactTable';
import { Photo } from '@/ui/Photo';
import { Radius } from '@/ui/tokens';

/** "5 March 2024" */
const formatLongDate = createDateFormatter({ day: 'numeric', month: 'long', year: 'numeric' });
/**
 * Shared by the registration and both dates; a missing price has its own wording.
 */
const NOT_RECORDED = 'Not recorded';

/**
 * Builds the table rows in display order. Rows with missing values stay in the table with a text,
 * so the reader can tell that something wasn't recorded. The registration uses || and not ??, so
 * an empty string also counts as missing. The collection date takes collectedAt first and falls
 * back to buyerCollectedAt: with only the latter set to 5 March 2024, the row reads "5 March
 * 2024", and with neither it reads "Not recorded".
 */
const getFacts = (record: ReconciledPurchase): Fact[] => [
  { label: 'Registration', value: record.registration || NOT_RECORDED },
  { label: 'Original auction seller', value: record.sellerName },
  { label: 'Original auction listed', value: formatLongDate(record.originalListedAt, NOT_RECORDED) },
  {
    label: 'Collection date',
    value: formatLongDate(record.collectedAt || record.buyerCollectedAt, NOT_RECORDED),
  },
  {
    label: 'Agreed purchase price',
    value: formatPounds(record.purchasePrice, 'always', 'Not yet recorded'),
  },
  { label: 'Source', value: 'Original Velostra auction listing' },
  { label: 'Record reference', value: purchaseReference(record.id, true) },
];

/** For purchases with `reconciledPurchase`. */
export function ReconciledPurchaseScreen({ id }: { id: string }) {
  // Used twice below: for a response that can't be read as a valid record, and as the general
  // fallback of the load. Both cases therefore give the user the same text.
  const failure = 'Purchase record unavailable.';
  // The key ties the loaded record to the id, so a different id means a different load.
  const load = useLoad(() => getReconciledPurchase(id).catch(rethrowInvalidResponseAs(failure)), {
    key: id,
    fallbackMessage: failure,
  });
  // The page gets the whole load, and the content is a function of the record, so the code inside
  // needs no checks for a missing record. The badge text is fixed, because this screen is meant
  // for purchases that are already completed and collected. The receipt button is told that the
  // record is reconciled, unlike on the regular purchase screen.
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
            <FactTable facts={getFacts(record)} />
            <PurchaseReceiptButton reconciled saleId={record.id} />
          </Card>
          <Card padded style={styles.card}>
            <AppText kind="cardTitle" aria-level={2}>
              About this recovered record
            </AppText>
            <AppText>
              You confirmed this vehicle was purchased and collected. This completed record was recovered
              against the original seller's Velostra auction listing, including the original seller and
              photographs. It does not change the historic auction outcome, create a buyer fee, or mark any
              subsequent retail stock listing as sold.
            </AppText>
            <AppText>
              A Velostra purchase record is not a VAT invoice or independent proof of payment. Keep your
              seller invoice and bank transfer evidence with your accounts.
            </AppText>
          </Card>
        </>
      )}
    </ScrollPage>
  );
}

/**
 * The fixed aspect ratio gives the photo a height from its width: at 320 wide it is 200 high.
 */
const styles = StyleSheet.create({
  card: { gap: 12 },
  photo: { aspectRatio: 1.6, borderRadius: Radius.chip },
});
