/*
 * Tests the field table through the functions that use it: validation, building a form from a
 * prefill, clearing and updating dependent answers, and converting a form to an API body. Most
 * cases start from the shared `complete` form and override a few answers, so a failure points to
 * those answers. The forms are spread into new objects and never changed in place, which keeps the
 * tests independent of their order.
 */
import { createTestForm } from '@/features/sell/wizard/testForm';
import {
  applyDependentAnswers,
  createSellForm,
  EMPTY_SELL_FORM,
  fieldErrorRaw,
  getRegistrationDefaults,
  SELL_FIELD_ENTRIES,
} from './formValues';
import { fullListingBody, newListingBody } from './listingBody';
import type { SellFieldName, SellForm } from './sellForm';

/**
 * Ten is the minimum for vehicles other than caravans. `slice(1)` therefore leaves nine, one too
 * few, and `slice(9)` leaves one, which is enough for a caravan.
 */
const photos = Array.from({ length: 10 }, (_, index) => `https://photos.example/exterior/${index}.jpg`);
const complete = createTestForm(photos);
/**
 * Asks for the error of every field in the table, including ones that a case doesn't mention, and
 * keeps only the fields that have one.
 */
const getErrors = (form: SellForm) =>
  Object.fromEntries(
    SELL_FIELD_ENTRIES.flatMap(([name]) => [[name, fieldErrorRaw(form, name)]]).filter(([, error]) => error),
  );

/**
 * Contains a starting bid because `getErrors` doesn't call `applyDependentAnswers`, which would
 * otherwise set it from the price.
 */
const auction: Partial<SellForm> = { listingType: 'AUCTION', reservePrice: '11,000', startingBid: '8750' };
/**
 * Cutting the ISO text after 16 characters drops the seconds and the zone, so this UTC minute is
 * at most 30 seconds ahead and may already have passed.
 */
const startInHalfAMinute = new Date(Date.now() + 30_000).toISOString().slice(0, 16);

// Each row overrides answers of `complete` and lists the fields that must fail. The caravan row
// spreads `EMPTY_SELL_FORM` first, so nothing from `complete` can hide a missing answer.
test.each<[what: string, answers: Partial<SellForm>, wrong: Partial<Record<SellFieldName, RegExp>>]>([
  ['a complete car', {}, {}],
  ['a car at auction', auction, {}],
  [
    'numbers with units and separators',
    { price: '£12,500', mileage: '12,000 miles', doors: '05', bhp: '147.5bhp' },
    {},
  ],
  [
    'text that isn’t a valid number',
    { price: 'a lot', priceMin: '10k', mileage: 'few', doors: '2.5', seats: '0', bhp: 'plenty', year: '21' },
    {
      price: /valid asking price/,
      priceMin: /leave blank/,
      mileage: /non-negative/,
      doors: /2 and 8/,
      seats: /1 and 20/,
      bhp: /a number/,
      year: /2018/,
    },
  ],
  [
    'missing answers',
    {
      vrm: 'A',
      make: ' ',
      condition: '',
      stolenRecovered: null,
      declAcknowledged: false,
      departedRelOther: ' ',
    },
    {
      vrm: /valid registration/,
      make: /Required/,
      condition: /Required/,
      stolenRecovered: /Required/,
      declAcknowledged: /acknowledge/,
      departedRelSelect: /Required/,
    },
  ],
  ['a VIN with 16 characters', { vin: 'WVWZZZ1KZAW00000' }, { vin: /17/ }],
  ['a motorcycle without doors', { vehicleType: 'MOTORCYCLE', bodyType: '', doors: '', seats: '' }, {}],
  ['an HGV with a car’s body type', { vehicleType: 'HGV' }, { bodyType: /body type/ }],
  [
    'nine photos',
    { images: photos.slice(1) },
    { images: /^Add 1 more photo\(s\) to continue \(minimum 10\)\.$/ },
  ],
  [
    'a caravan with only the required answers',
    {
      ...EMPTY_SELL_FORM,
      bodyType: 'CARAVAN',
      title: 'Swift Sprite',
      location: 'Leeds',
      price: '8000',
      images: photos.slice(9),
      writeOffCat: 'NONE',
      stolenRecovered: false,
      outstandingFinance: false,
      isLegalKeeper: true,
      declAcknowledged: true,
    },
    {},
  ],
  [
    'an auction that starts too soon, with a Buy It Now price below the reserve',
    {
      ...auction,
      auctionStartMode: 'SCHEDULED',
      auctionStartDate: startInHalfAMinute,
      buyItNowPrice: '10999',
    },
    { auctionStartDate: /future start/, buyItNowPrice: /higher than the reserve/ },
  ],
  [
    'an auction without a market value',
    { ...auction, price: '', minIncrement: '0' },
    { price: /asking price/, startingBid: /Auction Value first/, minIncrement: /increment/ },
  ],
])('validates %s', (_, answers, expectedErrors) => {
  const errors = getErrors({ ...complete, ...answers });
  // Compares the names before the messages, so an unexpected error fails the case just as a
  // missing one does. Sorting makes the order of the fields irrelevant.
  expect(Object.keys(errors).sort()).toEqual(Object.keys(expectedErrors).sort());
  for (const [name, pattern] of Object.entries(expectedErrors)) expect(errors[name]).toMatch(pattern);
});

