import { createStore } from 'zustand/vanilla';
import { createUuid } from '@/core/uuid';
import { computeExteriorGradeFromDefectCount } from '@/data/listings/catalogue/exteriorGrades';
import {
  applyVehicleValuationAdjustments,
  type VehicleProfile,
} from '@/features/sell/valuation/sellerAdjustments';
import { getVehicleValuation } from '@/features/sell/valuation/valuationApi';
import {
  nativeQuoteKey,
  type VehicleValuation,
  validServerQuote,
} from '@/features/sell/valuation/vehicleValuation';
import { readNumber } from '@/features/sell/wizard/form/fieldKinds';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import { isCaravanOrCampervan } from '@/features/sell/wizard/form/vehicleValues';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';

interface Valuation {
  /** The vehicle that it is about. */
  key: string | null;
  /** The same for every request about that vehicle. */
  journeyId: string;
  /** As the marketplace has given it, before the seller's own words count. */
  quote: VehicleValuation | null;
  error: string | null;
}

/** Only of cars is enough known to value them. */
export const canBeValued = (form: SellForm): boolean =>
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

/** What the form takes over from a guide, for the chosen way of selling. */
function toPriceAnswers(quote: VehicleValuation, form: SellForm): { price: string; reservePrice?: string } {
  const { auction, retail } = applyVehicleValuationAdjustments(quote, toVehicleProfile(form));
  return form.listingType === 'AUCTION'
    ? { price: String(auction.marketValue), reservePrice: String(auction.suggestedReserve) }
    : { price: String(retail.suggestedAsking) };
}

/** The guide price of the vehicle as the seller describes it. */
export const getGuidePrice = (quote: VehicleValuation, form: SellForm): number =>
  Number(toPriceAnswers(quote, form).price);

const errorMessages: Record<string, string> = {
  VALUATION_TIMEOUT:
    'Live market valuation is taking longer than expected. You can enter your own price or retry.',
};
const UNAVAILABLE = 'Valuation is temporarily unavailable. You can still enter your own price.';

/** What the vehicle is worth, and what of that stands in the form. */
export function createValuationStore(wizard: SellWizard) {
  const listingId = wizard.edited?.listing.id;
  const store = createStore<Valuation>(() => ({
    journeyId: '',
    error: null,
    ...(wizard.valuation ?? { key: null, quote: null }),
  }));
  /** The seller is in the price's field: a guide that came in now would mix with what they type. */
  let isPriceFocused = false;
  let isFillInPending = false;

  const getVehicleKey = (form: SellForm) => nativeQuoteKey({ ...form, listingId });

  /** Asks for the worth of the vehicle as it stands in the form, unless that is known or on its way. */
  async function requestValuation(): Promise<void> {
    const form = wizard.getForm();
    const make = form.make.trim();
    const model = form.model.trim();
    const year = readNumber(form.year, { min: 1950, whole: true });
    const mileage = readNumber(form.mileage, { whole: true });
    if (!canBeValued(form) || !make || !model || year === null || mileage === null) {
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
    // Meanwhile it may be another vehicle.
    if (store.getState().journeyId === journeyId) store.setState(result);
  }

  /** Notes with the prices which vehicle and which way of selling they are for: they follow these, and nothing else. */
  function fillInPrices(prices: Partial<SellForm>): void {
    const { vrm, make, model, year, mileage, listingType } = wizard.getForm();
    wizard.fillIn({ vrm, make, model, year, mileage, listingType, ...prices });
  }

  /** Puts the guide into the form, whatever stands there. The terms of an auction that is there already stay. */
  function applyValuationGuide(): void {
    const { quote } = store.getState();
    if (!quote) return;
    const { price, reservePrice } = toPriceAnswers(quote, wizard.getForm());
    if (reservePrice === undefined) fillInPrices({ price, priceMin: '' });
    else fillInPrices(wizard.edited ? { price } : { price, reservePrice });
  }

  /** Fills in what the seller has left empty, and brings up to date what an earlier guide has filled in. */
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

  /** Tells that the seller has come to the price's field, or left it. */
  function setPriceFocused(isFocused: boolean): void {
    isPriceFocused = isFocused;
    if (isFillInPending) fillIn();
  }

  return { ...store, getVehicleKey, requestValuation, applyValuationGuide, fillIn, setPriceFocused };
}
