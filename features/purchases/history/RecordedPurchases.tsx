/*
 * Lists recorded purchases with price, date and a badge for the stage they have reached. A
 * purchase that may be confirmed and is not yet collected also gets a button for it, which tells
 * the parent through onCollected.
 */
import { formatNumericDate, formatPounds } from '@/core/formats';
import type { PurchaseSale } from '@/data/purchases/purchase';
import { BuyerCollectedButton } from '@/features/purchases/shared/BuyerCollectedButton';
import { ListRow } from '@/ui/ListRow';
import { RowsCard } from '@/ui/RowsCard';

interface RecordedPurchasesProps {
  purchases: readonly PurchaseSale[];
  onCollected: () => void;
}

/**
 * A collection date outranks the status, so a collected purchase shows the date and no longer its
 * stage.
 */
const getStageBadge = ({ buyerCollectedAt, purchaseStatus }: PurchaseSale) => {
  if (buyerCollectedAt)
    return { label: `Collected · ${formatNumericDate(buyerCollectedAt)}`, tone: 'good' } as const;
  // AWAITING_CONFIRMATION becomes "Stage: awaiting confirmation". A missing or empty status gives
  // no badge at all.
  const stage = purchaseStatus?.replaceAll('_', ' ').toLowerCase();
  return stage ? ({ label: `Stage: ${stage}`, tone: 'planned' } as const) : undefined;
};

export const RecordedPurchases = ({ purchases, onCollected }: RecordedPurchasesProps) => (
  <RowsCard>
    {purchases.map((purchase) => (
      <ListRow
        key={purchase.id}
        title={purchase.title}
        figure={formatPounds(purchase.price, 'always')}
        facts={[formatNumericDate(purchase.purchasedAt)]}
        badge={getStageBadge(purchase)}
        photo={purchase.imageUrl}
      >
        {purchase.canConfirmCollection && !purchase.buyerCollectedAt ? (
          <BuyerCollectedButton saleId={purchase.id} onCollected={onCollected} />
        ) : null}
      </ListRow>
    ))}
  </RowsCard>
);
