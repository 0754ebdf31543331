import { createStore } from 'zustand/vanilla';
import { createUuid } from '@/core/uuid';
import { computeExteriorGradeFromDefectCount } from '@/data/listings/catalogue/exteriorGrades';
import {
  applyVehicleValuationAdjustments,
  type VehicleProfile,
} from '@/features/sell/valuation/valuationAdjustments';
import { getVehicleValuation } from '@/features/sell/valuation/valuationApi';
import {
  nativeQuoteKey,
  type VehicleValuation,
  validServerQuote,
} from '@/features/sell/valuation/vehicleValuation';
import { parseNumber } from '@/features/sell/wizard/form/fieldKinds';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import { isCaravanOrCampervan } from '@/features/sell/wizard/form/vehicleValues';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';

interface Valuation {
  /** Identifies the vehicle: see `nativeQuoteKey`. */
  key: string | null;
  /** Sent as `valuationId`. A retry for the same vehicle uses the same id. */
  journeyId: string;
  /** Not yet adjusted to the seller's answers. */
  quote: VehicleValuation | null;
  error: string | null;
}

export const isValuationOffered = (form: SellForm): boolean =>
  form.vehicleType === 'CAR' && !isCaravanOrCampervan(form);

const toVehicleProfile = ({
  numberOfKeys,
  writeOffCat,
  damageRecords,
  ...form
}: SellForm): VehicleProfile => ({
  ...form,
  numberOfKeys: Number(numberOfKeys),
  writeOffCategory: writeOffCat,
  exteriorGrade: computeExteriorGradeFromDefectCount(damageRecords.length),
});

function toPriceAnswers(quote: VehicleValuation, form: SellForm): { price: string; reservePrice?: string } {
  const { auction, retail } = applyVehicleValuationAdjustments(quote, toVehicleProfile(form));
  return form.listingType === 'AUCTION'
    ? { price: String(auction.marketValue), reservePrice: String(auction.suggestedReserve) }
    : { price: String(retail.suggestedAsking) };
}

/**
 * Returns the market value for an auction, or else the asking price. Both are adjusted to the seller's
 * answers.
 */
export const getGuidePrice = (quote: VehicleValuation, form: SellForm): number =>
  Number(toPriceAnswers(quote, form).price);

const errorMessages: Record<string, string> = {
  VALUATION_TIMEOUT:
    'Live market valuation is taking longer than expected. You can enter your own price or retry.',
};
const UNAVAILABLE = 'Valuation is temporarily unavailable. You can still enter your own price.';

export function createValuationStore(wizard: SellWizard) {
  const listingId = wizard.edited?.listing.id;
  const store = createStore<Valuation>(() => ({
    journeyId: '',
    error: null,
    ...(wizard.valuation ?? { key: null, quote: null }),
  }));
  /** While the price field is focused, `fillIn` waits, as the seller may be typing. */
  let isPriceFocused = false;
  let isFillInPending = false;

  const getVehicleKey = (form: SellForm) => nativeQuoteKey({ ...form, listingId });

  /** Does nothing if the vehicle's valuation is already loaded or loading. */
  async function requestValuation(): Promise<void> {
    const form = wizard.getForm();
    const make = form.make.trim();
    const model = form.model.trim();
    const year = parseNumber(form.year, { min: 1950, whole: true });
    const mileage = parseNumber(form.mileage, { whole: true });
    if (!isValuationOffered(form) || !make || !model || year === null || mileage === null) {
      return store.setState({ key: null, journeyId: '', quote: null, error: null });
    }
    const previous = store.getState();
    const key = getVehicleKey(form);
    if (previous.key === key && !previous.error) return;
    const journeyId = previous.key === key && previous.journeyId ? previous.journeyId : createUuid();
    store.setState({ key, journeyId, quote: null, error: null });
    const result = await getVehicleValuation({
      make,
      model,
      year,
      mileage,
      excludeListingId: listingId,
      valuationId: journeyId,
      registration: form.vrm,
    }).then(
      (quote) => (validServerQuote(quote) ? { quote } : { error: UNAVAILABLE }),
      ({ message }: Error) => ({ error: errorMessages[message] ?? UNAVAILABLE }),
    );
    // Ignore the response if `requestValuation` was called with other vehicle details in the meantime.
    if (store.getState().journeyId === journeyId) store.setState(result);
  }

  /**
   * Also records the vehicle and the selling method in `filledIn`, so that `fillIn` can detect outdated
   * prices.
   */
  function fillInPrices(prices: Partial<SellForm>): void {
    const { vrm, make, model, year, mileage, listingType } = wizard.getForm();
    wizard.fillIn({ vrm, make, model, year, mileage, listingType, ...prices });
  }

  /**
   * Replaces the price with the valuation, even if the seller has typed one. For retail, also clears the minimum
   * price. For a new auction listing, also replaces the reserve price.
   */
  function applyValuationGuide(): void {
    const { quote } = store.getState();
    if (!quote) return;
    const { price, reservePrice } = toPriceAnswers(quote, wizard.getForm());
    if (reservePrice === undefined) fillInPrices({ price, priceMin: '' });
    else fillInPrices(wizard.edited ? { price } : { price, reservePrice });
  }

  /**
   * For new listings, fills in the price if it is empty, or unchanged since it was filled in for another vehicle
   * or selling method. At auction, then does the same with the reserve price.
   */
  function fillIn(): void {
    isFillInPending = isPriceFocused;
    if (isPriceFocused) return;
    const { form, filledIn } = wizard.getState();
    const { quote } = store.getState();
    const isOutdated =
      form.listingType !== filledIn.listingType ||
      getVehicleKey(form) !== getVehicleKey({ ...form, ...filledIn });
    const mayFillIn = (name: 'price' | 'reservePrice') =>
      !form[name].trim() || (isOutdated && form[name] === filledIn[name]);
    if (!quote || wizard.edited || !mayFillIn('price')) return;
    const { price, reservePrice } = toPriceAnswers(quote, form);
    fillInPrices(
      reservePrice !== undefined && mayFillIn('reservePrice') ? { price, reservePrice } : { price },
    );
  }

  function setPriceFocused(isFocused: boolean): void {
    isPriceFocused = isFocused;
    if (isFillInPending) fillIn();
  }

  return { ...store, getVehicleKey, requestValuation, applyValuationGuide, fillIn, setPriceFocused };
}
