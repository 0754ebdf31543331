import { readAmount } from '@/core/formats';
import { getAuctionReserveGuide } from '@/data/auctions/auctionPriceRules';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';

/** What the form holds of a start that was picked: the time that this device's clock will show. */
export function writeAuctionStart(start: Date): string {
  const two = (part: number) => String(part).padStart(2, '0');
  const day = [start.getFullYear(), two(start.getMonth() + 1), two(start.getDate())].join('-');
  return `${day} ${two(start.getHours())}:${two(start.getMinutes())}`;
}

/** What the vehicle is worth at auction; 0 while the seller hasn't said. */
export const auctionValue = ({ price }: SellForm): number => readAmount(price) ?? 0;

/** Whether a reserve will keep bidders away: it may, or it nearly certainly will. */
export function reserveRisk(form: SellForm): 'some' | 'high' | null {
  const value = auctionValue(form);
  const reserve = readAmount(form.reservePrice) ?? 0;
  if (value <= 0 || reserve <= getAuctionReserveGuide(value).high) return null;
  return reserve >= value ? 'high' : 'some';
}
