import type { ApiListing } from '@/data/listings/apiListing';
import { alert } from '@/platform/dialog';
import { getVisibleFieldError } from './fieldErrors';
import type { SellForm } from './form/sellForm';
import { checkReadyToPublish } from './publishing/checkReadyToPublish';
import { createSellWizard, type SellWizard } from './sellWizard';
import { goToPreviousStep, goToStep, handleNext } from './stepNavigation';
import { createTestForm } from './testForm';

jest.mock('@/platform/dialog');
beforeEach(() => jest.clearAllMocks());

const photos = Array.from({ length: 10 }, (_, index) => `https://photos.example/${index}.jpg`);
const listing = { id: 'l1', status: 'ACTIVE' } as ApiListing;
const createWizard = (answers: Partial<SellForm> = {}) => createSellWizard(createTestForm(photos, answers));
const getCurrentStep = (wizard: SellWizard) => wizard.getState().currentStep;
const getNotice = (wizard: SellWizard) => wizard.getState().missingFieldNotice;
const getAlertTitle = () => jest.mocked(alert).mock.lastCall?.[0].title;

test.each([
  ['retail', {}, ['MEDIA', 'PRICING', 'REVIEW', 'REVIEW']],
  [
    'auction',
    { listingType: 'AUCTION', reservePrice: '9000' } as const,
    ['MEDIA', 'PRICING', 'AUCTION', 'REVIEW'],
  ],
])('goes through the steps of a %s listing in order', (_, answers, steps) => {
  const wizard = createWizard(answers);
  const visitedSteps = steps.map(() => {
    handleNext(wizard);
    return getCurrentStep(wizard);
  });
  expect(visitedSteps).toEqual(steps);
  expect(goToPreviousStep(wizard)).toBe(true);
  expect(getCurrentStep(wizard)).not.toBe('REVIEW');
  goToStep(wizard, 'DETAILS');
  expect(goToPreviousStep(wizard)).toBe(false);
});

test('an incomplete step names its first invalid field, and shows all errors', () => {
  const wizard = createWizard({ make: '', vrm: '', doors: '1' });
  handleNext(wizard);
  expect(getCurrentStep(wizard)).toBe('DETAILS');
  expect(getNotice(wizard)).toEqual({ field: 'vrm', message: 'Enter a valid registration' });
  expect(getVisibleFieldError(wizard, 'doors')).toMatch(/between 2 and 8/);
});

test.each([
  ['DETAILS', { title: '' }, 'Review vehicle details'],
  ['PRICING', { price: '' }, 'Review pricing'],
  ['AUCTION', { listingType: 'AUCTION', reservePrice: '' }, 'Review auction settings'],
  ['REVIEW', { images: photos.slice(3) }, 'More Photos Needed'],
  ['REVIEW', {}, undefined],
] as const)('the check before publishing opens the step %s', (expectedStep, answers, title) => {
  const wizard = createWizard(answers as Partial<SellForm>);
  goToStep(wizard, 'REVIEW');
  expect(checkReadyToPublish(wizard)).toBe(title === undefined);
  expect(getAlertTitle()).toBe(title);
  expect(getCurrentStep(wizard)).toBe(expectedStep);
});

test('a Cat B vehicle can only be sold at auction', () => {
  const wizard = createWizard({ writeOffCat: 'CAT_B' });
  handleNext(wizard);
  expect([getCurrentStep(wizard), getAlertTitle()]).toEqual(['DETAILS', 'Auction Only']);
  wizard.change({ listingType: 'AUCTION' });
  handleNext(wizard);
  expect(getCurrentStep(wizard)).toBe('MEDIA');
});

test('an edited retail listing can’t become an auction, and the dialog says what to do instead', () => {
  const form = createTestForm(photos);
  const wizard = createSellWizard({ ...form, writeOffCat: 'CAT_B' }, { edited: { listing, form } });
  handleNext(wizard);
  expect(jest.mocked(alert).mock.lastCall?.[0].message).toMatch(/Withdraw this listing/);
});

test('the step can’t change during a damage report or while publishing', () => {
  const wizard = createWizard();
  goToStep(wizard, 'MEDIA');
  wizard.setState({ damageReportOpen: true });
  handleNext(wizard);
  goToPreviousStep(wizard);
  wizard.setState({ damageReportOpen: false, publishing: true });
  goToPreviousStep(wizard);
  expect(getCurrentStep(wizard)).toBe('MEDIA');
  expect(alert).toHaveBeenCalledTimes(2);
});

test('an edit ignores errors in locked fields, but not removed photos', () => {
  const form = createTestForm(photos.slice(6), { listingType: 'AUCTION', reservePrice: '' });
  const wizard = createSellWizard({ ...form, vrm: 'Q', price: '' }, { edited: { listing, form } });
  expect(checkReadyToPublish(wizard)).toBe(true);
  wizard.change({ images: form.images.slice(1) });
  expect(checkReadyToPublish(wizard)).toBe(false);
});

test('an edit ignores errors that the listing already had, until the field is changed', () => {
  const form = createTestForm(photos, {
    mechanicalIssues: 'Not declared by seller',
    departedRelOther: '',
    doors: '',
    declAcknowledged: false,
  });
  const wizard = createSellWizard(form, { edited: { listing, form } });
  wizard.change({ price: '9000' });
  expect(checkReadyToPublish(wizard)).toBe(true);

  const findMissingField = (answers: Partial<SellForm>) => {
    wizard.change(answers);
    return checkReadyToPublish(wizard) ? null : getNotice(wizard)?.field;
  };
  expect(findMissingField({ mechanicalIssues: 'yes' })).toBe('mechanicalIssues');
  // An edit that changes the details needs a new confirmation of the declaration.
  expect(findMissingField({ mechanicalIssues: 'Oil leak' })).toBe('declAcknowledged');
  expect(findMissingField({ declAcknowledged: true })).toBeNull();
});
