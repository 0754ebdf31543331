/*
 * Checks the round trip between a wizard's state and its stored draft: `toDraft` flattens the
 * state into one object, and `restoreDraft` rebuilds the state from it, or returns null when
 * nothing is worth resuming. Most cases hand `restoreDraft` a plain object, often with only a few
 * answers, so they also cover how absent answers are filled in and how the step to resume is
 * chosen.
 */
import { EMPTY_SELL_FORM } from '@/features/sell/wizard/form/formValues';
import { createSellWizard } from '@/features/sell/wizard/sellWizard';
import { createTestForm } from '@/features/sell/wizard/testForm';
import { restoreDraft, toDraft } from './draftForm';

const photos = ['https://photos.example/1.jpg#vl-photo=cover,50,50,1.00,INTERIOR'];
/**
 * Leaves only what survives as JSON: undefined properties vanish, for example.
 */
const toStoredDraft = (draft: object) => JSON.parse(JSON.stringify(draft));

test('resumes the form as it was, except for the declaration', () => {
  const wizard = createSellWizard(createTestForm(photos));
  const saved = { vrm: 'KY19ZRD', since: 5, listingId: 'l1' };
  const filledIn = { price: '12500' };
  wizard.setState({ currentStep: 'PRICING', saved, filledIn });
  // The steps up to PRICING have no errors, so the step stays the same and no field starts out as
  // touched.
  expect(restoreDraft(toStoredDraft(toDraft(wizard.getState())))).toEqual({
    form: { ...wizard.getForm(), declAcknowledged: false },
    filledIn,
    currentStep: 'PRICING',
    saved,
    touchedFields: new Set(),
  });
});

// A registration and a listing type are among the ignored fields, so they need a `lastStep` above
// 1 to count. A description or a caravan body type differs from the empty form and counts at once.
test.each([
  ['nothing', {}, false],
  ['only a registration', { vrm: 'AB12CDE', listingType: 'AUCTION', lastStep: 1 }, false],
  ['a description', { description: 'One owner' }, true],
  ['a caravan', { bodyType: 'CARAVAN' }, true],
  ['a later step', { lastStep: 2 }, true],
])('a draft with %s can be resumed: %s', (_, draft, expected) => {
  expect(restoreDraft(draft) !== null).toBe(expected);
});

// `lastStep` counts from 1 and is capped at the number of steps, so 9 ends at REVIEW just as 4
// does. An error in an earlier or current step wins: with an empty price, 4 leads to PRICING.
test.each([
  ['a complete listing', {}, 4, 'REVIEW'],
  ['an unknown step', {}, 9, 'REVIEW'],
  ['missing details', { description: '' }, 3, 'DETAILS'],
  ['a missing price', { price: '' }, 4, 'PRICING'],
  [
    'an auction whose start has passed',
    { listingType: 'AUCTION', auctionStartMode: 'SCHEDULED', auctionStartDate: '2024-01-01 10:00' },
    5,
    'AUCTION',
  ],
])('a draft with %s resumes at the right step', (_, answers, lastStep, currentStep) => {
  const resumed = restoreDraft({ ...createTestForm(photos), reservePrice: '9000', ...answers, lastStep });
  expect(resumed).toMatchObject({ currentStep });
});

test('loads a draft of an older app version, except for the id of its saved listing', () => {
  // The photo order names c, b and a photo that is in neither list. The result keeps c and b in
  // that order, drops the unknown one, and puts a, which the order leaves out, at the end.
  const oldDraft = {
    vrm: 'AB12CDE',
    make: 'Kia',
    colour: 'Red',
    savedListingId: 'l1',
    savedAuctionCreated: true,
    exteriorImages: ['https://photos.example/a.jpg', 'https://photos.example/b.jpg'],
    interiorImages: ['https://photos.example/c.jpg'],
    photoOrder: [
      'https://photos.example/c.jpg',
      'https://photos.example/b.jpg',
      'https://photos.example/gone.jpg',
    ],
  };
  const toPhoto = (name: string, group: string) =>
    `https://photos.example/${name}.jpg#vl-photo=cover,50,50,1.00,${group}`;
  expect(restoreDraft(oldDraft)).toMatchObject({
    form: {
      ...EMPTY_SELL_FORM,
      vrm: 'AB12CDE',
      make: 'Kia',
      color: 'Red',
      minIncrement: '100',
      images: [toPhoto('c', 'INTERIOR'), toPhoto('b', 'EXTERIOR'), toPhoto('a', 'EXTERIOR')],
    },
    // The saved listing is found by its registration instead.
    saved: { vrm: 'AB12CDE', since: 0 },
  });
  // Without a registration there is nothing to search by, so no saved listing is assumed.
  expect(restoreDraft({ bodyType: 'CARAVAN', savedListingId: 'l1' })?.saved).toBeNull();
});
