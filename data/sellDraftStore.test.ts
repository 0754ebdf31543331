/*
 * Tests that a sell draft is written under its owner's key and nobody else's, through sign-outs,
 * changes of user, broken texts and failed reads. The tests drive the real store and look into
 * storage separately, because the two can differ: after a detach the store is empty while the
 * draft stays stored. A user has to be bound before an update, or the update lands under a key
 * that belongs to nobody.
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
const readStoredDraft = async (user: string) =>
  JSON.parse((await storage.getItem(nativeSellerDraftKey(user) ?? '')) ?? 'null');

// Mocks are removed first, so that the detach works on the real storage. It leaves the store empty
// and unbound for the next test.
afterEach(async () => {
  jest.restoreAllMocks();
  await detachSellWizardDraft();
});

// A key takes 1 to 128 letters, digits, underscores or hyphens, so 129 characters, a dot and an
// empty id are refused.
test.each([
  ['anna_1-b', 'vlo-sell-wizard-v2:anna_1-b'],
  ['a'.repeat(129), null],
  ['a.b', null],
  ['', null],
])('the draft of "%s" is kept under %s', async (user, key) => {
  expect(nativeSellerDraftKey(user)).toBe(key);
  expect(await bind(user)).toBe(key !== null);
});

test('each seller finds their own draft, and nobody else’s', async () => {
  await bind('anna');
  updateDraft({ make: 'BMW', lastStep: 3 });
  // As every sign-out does.
  await clearSessionStores();
  expect(getDraft()).toEqual(EMPTY_SELL_DRAFT);

  await bind('ben');
  expect(getDraft()).toEqual({});
  updateDraft({ make: 'Ford' });
  await bind('anna');
  expect(getDraft()).toEqual({ make: 'BMW', lastStep: 3 });
  expect(await readStoredDraft('ben')).toMatchObject({ make: 'Ford' });

  // Clearing stores an empty draft under the key instead of removing the entry.
  clearDraft();
  expect(await readStoredDraft('anna')).toEqual({});
});

// The first text isn't valid JSON; the others are, but hold no fields. All of them end as an empty
// draft that can be written again.
test.each(['{"make":', 'null', '7', '[]'])(
  'a seller whose stored draft is %s starts afresh',
  async (text) => {
    await storage.setItem('vlo-sell-wizard-v2:flo', text);
    expect(await bind('flo')).toBe(true);
    expect(getDraft()).toEqual(EMPTY_SELL_DRAFT);
    updateDraft({ make: 'Fiat' });
    expect(await readStoredDraft('flo')).toMatchObject({ make: 'Fiat' });
  },
);

test('what another tab has stored meanwhile is found', async () => {
  await bind('gus');
  updateDraft({ make: 'Audi' });
  await storage.setItem('vlo-sell-wizard-v2:gus', '{"make":"Seat"}');
  // Binding the same user again reads storage anew, so the other tab's `Seat` replaces the `Audi`
  // held in memory.
  await bind('gus');
  expect(getDraft()).toEqual({ make: 'Seat' });
});

test('a draft that can’t be read isn’t written over', async () => {
  await bind('dan');
  updateDraft({ make: 'Audi' });
  await detachSellWizardDraft();
  jest.spyOn(storage, 'getItem').mockRejectedValueOnce(new Error('locked'));
  await expect(bind('dan')).rejects.toThrow('locked');
  // The failed bind had already released the store and never set dan's key, so `Seat` isn't
  // written over his `Audi`.
  updateDraft({ make: 'Seat' });
  expect(await readStoredDraft('dan')).toMatchObject({ make: 'Audi' });
});

test('a sign-out during a bind comes after it', async () => {
  // Both are started at once, but the queue runs them in order: eve is bound, then released. The
  // update that follows therefore doesn't reach her key.
  await Promise.all([bind('eve'), detachSellWizardDraft()]);
  updateDraft({ make: 'Opel' });
  expect((await readStoredDraft('eve'))?.make).toBeUndefined();
});
