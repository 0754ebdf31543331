import { storage } from '@/platform/storage';
import {
  loadSellWizardDraftForUser as bind,
  detachSellWizardDraft,
  EMPTY_SELL_DRAFT,
  nativeSellerDraftKey,
  type SellWizardDraft,
  useSellWizardStore,
} from './sellDraftStore';

const draft = () => useSellWizardStore.getState();
const stored = async (user: string) =>
  JSON.parse((await storage.getItem(nativeSellerDraftKey(user) ?? '')) ?? 'null') as SellWizardDraft | null;

afterEach(async () => {
  jest.restoreAllMocks();
  await detachSellWizardDraft();
});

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
  draft().updateDraft({ make: 'BMW', lastStep: 3 });
  await detachSellWizardDraft();
  expect(draft()).toMatchObject(EMPTY_SELL_DRAFT);

  await bind('ben');
  expect(draft().make).toBe('');
  draft().updateDraft({ make: 'Ford' });
  await bind('anna');
  expect(draft()).toMatchObject({ make: 'BMW', lastStep: 3 });
  expect(await stored('ben')).toMatchObject({ make: 'Ford' });

  draft().clearDraft();
  expect(await stored('anna')).toMatchObject({ make: '', lastStep: 1 });
});

test('an older draft gets the defaults it lacks, and nothing unknown is kept', async () => {
  await storage.setItem('vlo-sell-wizard-v2:cara', '{"make":"Kia"}');
  await bind('cara');
  expect(draft()).toMatchObject({ make: 'Kia', minIncrement: '100' });
  draft().updateDraft({ variant: 'GT' } as Partial<SellWizardDraft>);
  expect(draft()).toHaveProperty('variant');
  expect(await stored('cara')).not.toHaveProperty('variant');
  await detachSellWizardDraft();
  expect(draft()).not.toHaveProperty('variant');
});

test('a draft that can’t be read isn’t written over', async () => {
  await bind('dan');
  draft().updateDraft({ make: 'Audi' });
  await detachSellWizardDraft();
  jest.spyOn(storage, 'getItem').mockRejectedValueOnce(new Error('locked'));
  await expect(bind('dan')).rejects.toThrow('locked');
  draft().updateDraft({ make: 'Seat' });
  expect(await stored('dan')).toMatchObject({ make: 'Audi' });
});

test('a sign-out during a bind comes after it', async () => {
  await Promise.all([bind('eve'), detachSellWizardDraft()]);
  draft().updateDraft({ make: 'Opel' });
  expect((await stored('eve'))?.make).toBe('');
});
