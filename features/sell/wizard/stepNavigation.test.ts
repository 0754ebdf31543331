import type { ApiListing } from '@/data/listings/apiListing';
import { alert } from '@/platform/dialog';
import { getVisibleFieldError } from './fieldErrors';
import type { SellForm } from './form/sellForm';
import { checkReadyToPublish } from './publishing/checkReadyToPublish';
import { sampleForm } from './sampleForm';
import { createSellWizard, type SellWizard } from './sellWizard';
import { goToPreviousStep, goToStep, handleNext } from './stepNavigation';

jest.mock('@/platform/dialog');
beforeEach(() => jest.clearAllMocks());

const photos = Array.from({ length: 10 }, (_, index) => `https://photos.example/${index}.jpg`);
const listing = { id: 'l1', status: 'ACTIVE' } as ApiListing;
const createWizard = (answers: Partial<SellForm> = {}) => createSellWizard(sampleForm(photos, answers));
const getStep = (wizard: SellWizard) => wizard.getState().currentStep;
const getNotice = (wizard: SellWizard) => wizard.getState().missingFieldNotice;
const getAlertTitle = () => jest.mocked(alert).mock.lastCall?.[0].title;

test.each([
  ['retail', {}, ['MEDIA', 'PRICING', 'REVIEW', 'REVIEW']],
  [
    'auction',
    { listingType: 'AUCTION', reservePrice: '9000' } as const,
    ['MEDIA', 'PRICING', 'AUCTION', 'REVIEW'],
  ],
])('the steps of a %s listing', (_, answers, steps) => {
  const wizard = createWizard(answers);
  const visitedSteps = steps.map(() => {
    handleNext(wizard);
    return getStep(wizard);
  });
  expect(visitedSteps).toEqual(steps);
  expect(goToPreviousStep(wizard)).toBe(true);
  expect(getStep(wizard)).not.toBe('REVIEW');
  goToStep(wizard, 'DETAILS');
  expect(goToPreviousStep(wizard)).toBe(false);
});

test('a step that isn’t complete names the first field, and shows all that is wrong', () => {
  const wizard = createWizard({ make: '', vrm: '', doors: '1' });
  handleNext(wizard);
  expect(getStep(wizard)).toBe('DETAILS');
  expect(getNotice(wizard)).toEqual({ field: 'vrm', message: 'Enter a valid registration' });
  expect(getVisibleFieldError(wizard, 'doors')).toMatch(/between 2 and 8/);
});

test.each([
  ['DETAILS', { title: '' }, 'Review vehicle details'],
  ['PRICING', { price: '' }, 'Review pricing'],
  ['AUCTION', { listingType: 'AUCTION', reservePrice: '' }, 'Review auction settings'],
  ['REVIEW', { images: photos.slice(3) }, 'More Photos Needed'],
  ['REVIEW', {}, undefined],
] as const)('before publishing the seller is led to what is wrong: %s', (expectedStep, answers, title) => {
  const wizard = createWizard(answers as Partial<SellForm>);
  goToStep(wizard, 'REVIEW');
  expect(checkReadyToPublish(wizard)).toBe(title === undefined);
  expect(getAlertTitle()).toBe(title);
  expect(getStep(wizard)).toBe(expectedStep);
});

test('a Cat B vehicle is only sold at auction', () => {
  const wizard = createWizard({ writeOffCat: 'CAT_B' });
  handleNext(wizard);
  expect([getStep(wizard), getAlertTitle()]).toEqual(['DETAILS', 'Auction Only']);
  wizard.change({ listingType: 'AUCTION' });
  handleNext(wizard);
  expect(getStep(wizard)).toBe('MEDIA');
});

test('an edit can’t choose the auction, and says what leads there', () => {
  const form = sampleForm(photos);
  const wizard = createSellWizard({ ...form, writeOffCat: 'CAT_B' }, { edited: { listing, form } });
  handleNext(wizard);
  expect(jest.mocked(alert).mock.lastCall?.[0].message).toMatch(/Withdraw this listing/);
});

test('nothing moves while a damage is being reported, or the listing is being sent', () => {
  const wizard = createWizard();
  goToStep(wizard, 'MEDIA');
  wizard.setState({ damageReportOpen: true });
  handleNext(wizard);
  goToPreviousStep(wizard);
  wizard.setState({ damageReportOpen: false, publishing: true });
  goToPreviousStep(wizard);
  expect(getStep(wizard)).toBe('MEDIA');
  expect(alert).toHaveBeenCalledTimes(2);
});

test('an edit asks for nothing that it can’t change', () => {
  const form = sampleForm(photos.slice(6), { listingType: 'AUCTION', reservePrice: '' });
  const wizard = createSellWizard({ ...form, vrm: 'Q', price: '' }, { edited: { listing, form } });
  expect(checkReadyToPublish(wizard)).toBe(true);
  wizard.change({ images: form.images.slice(1) });
  expect(checkReadyToPublish(wizard)).toBe(false);
});

test('an edit asks for nothing that the listing never had, until it is touched', () => {
  const form = sampleForm(photos, {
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
  // The declaration is about the details, so it is given anew with them.
  expect(findMissingField({ mechanicalIssues: 'Oil leak' })).toBe('declAcknowledged');
  expect(findMissingField({ declAcknowledged: true })).toBeNull();
});