test('a new listing starts with the prefilled vehicle', () => {
  const prefill = {
    vrm: 'ab12 cde',
    make: 'BMW',
    model: 'M4',
    year: 2021,
    bodyType: 'Saloon',
    transmission: 'Auto',
    doors: 0,
  };
  // The expected values differ from the prefill where a field's `parse` or `applyDependentAnswers`
  // changes them: "Saloon" becomes SEDAN, and PREMIUM becomes FREE at auction. The 0 doors stay
  // "0" because `readForm` uses a default only for `null` and `undefined`.
  expect(createSellForm({ listingType: 'AUCTION', badgeTier: 'PREMIUM', prefill })).toEqual({
    ...EMPTY_SELL_FORM,
    listingType: 'AUCTION',
    badgeTier: 'FREE',
    vrm: 'AB12CDE',
    make: 'BMW',
    model: 'M4',
    year: '2021',
    bodyType: 'SEDAN',
    transmission: 'AUTOMATIC',
    doors: '0',
    title: '2021 BMW M4',
  });
  expect(createSellForm({ badgeTier: 'GOLD' }).badgeTier).toBe('BASIC');
  // A prefill can't set the price or the location.
  expect(createSellForm({ prefill: { price: 1, location: 'Leeds' } as object })).toEqual(EMPTY_SELL_FORM);
});

test('a new registration clears the vehicle’s data and prices, but not the seller’s texts and photos', () => {
  // `buyItNowPrice` gets a value first, so that finding it empty proves that it was cleared. The
  // defaults must be spread last to overwrite the answers.
  const next = { ...complete, buyItNowPrice: '13000', ...getRegistrationDefaults() };
  expect(next).toMatchObject({
    buyItNowPrice: '',
    make: '',
    mileage: '',
    vin: '',
    price: '',
    motHistory: [],
    markedForExport: null,
  });
  // `vrm` survives because `getRegistrationDefaults` leaves it out by name.
  const { vrm, title, description, features, condition, images } = complete;
  expect(next).toMatchObject({ vrm, title, description, features, condition, images });
});

test('a caravan’s listing leaves out fields that don’t apply, but contains all required ones', () => {
  const caravan = applyDependentAnswers({
    ...complete,
    bodyType: 'CARAVAN',
    deliveryAvailable: false,
    isDepartedSale: false,
  });
  // For a field that doesn't apply, `newListingBody` sends `notApplicableValue`. An empty text
  // there keeps the key in the body, whereas `undefined` would drop it.
  const requiredDefaults = { vrm: '', motStatus: '', taxDueDate: '', firstUsedDate: '', typeApproval: '' };
  const body = newListingBody(caravan);
  expect(body).toMatchObject({ ...requiredDefaults, bodyType: 'CARAVAN', videoUrls: complete.videoUrls });
  // The negated matcher fails as soon as one key matches the pattern, so not even one of these
  // fields may be present.
  expect(Object.keys(body)).not.toEqual(
    expect.arrayContaining([expect.stringMatching(/mileage|fuelType|bhp|motHistory|delivery|departed/i)]),
  );
  // An update has to name what it clears. The emptied `videoUrls` is left out by `newListingBody`,
  // and `fullListingBody` puts it back as `[]`.
  expect(fullListingBody({ ...caravan, videoUrls: [], ulezCompliant: null })).toMatchObject({
    ...requiredDefaults,
    mileage: null,
    ulezCompliant: null,
    deliveryAvailable: false,
    isDepartedSale: false,
    videoUrls: [],
    motHistory: [],
  });
});

test('sends whole numbers where the API requires them', () => {
  const answers = {
    bhp: '147.5',
    topSpeedMph: '143.9',
    torqueNm: '',
    co2Emissions: '0.5',
    combinedMpg: '57.6',
    deliveryPricePerMile: '0',
  };
  const body = newListingBody({ ...complete, ...answers });
  // Decimals are cut off, not rounded: 143.9 becomes 143 and 0.5 becomes 0. `combinedMpg` keeps
  // its decimals, and a price of 0 is sent as an answer.
  expect(body).toMatchObject({
    bhp: 147,
    topSpeedMph: 143,
    co2Emissions: 0,
    combinedMpg: 57.6,
    deliveryPricePerMile: 0,
  });
  expect(body).not.toHaveProperty('torqueNm');
});

test('rounds looked-up numbers to two decimals', () => {
  // `Math.round(147.512 * 100) / 100` gives 147.51 before the number becomes text.
  const { bhp } = createSellForm({ prefill: { bhp: 147.512 } });
  expect(bhp).toBe('147.51');
  expect(fieldErrorRaw({ ...complete, bhp }, 'bhp')).toBeNull();
});

test('updates answers that depend on others', () => {
  expect(applyDependentAnswers({ ...complete, listingType: 'AUCTION' })).toMatchObject({
    badgeTier: 'FREE',
    startingBid: '8750',
  });
  // Only the body type changes here, yet the package must end up as BASIC.
  expect(applyDependentAnswers({ ...complete, bodyType: 'CARAVAN' }).badgeTier).toBe('BASIC');
  expect(applyDependentAnswers({ ...complete, isDepartedSale: false, isLegalKeeper: true })).toMatchObject({
    departedRelSelect: '',
    departedRelOther: '',
    notOwnerRelSelect: '',
  });
});
