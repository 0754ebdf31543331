/*
 * Checks when the valuation store requests a quote and when it may write prices into the form. The
 * tests use a real wizard and the real price adjustments, and mock only the request. No component
 * is rendered, so each test itself makes the calls that `ValuationSection` makes in its effects:
 * first `requestValuation`, then `fillIn`. Calling `fillIn` before the quote has arrived would
 * change nothing.
 */
import { getVehicleValuation } from '@/features/sell/valuation/valuationApi';
import { restoreDraft, toDraft } from '@/features/sell/wizard/draft/draftForm';
import { EMPTY_SELL_FORM } from '@/features/sell/wizard/form/formValues';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import { createSellWizard } from '@/features/sell/wizard/sellWizard';
import { createTestForm } from '@/features/sell/wizard/testForm';
import { createValuationStore } from './valuationStore';

jest.mock('@/features/sell/valuation/valuationApi');
const getValuationMock = jest.mocked(getVehicleValuation);

/**
 * With a `low` of 10,000, the auction value is 10,000 and the retail asking price 12,000. The
 * reserve isn't part of the quote, as the adjustment step adds it.
 */
const createQuote = (low: number) => ({
  low,
  auction: { marketValue: low },
  retail: { suggestedAsking: low * 1.2 },
});

/** The adjustment factor for these answers is 1. */
const neutralAnswers = {
  price: '',
  priceMin: '',
  condition: 'GOOD',
  owners: '3',
  serviceHistory: '',
  writeOffCat: 'NONE',
  transmission: '',
  fuelType: 'PETROL',
  variant: '',
  doors: '4',
  features: [],
  isImported: false,
  ulezCompliant: null,
  euroStandard: '',
  damageRecords: [],
};

// The reset also drops results queued with `mockResolvedValueOnce`, so that one test can't pass
// them on to the next.
beforeEach(() => {
  getValuationMock.mockReset();
  getValuationMock.mockResolvedValue(createQuote(10_000));
});

/**
 * The empty prices in `neutralAnswers` allow `fillIn` to write. Each call creates a new wizard and
 * so a new valuation store.
 */
function openWizard(answers: Partial<SellForm> = {}) {
  const wizard = createSellWizard(createTestForm([], { ...neutralAnswers, ...answers }));
  return { wizard, valuation: wizard.getStore(createValuationStore) };
}

test('fills in a price only after the price field has lost focus', async () => {
  const { wizard, valuation } = openWizard();
  valuation.setPriceFocused(true);
  await valuation.requestValuation();
  // The price has focus, so this call only marks the fill-in as pending. Losing the focus then
  // runs it.
  valuation.fillIn();
  expect(wizard.getForm().price).toBe('');
  valuation.setPriceFocused(false);
  expect(wizard.getForm().price).toBe('12000');

  // A price that the seller has deleted stays empty.
  valuation.setPriceFocused(true);
  wizard.change({ price: '' });
  // Nothing is pending any more, so losing the focus again doesn't call `fillIn`.
  valuation.setPriceFocused(false);
  expect(wizard.getForm().price).toBe('');
});

test('fills in a price, and updates it for another vehicle or method until the seller changes it', async () => {
  const { wizard, valuation } = openWizard();
  await valuation.requestValuation();
  valuation.fillIn();
  expect(wizard.getForm()).toMatchObject({ price: '12000', priceMin: '', reservePrice: '' });

  // The price still equals the one filled in for retail, and the method now differs, so `fillIn`
  // may replace it.
  wizard.change({ listingType: 'AUCTION' });
  valuation.fillIn();
  // The reserve is 95% of the value and the opening bid 70%. The valuation store doesn't write
  // `startingBid`; the wizard sets it when the price changes.
  expect(wizard.getForm()).toMatchObject({ price: '10000', reservePrice: '9500', startingBid: '7000' });

  // Changing the condition doesn't change a price that was filled in.
  wizard.change({ condition: 'EXCELLENT' });
  valuation.fillIn();
  expect(wizard.getForm()).toMatchObject({ price: '10000', reservePrice: '9500' });

  // Applies to the next request only. The one after it, for a mileage of 45210, gets the default
  // quote of 10,000 again.
  getValuationMock.mockResolvedValueOnce(createQuote(20_000));
  wizard.change({ mileage: '4521', condition: 'GOOD' });
  await valuation.requestValuation();
  valuation.fillIn();
  expect(wizard.getForm()).toMatchObject({ price: '20000', reservePrice: '19000', startingBid: '14000' });
  wizard.change({ mileage: '45210' });
  await valuation.requestValuation();
  valuation.fillIn();

  wizard.change({ listingType: 'CLASSIFIED' });
  valuation.fillIn();
  // Going to retail and back must leave the reserve recognisable as filled in, although retail has
  // no reserve of its own.
  wizard.change({ listingType: 'AUCTION', condition: 'GOOD' });
  valuation.fillIn();
  expect(wizard.getForm()).toMatchObject({ price: '10000', reservePrice: '9500' });

  // The typed prices no longer match the filled-in ones, so they survive the change of method that
  // follows.
  wizard.change({ price: '9,000', reservePrice: '8000', condition: 'EXCELLENT' });
  wizard.change({ listingType: 'CLASSIFIED', priceMin: '8500' });
  valuation.fillIn();
  expect(wizard.getForm()).toMatchObject({ price: '9,000', priceMin: '8500' });
  // Unlike `fillIn`, this replaces a typed price. Excellent condition raises 12,000 by 3% to
  // 12,360. The minimum is cleared, but the reserve stays, as a retail guide has none.
  valuation.applyValuationGuide();
  expect(wizard.getForm()).toMatchObject({ price: '12360', priceMin: '', reservePrice: '8000' });
});

