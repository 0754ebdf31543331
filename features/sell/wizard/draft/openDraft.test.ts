/*
 * Runs `openDraft` and its autosave against the shared draft store, with only the dialog mocked,
 * so that each test picks the seller's answer. Every form is opened for the same user, which is
 * why a draft left by one form is found by the next. Fake timers hold back the autosave pause
 * until a test runs them.
 */
import {
  detachSellWizardDraft,
  nativeSellerDraftKey,
  useSellWizardStore,
} from '@/features/sell/shared/sellDraftStore';
import { createSellForm } from '@/features/sell/wizard/form/formValues';
import { createSellWizard, type SellWizard } from '@/features/sell/wizard/sellWizard';
import { showDialog } from '@/platform/showDialog';
import { storage } from '@/platform/storage';
import { openDraft } from './openDraft';

jest.mock('@/platform/showDialog');
const showDialogMock = jest.mocked(showDialog);

const getDraft = () => useSellWizardStore.getState().draft;
const open = (wizard: SellWizard, isOpen = () => true) => openDraft(wizard, { userId: 'anna', isOpen });

beforeEach(() => {
  jest.useFakeTimers();
  // Also drops queued answers, so that one left unused can't answer a dialog in a later test.
  showDialogMock.mockReset();
});
afterEach(async () => {
  // The store outlives a test, so a draft left here would make the next test's `openDraft` show a
  // dialog.
  useSellWizardStore.getState().clearDraft();
  await detachSellWizardDraft();
});

/**
 * Needs a store with nothing to resume: no dialog answer is queued, so a dialog would count as
 * dismissed and nothing would be saved. The returned wizard still autosaves, which later steps of
 * the tests rely on.
 */
async function saveBmwDraft() {
  const wizard = createSellWizard(createSellForm());
  const save = await open(wizard);
  wizard.change({ make: 'BMW', variant: 'M Sport' });
  save?.();
  return wizard;
}

test('saves changes after a pause, and immediately when the seller leaves', async () => {
  const wizard = await saveBmwDraft();
  expect(getDraft()).toMatchObject({ make: 'BMW', variant: 'M Sport', lastStep: 1 });
  wizard.change({ model: 'M4' });
  // Still the value of the previous save, as the 500 ms timer hasn't fired yet.
  expect(getDraft().model).toBe('');
  jest.runAllTimers();
  expect(getDraft().model).toBe('M4');
  expect(showDialogMock).not.toHaveBeenCalled();
});

test('a form that only has prefilled answers leaves no draft to resume', async () => {
  // The prefilled answers are in the form before autosave subscribes, so they start no timer and
  // `save` has nothing to write.
  const save = await open(createSellWizard(createSellForm({ prefill: { make: 'Ford', model: 'Focus' } })));
  save?.();
  await open(createSellWizard(createSellForm()));
  expect(showDialogMock).not.toHaveBeenCalled();
});

test('leaving a form without new changes doesn’t overwrite the draft of another browser tab', async () => {
  const wizard = createSellWizard(createSellForm());
  const save = await open(wizard);
  wizard.change({ make: 'BMW' });
  jest.runAllTimers();
  // Writing to storage directly bypasses this form's store, as another tab would.
  const key = nativeSellerDraftKey('anna') ?? '';
  await storage.setItem(key, JSON.stringify({ make: 'BMW', description: 'One owner' }));
  // The timer has already run, so nothing is pending. Saving anyway would put this form's empty
  // description over the other tab's.
  save?.();
  expect(JSON.parse((await storage.getItem(key)) ?? '')).toMatchObject({ description: 'One owner' });
});

test('resumes the draft, and the previous form stops saving to it', async () => {
  const previous = await saveBmwDraft();
  showDialogMock.mockResolvedValueOnce('resume');
  const wizard = createSellWizard(createSellForm({ prefill: { make: 'Ford', model: 'Focus' } }));
  await open(wizard);
  expect(showDialogMock.mock.lastCall?.[0].message).toMatch(
    /“Start fresh” clears what you’ve entered for the BMW\.$/,
  );
  // The draft replaces the whole form rather than merging with it: the prefilled Focus gives way
  // to the draft's empty model.
  expect(wizard.getForm()).toMatchObject({ make: 'BMW', variant: 'M Sport', model: '' });
  // The second form now owns the draft, so when the first form's timer fires, `save` sees a
  // different owner and returns.
  previous.change({ make: 'Audi' });
  jest.runAllTimers();
  expect(getDraft().make).toBe('BMW');
});

test('tells a form when another one takes over its draft, and reopens the draft without asking', async () => {
  const onTakenOver = jest.fn();
  const first = createSellWizard(createSellForm());
  await openDraft(first, { userId: 'anna', isOpen: () => true, onTakenOver });
  first.change({ make: 'BMW' });
  jest.runAllTimers();
  showDialogMock.mockResolvedValueOnce('resume');
  const second = createSellWizard(createSellForm());
  const save = await open(second);
  second.change({ model: 'M4' });
  save?.();
  // Saving the second form changed the store again, but the first form unsubscribed at the
  // takeover, so it is told just once.
  expect(onTakenOver).toHaveBeenCalledTimes(1);
  const reopened = createSellWizard(createSellForm());
  await openDraft(reopened, { userId: 'anna', isOpen: () => true, isResumed: true });
  expect(reopened.getForm()).toMatchObject({ make: 'BMW', model: 'M4' });
  // The one dialog was for the second form; `isResumed` skips it for the third.
  expect(showDialogMock).toHaveBeenCalledTimes(1);
});

test('only "Start fresh" discards the draft', async () => {
  await saveBmwDraft();
  const ford = createSellForm({ prefill: { make: 'Ford', model: 'Focus' } });
  showDialogMock.mockResolvedValueOnce(undefined);
  expect(await open(createSellWizard(ford))).toBeNull();
  // A closed form returns before the dialog is shown, so this answer stays queued. The next `open`
  // below uses it, and that is the one that starts fresh.
  showDialogMock.mockResolvedValueOnce('fresh');
  expect(await open(createSellWizard(ford), () => false)).toBeNull();
  expect(getDraft().make).toBe('BMW');
  const wizard = createSellWizard(ford);
  const save = await open(wizard);
  // Clearing leaves a draft without answers, not an empty form, so the make is undefined until the
  // first save.
  expect(getDraft().make).toBeUndefined();
  wizard.change({ mileage: '45000' });
  save?.();
  // A save writes the whole form, so the prefilled make comes along with the changed mileage.
  expect(getDraft()).toMatchObject({ make: 'Ford', variant: '', mileage: '45000' });
});

test('saves the id of a saved listing immediately, and clears the draft after submission', async () => {
  const wizard = await saveBmwDraft();
  const saved = { vrm: '', since: 1, listingId: 'l1' };
  // A change of `saved` skips the pause, so the draft is up to date without running any timers.
  wizard.setState({ saved });
  expect(getDraft().saved).toEqual(saved);
  wizard.setState({ isDone: true });
  expect(getDraft()).toEqual({});
  // Clearing removed the owner as well, so this form no longer matches the draft and its later
  // changes aren't saved.
  wizard.change({ make: 'Audi' });
  jest.runAllTimers();
  expect(getDraft()).toEqual({});
});

test('stops saving the form after a sign-out', async () => {
  const wizard = await saveBmwDraft();
  await detachSellWizardDraft();
  // This would normally save at once, but the detached store's draft no longer carries this form's
  // owner.
  wizard.setState({ saved: { vrm: '', since: 1, listingId: 'l1' } });
  expect(getDraft()).toEqual({});
});
