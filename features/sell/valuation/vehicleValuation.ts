import { normalizeVrm } from '@/data/listings/vehicleName';
/** What a vehicle is worth, in pounds. */
export interface VehicleValuation {
  auction: {
    marketValue: number;
    suggestedReserve?: number;
    openingBid?: number;
    reserveLow?: number;
    reserveHigh?: number;
  };
  retail: { suggestedAsking: number; suggestedMinimum?: number };
  /** "LOW" where few comparable vehicles were found. */
  confidence?: string;
  low?: number;
  mid?: number;
  high?: number;
  explanation?: string;
}

const isAmount = (value: unknown) => typeof value === 'number' && Number.isFinite(value) && value > 0;

/** Whether both figures are there to be shown and taken over. */
export const validServerQuote = (quote: VehicleValuation | null | undefined): quote is VehicleValuation =>
  isAmount(quote?.auction?.marketValue) && isAmount(quote?.retail?.suggestedAsking);

interface QuotedVehicle {
  vrm?: string | null;
  make?: string | null;
  model?: string | null;
  year?: string | number | null;
  mileage?: string | number | null;
  /** The listing that is being edited. */
  listingId?: string | null;
}

/** Names the vehicle as it is described now. A valuation holds for one key. */
export const nativeQuoteKey = ({ vrm, make, model, year, mileage, listingId }: QuotedVehicle): string =>
  [
    normalizeVrm(vrm),
    (make ?? '').trim().toUpperCase(),
    (model ?? '').trim().toUpperCase(),
    year ?? '',
    String(mileage ?? '').replace(/\D/g, ''),
    listingId ?? '',
  ].join('|');
