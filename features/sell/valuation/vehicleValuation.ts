import { normalizeVrm } from '@/data/listings/vehicleName';
/** All amounts are in pounds. */
export interface VehicleValuation {
  auction: {
    marketValue: number;
    suggestedReserve?: number;
    openingBid?: number;
    reserveLow?: number;
    reserveHigh?: number;
  };
  retail: { suggestedAsking: number; suggestedMinimum?: number };
  confidence?: string;
  low?: number;
  mid?: number;
  high?: number;
  explanation?: string;
}

const isAmount = (value: unknown) => typeof value === 'number' && Number.isFinite(value) && value > 0;

export const validServerQuote = (quote: VehicleValuation | null | undefined): quote is VehicleValuation =>
  isAmount(quote?.auction?.marketValue) && isAmount(quote?.retail?.suggestedAsking);

interface QuotedVehicle {
  vrm?: string | null;
  make?: string | null;
  model?: string | null;
  year?: string | number | null;
  mileage?: string | number | null;
  /** The listing being edited, if any. */
  listingId?: string | null;
}

/** Returns a key that identifies a valuation's vehicle. If the key changes, the valuation is outdated. */
export const nativeQuoteKey = ({ vrm, make, model, year, mileage, listingId }: QuotedVehicle): string =>
  [
    normalizeVrm(vrm),
    (make ?? '').trim().toUpperCase(),
    (model ?? '').trim().toUpperCase(),
    year ?? '',
    String(mileage ?? '').replace(/\D/g, ''),
    listingId ?? '',
  ].join('|');
