/*
 * Chooses the names shown for sold vehicles and their buyers. The fallbacks use `||`, so empty
 * texts are skipped like missing ones. For a buyer without a name, only the dealership's version
 * tries `buyerName`.
 */
import { getFullName } from '@/core/session/accountMapping';
import type { AuctionSaleEntry, SaleEntry } from '@/data/sales/earningsApi';

export const soldVehicleTitle = ({ listing }: Pick<AuctionSaleEntry, 'listing'>): string =>
  listing?.title || listing?.vrm || 'Vehicle';

/** Used on `EarningsScreen`. */
export const privateSaleBuyerName = ({ buyer, buyerName }: SaleEntry): string =>
  buyer ? getFullName(buyer) || 'Private buyer' : buyerName || 'Direct buyer';

/** Used on `DealerEarningsScreen`. */
export const dealerSaleBuyerName = ({ buyer, buyerName }: SaleEntry): string =>
  getFullName(buyer) || buyerName || (buyer ? '' : 'Direct');
