/*
 * Tests that sell drafts are stored per user and never end up under the wrong key. The tests bind
 * a user, change the draft through the store and then read device storage directly to see what was
 * saved. They also cover damaged drafts, failed reads and signing out during a load.
 */
import { clearSessionStores } from '@/core/session/sessionCleanup';
import { storage } from '@/platform/storage';
import {
  loadSellWizardDraftForUser as bind,
  detachSellWizardDraft,
  EMPTY_SELL_DRAFT,
  nativeSellerDraftKey,
  useSellWizardStore,
} from './sellDraftStore';

const getDraft = () => useSellWizardStore.getState().draft;
const { updateDraft, clearDraft } = useSellWizardStore.getState();
/**
 * Bypasses the store, so it shows what was really written. Returns `null` if nothing is stored.
 */
const readStoredDraft = async (user: string) =>
  JSON.parse((await storage.getItem(nativeSellerDraftKey(user) ?? '')) ?? 'null');

// Mocks are restored first so that detaching works with the real storage methods. Detaching leaves
// the next test without a bound user.
afterEach(async () => {
  jest.restoreAllMocks();
  await detachSellWizardDraft();
});

// An id of 129 characters is one over the limit, and a dot isn't an allowed character.
test.each([
  ['anna_1-b', 'vlo-sell-wizard-v2:anna_1-b'],
  ['a'.repeat(129), null],
  ['a.b', null],
  ['', null],
])('the storage key for the user id "%s" is %s', async (user, key) => {
  expect(nativeSellerDraftKey(user)).toBe(key);
  expect(await bind(user)).toBe(key !== null);
});

test('loads each user’s own draft', async () => {
  await bind('anna');
  updateDraft({ make: 'BMW', lastStep: 3 });
  // Signing out calls this.
  await clearSessionStores();
  expect(getDraft()).toEqual(EMPTY_SELL_DRAFT);

  await bind('ben');
  expect(getDraft()).toEqual({});
  updateDraft({ make: 'Ford' });
  // Switches users without signing out: Ben's draft is detached first and stays stored under his
  // own key.
  await bind('anna');
  expect(getDraft()).toEqual({ make: 'BMW', lastStep: 3 });
  expect(await readStoredDraft('ben')).toMatchObject({ make: 'Ford' });

  clearDraft();
  expect(await readStoredDraft('anna')).toEqual({});
});

// The first text can't be parsed. The others are valid JSON but not a draft, and spreading them
// into an object leaves it empty.
test.each(['{"make":', 'null', '7', '[]'])(
  'starts with an empty draft if the stored text is %s',
  async (text) => {
    await storage.setItem('vlo-sell-wizard-v2:flo', text);
    expect(await bind('flo')).toBe(true);
    expect(getDraft()).toEqual(EMPTY_SELL_DRAFT);
    updateDraft({ make: 'Fiat' });
    expect(await readStoredDraft('flo')).toMatchObject({ make: 'Fiat' });
  },
);

test('loads changes that another browser tab has stored', async () => {
  await bind('gus');
  updateDraft({ make: 'Audi' });
  await storage.setItem('vlo-sell-wizard-v2:gus', '{"make":"Seat"}');
  // Binding the same user again must still read storage, or the older Audi draft would remain in
  // the store.
  await bind('gus');
  expect(getDraft()).toEqual({ make: 'Seat' });
});

test('doesn’t overwrite a draft that could not be read', async () => {
  await bind('dan');
  updateDraft({ make: 'Audi' });
  await detachSellWizardDraft();
  jest.spyOn(storage, 'getItem').mockRejectedValueOnce(new Error('locked'));
  await expect(bind('dan')).rejects.toThrow('locked');
  // The failed load left no user bound, so this change must not reach Dan's key.
  updateDraft({ make: 'Seat' });
  expect(await readStoredDraft('dan')).toMatchObject({ make: 'Audi' });
});

test('detaches the draft if the user signs out while it loads', async () => {
  // Both calls are queued in this order, so the load finishes first and is then undone.
  await Promise.all([bind('eve'), detachSellWizardDraft()]);
  updateDraft({ make: 'Opel' });
  expect((await readStoredDraft('eve'))?.make).toBeUndefined();
});
