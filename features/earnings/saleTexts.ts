import { getFullName } from '@/core/session/accountMapping';
import type { AuctionSaleEntry, SaleEntry } from '@/data/sales/earningsApi';

/** What was sold: its advert may be gone, and then its number plate says it. */
export const soldVehicleTitle = ({ listing }: Pick<AuctionSaleEntry, 'listing'>): string =>
  listing?.title || listing?.vrm || 'Vehicle';

/** Who bought a private person's car. */
export const privateSaleBuyerName = ({ buyer, buyerName }: SaleEntry): string =>
  buyer ? getFullName(buyer) || 'Private buyer' : buyerName || 'Direct buyer';

/** Who bought a dealership's car, as its books name them. */
export const dealerSaleBuyerName = ({ buyer, buyerName }: SaleEntry): string =>
  getFullName(buyer) || buyerName || (buyer ? '' : 'Direct');
