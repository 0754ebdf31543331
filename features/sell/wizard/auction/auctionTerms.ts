import { parseAmount } from '@/core/formats';
import { getReserveRisk } from '@/data/auctions/auctionPriceRules';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';

/** What the form holds of a start that was picked: the time that this device's clock will show. */
export function formatAuctionStart(start: Date): string {
  const padDigits = (part: number) => String(part).padStart(2, '0');
  const day = [start.getFullYear(), padDigits(start.getMonth() + 1), padDigits(start.getDate())].join('-');
  return `${day} ${padDigits(start.getHours())}:${padDigits(start.getMinutes())}`;
}

/** What the vehicle is worth at auction; 0 while the seller hasn't said. */
export const getAuctionValue = ({ price }: SellForm): number => parseAmount(price) ?? 0;

export const getFormReserveRisk = (form: SellForm) =>
  getReserveRisk(parseAmount(form.reservePrice), getAuctionValue(form));
