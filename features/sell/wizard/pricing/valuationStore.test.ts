import { getVehicleValuation } from '@/features/sell/valuation/valuationApi';
import { draftOf, restoreDraft } from '@/features/sell/wizard/draft/draftForm';
import { EMPTY_SELL_FORM } from '@/features/sell/wizard/form/formValues';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import { sampleForm } from '@/features/sell/wizard/sampleForm';
import { createSellWizard } from '@/features/sell/wizard/sellWizard';
import { createValuationStore } from './valuationStore';

jest.mock('@/features/sell/valuation/valuationApi');
const ask = jest.mocked(getVehicleValuation);

const quoteOf = (low: number) => ({
  low,
  auction: { marketValue: low },
  retail: { suggestedAsking: low * 1.2 },
});

/** Nothing about this car changes its worth. */
const plain = {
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

beforeEach(() => {
  ask.mockReset();
  ask.mockResolvedValue(quoteOf(10_000));
});

function open(answers: Partial<SellForm> = {}) {
  const wizard = createSellWizard(sampleForm([], { ...plain, ...answers }));
  return { wizard, guide: wizard.part(createValuationStore) };
}

test('a guide that comes while the price is being typed waits until the field is left', async () => {
  const { wizard, guide } = open();
  guide.setWriting(true);
  await guide.requestValuation();
  guide.fillIn();
  expect(wizard.getForm().price).toBe('');
  guide.setWriting(false);
  expect(wizard.getForm().price).toBe('12000');

  // What has been emptied by hand stays empty.
  guide.setWriting(true);
  wizard.change({ price: '' });
  guide.setWriting(false);
  expect(wizard.getForm().price).toBe('');
});

test('the guide fills in a price, and follows the vehicle and the method until the seller names another', async () => {
  const { wizard, guide } = open();
  await guide.requestValuation();
  guide.fillIn();
  expect(wizard.getForm()).toMatchObject({ price: '12000', priceMin: '', reservePrice: '' });

  wizard.change({ listingType: 'AUCTION' });
  guide.fillIn();
  expect(wizard.getForm()).toMatchObject({ price: '10000', reservePrice: '9500', startingBid: '7000' });

  // How the seller describes the same vehicle moves no price behind their back.
  wizard.change({ condition: 'EXCELLENT' });
  guide.fillIn();
  expect(wizard.getForm()).toMatchObject({ price: '10000', reservePrice: '9500' });

  ask.mockResolvedValueOnce(quoteOf(20_000));
  wizard.change({ mileage: '4521', condition: 'GOOD' });
  await guide.requestValuation();
  guide.fillIn();
  expect(wizard.getForm()).toMatchObject({ price: '20000', reservePrice: '19000', startingBid: '14000' });
  wizard.change({ mileage: '45210' });
  await guide.requestValuation();
  guide.fillIn();

  wizard.change({ listingType: 'CLASSIFIED' });
  guide.fillIn();
  wizard.change({ listingType: 'AUCTION', condition: 'GOOD' });
  guide.fillIn();
  expect(wizard.getForm()).toMatchObject({ price: '10000', reservePrice: '9500' });

  wizard.change({ price: '9,000', reservePrice: '8000', condition: 'EXCELLENT' });
  wizard.change({ listingType: 'CLASSIFIED', priceMin: '8500' });
  guide.fillIn();
  expect(wizard.getForm()).toMatchObject({ price: '9,000', priceMin: '8500' });
  guide.applyValuationGuide();
  expect(wizard.getForm()).toMatchObject({ price: '12360', priceMin: '', reservePrice: '8000' });
});

test('a price of the guide still follows the method after the seller has left and come back', async () => {
  const { wizard, guide } = open();
  await guide.requestValuation();
  guide.fillIn();
  const resumed = createSellWizard(EMPTY_SELL_FORM);
  resumed.setState({ ...restoreDraft(JSON.parse(JSON.stringify(draftOf(wizard.getState())))) });
  resumed.change({ listingType: 'AUCTION' });
  const further = resumed.part(createValuationStore);
  await further.requestValuation();
  further.fillIn();
  expect(resumed.getForm()).toMatchObject({ price: '10000', startingBid: '7000' });
});

test('a vehicle is valued once, and again when it is another one', async () => {
  const { wizard, guide } = open({ mileage: '45,000 miles' });
  await guide.requestValuation();
  await guide.requestValuation();
  expect(ask).toHaveBeenCalledTimes(1);
  expect(ask.mock.lastCall?.[0]).toMatchObject({ year: 2019, mileage: 45_000, registration: 'KY19ZRD' });

  ask.mockRejectedValue(new Error('VALUATION_TIMEOUT'));
  wizard.change({ mileage: '60000' });
  await guide.requestValuation();
  expect(guide.getState()).toMatchObject({
    quote: null,
    error: expect.stringMatching(/longer than expected/),
  });
  ask.mockResolvedValue(quoteOf(8000));
  await guide.requestValuation();
  expect(guide.getState()).toMatchObject({ quote: { low: 8000 }, error: null });
  const [first, second, third] = ask.mock.calls.map(([request]) => request.valuationId);
  expect(second).not.toBe(first);
  expect(third).toBe(second);
});

test('a slow answer about the former vehicle changes nothing', async () => {
  const { wizard, guide } = open();
  let answer = (_: ReturnType<typeof quoteOf>) => {};
  ask.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const slow = guide.requestValuation();
  wizard.change({ model: 'Polo' });
  await guide.requestValuation();
  answer(quoteOf(50_000));
  await slow;
  expect(guide.getState().quote?.low).toBe(10_000);
});

test.each<[Partial<SellForm>]>([
  [{ year: '1949' }],
  [{ model: ' ' }],
  [{ mileage: '' }],
  [{ bodyType: 'CAMPERVAN' }],
  [{ vehicleType: 'MOTORCYCLE' }],
])('nothing is asked about a vehicle with %j', async (answers) => {
  const { guide } = open(answers);
  await guide.requestValuation();
  expect(ask).not.toHaveBeenCalled();
});

test('what the page before has found out isn’t asked again', async () => {
  const wizard = createSellWizard(sampleForm([], plain), { valuation: quoteOf(7000) });
  const guide = wizard.part(createValuationStore);
  await guide.requestValuation();
  expect(guide.getState().quote?.low).toBe(7000);
  expect(ask).not.toHaveBeenCalled();
  wizard.change({ vrm: 'AB12CDE' });
  await guide.requestValuation();
  expect(guide.getState().quote?.low).toBe(10_000);
});