test('updates a filled-in price for another selling method, even after resuming the draft', async () => {
  const { wizard, valuation } = openWizard();
  await valuation.requestValuation();
  valuation.fillIn();
  const resumedWizard = createSellWizard(EMPTY_SELL_FORM);
  // The draft must keep the record of filled-in values through JSON. Without it, 12000 would look
  // like a price the seller had typed and would stay.
  resumedWizard.setState({ ...restoreDraft(JSON.parse(JSON.stringify(toDraft(wizard.getState())))) });
  resumedWizard.change({ listingType: 'AUCTION' });
  const resumedValuation = resumedWizard.getStore(createValuationStore);
  await resumedValuation.requestValuation();
  resumedValuation.fillIn();
  expect(resumedWizard.getForm()).toMatchObject({ price: '10000', startingBid: '7000' });
});

test('requests one valuation for each vehicle, and uses the same id for a retry', async () => {
  const { wizard, valuation } = openWizard({ mileage: '45,000 miles' });
  await valuation.requestValuation();
  // The vehicle is the same and there was no error, so this call returns without a request.
  await valuation.requestValuation();
  expect(getValuationMock).toHaveBeenCalledTimes(1);
  expect(getValuationMock.mock.lastCall?.[0]).toMatchObject({
    year: 2019,
    mileage: 45_000,
    registration: 'KY19ZRD',
  });

  getValuationMock.mockRejectedValue(new Error('VALUATION_TIMEOUT'));
  // Another mileage means another vehicle key, and therefore a new id.
  wizard.change({ mileage: '60000' });
  await valuation.requestValuation();
  expect(valuation.getState()).toMatchObject({
    quote: null,
    error: expect.stringMatching(/longer than expected/),
  });
  getValuationMock.mockResolvedValue(createQuote(8000));
  // The stored error lets this call through although the vehicle is unchanged, and the id of the
  // failed request is used again.
  await valuation.requestValuation();
  expect(valuation.getState()).toMatchObject({ quote: { low: 8000 }, error: null });
  const [first, second, third] = getValuationMock.mock.calls.map(([request]) => request.valuationId);
  expect(second).not.toBe(first);
  expect(third).toBe(second);
});

test('ignores a late response for the previous vehicle', async () => {
  const { wizard, valuation } = openWizard();
  // Replaced by the promise's `resolve` below, so that the test decides when the first response
  // arrives.
  let sendQuote = (_: ReturnType<typeof createQuote>) => {};
  getValuationMock.mockReturnValueOnce(
    new Promise((resolve) => {
      sendQuote = resolve;
    }),
  );
  // Not awaited, but it runs up to the request at once, so the old vehicle's id is stored before
  // the model changes.
  const slowRequest = valuation.requestValuation();
  wizard.change({ model: 'Polo' });
  await valuation.requestValuation();
  // By now the store holds the id of the second request, so this quote of 50,000 is dropped.
  sendQuote(createQuote(50_000));
  await slowRequest;
  expect(valuation.getState().quote?.low).toBe(10_000);
});

// Each row breaks one condition: a year before 1950, a blank model, no mileage, a campervan, and a
// vehicle that isn't a car.
test.each<[Partial<SellForm>]>([
  [{ year: '1949' }],
  [{ model: ' ' }],
  [{ mileage: '' }],
  [{ bodyType: 'CAMPERVAN' }],
  [{ vehicleType: 'MOTORCYCLE' }],
])('requests no valuation for a vehicle with %j', async (answers) => {
  const { valuation } = openWizard(answers);
  await valuation.requestValuation();
  expect(getValuationMock).not.toHaveBeenCalled();
});

test('uses the previous screen’s valuation until the vehicle changes', async () => {
  // The wizard passes on this quote together with its vehicle key, so the first request finds the
  // vehicle already valued.
  const wizard = createSellWizard(createTestForm([], neutralAnswers), { valuation: createQuote(7000) });
  const valuation = wizard.getStore(createValuationStore);
  await valuation.requestValuation();
  expect(valuation.getState().quote?.low).toBe(7000);
  expect(getValuationMock).not.toHaveBeenCalled();
  // The registration is part of the vehicle key, so changing it alone makes the earlier quote
  // outdated.
  wizard.change({ vrm: 'AB12CDE' });
  await valuation.requestValuation();
  expect(valuation.getState().quote?.low).toBe(10_000);
});
