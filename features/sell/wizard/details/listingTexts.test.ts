/*
 * Tests the generated description through a real sell wizard, with the dialog mocked and a test
 * dev server answering the requests. The first test is one long sequence in which consent, the
 * replaced text and the form carry over from step to step, so its order matters. The second checks
 * which facts reach the text.
 */
import { useAuthStore } from '@/core/session/authStore';
import type { DevServer } from '@/dev-server/devServer';
import { createSellWizard } from '@/features/sell/wizard/sellWizard';
import { createTestForm } from '@/features/sell/wizard/testForm';
import { showDialog } from '@/platform/showDialog';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import * as texts from './listingTexts';

jest.mock('@/platform/showDialog');

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
  // The consent is stored under a key that contains the current user's ID, so a user must be
  // logged in before the tests.
  await useAuthStore.getState().login('seller@velostra.test', 'velostra');
});
afterAll(() => devServer.close());

test('generates a description only with consent, and can restore the seller’s own text', async () => {
  const navigation = { navigate: jest.fn() };
  const wizard = createSellWizard(createTestForm([], { description: 'My own words' }));
  const generator = wizard.getStore(texts.createDescriptionStore);
  const getDescription = () => wizard.getForm().description;

  // Reading the privacy policy isn't consent: `generate` returns early and the form keeps its
  // text.
  jest.mocked(showDialog).mockResolvedValue('read');
  await generator.generate(navigation);
  expect(navigation.navigate).toHaveBeenCalledWith('PrivacyPolicy');
  expect(showDialog).toHaveBeenCalledWith(expect.objectContaining({ mustAnswer: true }));
  expect(getDescription()).toBe('My own words');
  expect(await texts.getSellerAiConsent().isGiven()).toBe(false);

  jest.mocked(showDialog).mockResolvedValue('consent');
  await generator.generate(navigation);
  expect(getDescription()).toMatch(/Volkswagen Golf/);
  // This run replaces a text that was itself generated, so the text kept for restoring is still
  // the seller's.
  await generator.generate(navigation);
  // The two dialogs are those answered with "read" and "consent". The last run found the stored
  // consent and didn't ask.
  expect(showDialog).toHaveBeenCalledTimes(2);
  generator.restoreReplacedText();
  expect(getDescription()).toBe('My own words');

  // A text for a previous registration is discarded.
  const lateText = generator.generate(navigation);
  // `generate` has already read the old registration, because it does so before its first `await`.
  wizard.change({ vrm: 'AB12CDE' });
  await lateText;
  expect(getDescription()).toBe('My own words');

  devServer.faults.set({ failPaths: '/ai/' });
  await expect(generator.generate(navigation)).rejects.toThrow('Could not generate description.');
});

test('a caravan’s description leaves out the fuel type that was chosen for a car', async () => {
  // The previous test ends with the fault still set.
  devServer.faults.set();
  jest.mocked(showDialog).mockResolvedValue('consent');
  const wizard = createSellWizard(createTestForm([], { fuelType: 'DIESEL', bodyType: 'CARAVAN' }));
  await wizard.getStore(texts.createDescriptionStore).generate({ navigate: jest.fn() });
  expect(wizard.getForm().description).toMatch(/^2019 Volkswagen Golf in blue\./);
});
