/*
 * Draws the sheets for the offer that the seller picked on a card. The card calls
 * `soldSheet.open(offer)`, the shared `offers` object holds that record, and the sold sheet here
 * reads it. The negotiation sheets get the whole object and are present even when no sale is being
 * recorded.
 */
import { use } from 'react';
import { getFullName } from '@/core/session/accountMapping';
import { GlobalToastContext } from '@/data/notifications/GlobalToastProvider';
import { agreedPrice } from '@/data/offers/offer';
import { sellerCounterConfig } from '@/features/offers/negotiation/counterConfig';
import { NegotiationSheets } from '@/features/offers/negotiation/NegotiationSheets';
import { buyerName } from '@/features/offers/negotiation/responseTexts';
import { MarkSoldSheet } from '@/features/stock/shared/MarkSoldSheet';
import type { ReceivedOffers } from './useReceivedOffers';

/**
 * The buyer's name uses `||` rather than `??`, so that an empty full name also becomes undefined.
 */
export function ReceivedOfferSheets({ offers }: { offers: ReceivedOffers }) {
  const { showToast } = use(GlobalToastContext);
  // `openCount` is the sheet's React key: when it changes, the sheet mounts afresh and drops its
  // old state. `visible` is separate from `record`, so the sheet can be hidden while still
  // mounted.
  const { record, openCount, visible, close } = offers.soldSheet;
  const title = record?.listing?.title ?? 'this listing';
  return (
    <>
      <NegotiationSheets negotiations={offers} config={sellerCounterConfig} />
      {record ? (
        <MarkSoldSheet
          key={openCount}
          visible={visible}
          onClose={close}
          listingId={record.listingId}
          price={agreedPrice(record)}
          buyer={{
            buyerId: record.buyerId ?? undefined,
            buyerName: getFullName(record.buyer) || undefined,
            buyerEmail: record.buyer?.email ?? undefined,
          }}
          fallbackMessage="Could not record the sale. Please try again."
          // On `DealerOffersScreen`, the seller can still change the price. On `SellerOffersScreen`, it is locked.
          {...(offers.isDealer
            ? { hasPostcodeField: true, message: `Confirm the price ${buyerName(record)} paid for ${title}.` }
            : {
                isLocked: true,
                message: `The accepted buyer and agreed price are locked to this deal for ${title}.`,
                priceLabel: 'Agreed sale price (£)',
              })}
          onSold={() => showToast('✓ Sale recorded! Your earnings have been updated.', 'success', 5000)}
          reload={offers.list.reload}
        />
      ) : null}
    </>
  );
}
