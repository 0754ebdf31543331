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
const wizardWith = (answers: Partial<SellForm> = {}) => createSellWizard(sampleForm(photos, answers));
const step = (wizard: SellWizard) => wizard.getState().currentStep;
const notice = (wizard: SellWizard) => wizard.getState().missingFieldNotice;
const told = () => jest.mocked(alert).mock.lastCall?.[0].title;

test.each([
  ['retail', {}, ['MEDIA', 'PRICING', 'REVIEW', 'REVIEW']],
  [
    'auction',
    { listingType: 'AUCTION', reservePrice: '9000' } as const,
    ['MEDIA', 'PRICING', 'AUCTION', 'REVIEW'],
  ],
])('the steps of a %s listing', (_, answers, steps) => {
  const wizard = wizardWith(answers);
  const taken = steps.map(() => {
    handleNext(wizard);
    return step(wizard);
  });
  expect(taken).toEqual(steps);
  expect(goToPreviousStep(wizard)).toBe(true);
  expect(step(wizard)).not.toBe('REVIEW');
  goToStep(wizard, 'DETAILS');
  expect(goToPreviousStep(wizard)).toBe(false);
});

test('a step that isn’t complete names the first field, and shows all that is wrong', () => {
  const wizard = wizardWith({ make: '', vrm: '', doors: '1' });
  handleNext(wizard);
  expect(step(wizard)).toBe('DETAILS');
  expect(notice(wizard)).toEqual({ field: 'vrm', message: 'Enter a valid registration' });
  expect(getVisibleFieldError(wizard, 'doors')).toMatch(/between 2 and 8/);
});

test.each([
  ['DETAILS', { title: '' }, 'Review vehicle details'],
  ['PRICING', { price: '' }, 'Review pricing'],
  ['AUCTION', { listingType: 'AUCTION', reservePrice: '' }, 'Review auction settings'],
  ['REVIEW', { images: photos.slice(3) }, 'More Photos Needed'],
  ['REVIEW', {}, undefined],
] as const)('before publishing the seller is led to what is wrong: %s', (where, answers, title) => {
  const wizard = wizardWith(answers as Partial<SellForm>);
  goToStep(wizard, 'REVIEW');
  expect(checkReadyToPublish(wizard)).toBe(title === undefined);
  expect(told()).toBe(title);
  expect(step(wizard)).toBe(where);
});

test('a Cat B vehicle is only sold at auction', () => {
  const wizard = wizardWith({ writeOffCat: 'CAT_B' });
  handleNext(wizard);
  expect([step(wizard), told()]).toEqual(['DETAILS', 'Auction Only']);
  wizard.change({ listingType: 'AUCTION' });
  handleNext(wizard);
  expect(step(wizard)).toBe('MEDIA');
});

test('an edit can’t choose the auction, and says what leads there', () => {
  const form = sampleForm(photos);
  const wizard = createSellWizard({ ...form, writeOffCat: 'CAT_B' }, { edited: { listing, form } });
  handleNext(wizard);
  expect(jest.mocked(alert).mock.lastCall?.[0].message).toMatch(/Withdraw this listing/);
});

test('nothing moves while a damage is being reported, or the listing is being sent', () => {
  const wizard = wizardWith();
  goToStep(wizard, 'MEDIA');
  wizard.setState({ damageReportOpen: true });
  handleNext(wizard);
  goToPreviousStep(wizard);
  wizard.setState({ damageReportOpen: false, publishing: true });
  goToPreviousStep(wizard);
  expect(step(wizard)).toBe('MEDIA');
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

  const missing = (answers: Partial<SellForm>) => {
    wizard.change(answers);
    return checkReadyToPublish(wizard) ? null : notice(wizard)?.field;
  };
  expect(missing({ mechanicalIssues: 'yes' })).toBe('mechanicalIssues');
  // The declaration is about the details, so it is given anew with them.
  expect(missing({ mechanicalIssues: 'Oil leak' })).toBe('declAcknowledged');
  expect(missing({ declAcknowledged: true })).toBeNull();
});
