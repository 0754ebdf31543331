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
import { isCaravanOrCampervan } from '@/features/sell/wizard/form/vehicleWords';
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

const profileOf = ({ numberOfKeys, writeOffCat, damageRecords, ...form }: SellForm): VehicleProfile => ({
  ...form,
  numberOfKeys: Number(numberOfKeys),
  writeOffCategory: writeOffCat,
  exteriorGrade: computeExteriorGradeFromDefectCount(damageRecords.length),
});

/** What the form takes over from a guide, for the chosen way of selling. */
function answersFrom(quote: VehicleValuation, form: SellForm): { price: string; reservePrice?: string } {
  const { auction, retail } = applyVehicleValuationAdjustments(quote, profileOf(form));
  return form.listingType === 'AUCTION'
    ? { price: String(auction.marketValue), reservePrice: String(auction.suggestedReserve) }
    : { price: String(retail.suggestedAsking) };
}

/** The guide price of the vehicle as the seller describes it. */
export const guidePrice = (quote: VehicleValuation, form: SellForm): number =>
  Number(answersFrom(quote, form).price);

const failures: Record<string, string> = {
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
  let isWriting = false;
  let isHeldBack = false;

  const keyOf = (form: SellForm) => nativeQuoteKey({ ...form, listingId });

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
    const held = store.getState();
    const key = keyOf(form);
    if (held.key === key && !held.error) return;
    const journeyId = held.key === key && held.journeyId ? held.journeyId : createUuid();
    store.setState({ key, journeyId, quote: null, error: null });
    const answer = await getVehicleValuation({
      make,
      model,
      year,
      mileage,
      excludeListingId: listingId,
      valuationId: journeyId,
      registration: form.vrm,
    }).then(
      (quote) => (validServerQuote(quote) ? { quote } : { error: UNAVAILABLE }),
      ({ message }: Error) => ({ error: failures[message] ?? UNAVAILABLE }),
    );
    // Meanwhile it may be another vehicle.
    if (store.getState().journeyId === journeyId) store.setState(answer);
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
    const { price, reservePrice } = answersFrom(quote, wizard.getForm());
    if (reservePrice === undefined) fillInPrices({ price, priceMin: '' });
    else fillInPrices(wizard.edited ? { price } : { price, reservePrice });
  }

  /** Fills in what the seller has left empty, and brings up to date what an earlier guide has filled in. */
  function fillIn(): void {
    isHeldBack = isWriting;
    if (isWriting) return;
    const { form, filledIn } = wizard.getState();
    const { quote } = store.getState();
    const isForAnother =
      form.listingType !== filledIn.listingType || keyOf(form) !== keyOf({ ...form, ...filledIn });
    const isOpen = (name: 'price' | 'reservePrice') =>
      !form[name].trim() || (isForAnother && form[name] === filledIn[name]);
    if (!quote || wizard.edited || !isOpen('price')) return;
    const { price, reservePrice } = answersFrom(quote, form);
    fillInPrices(reservePrice !== undefined && isOpen('reservePrice') ? { price, reservePrice } : { price });
  }

  /** Tells that the seller has come to the price's field, or left it. */
  function setWriting(isNow: boolean): void {
    isWriting = isNow;
    if (isHeldBack) fillIn();
  }

  return { ...store, keyOf, requestValuation, applyValuationGuide, fillIn, setWriting };
}
