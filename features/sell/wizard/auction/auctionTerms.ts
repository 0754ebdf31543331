/*
 * Converts between the text held in the sell form and the dates and amounts that the auction rules
 * work with.
 */
import { parseAmount } from '@/core/formats';
import { getReserveRisk } from '@/data/auctions/auctionPriceRules';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';

/** Formats a start time as the form stores it: "2031-01-05 09:07" in the device's time zone. */
export function formatAuctionStart(start: Date): string {
  const padDigits = (part: number) => String(part).padStart(2, '0');
  // getMonth counts from 0, so January becomes 0 + 1 and is padded to "01".
  const day = [start.getFullYear(), padDigits(start.getMonth() + 1), padDigits(start.getDate())].join('-');
  return `${day} ${padDigits(start.getHours())}:${padDigits(start.getMinutes())}`;
}

/**
 * A price that cannot be parsed counts as 0.
 */
export const getAuctionValue = ({ price }: SellForm): number => parseAmount(price) ?? 0;

/**
 * The reserve gets no fallback to 0, unlike the market value.
 */
export const getFormReserveRisk = (form: SellForm) =>
  getReserveRisk(parseAmount(form.reservePrice), getAuctionValue(form));
