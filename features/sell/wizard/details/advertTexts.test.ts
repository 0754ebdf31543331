/*
 * Runs the description writer against a local marketplace server, with the consent dialog mocked.
 * The single test is one continuous story: each step relies on the consent and the text left by
 * the step before, so the steps can't be reordered.
 */
import { useAuthStore } from '@/core/session/authStore';
import type { Marketplace } from '@/dev-server/marketplace';
import { sampleForm } from '@/features/sell/wizard/sampleForm';
import { createSellWizard } from '@/features/sell/wizard/sellWizard';
import { choose } from '@/platform/choose';
import { connectToMarketplace } from '@/scripts/jest/connect';
import * as texts from './advertTexts';

jest.mock('@/platform/choose');

let marketplace: Marketplace;
// The connection must exist before the login, which needs a server to answer it.
beforeAll(async () => {
  marketplace = await connectToMarketplace();
  await useAuthStore.getState().login('seller@velostra.test', 'velostra');
});
afterAll(() => marketplace.close());

test('a description is written with consent only, and the seller can have their own words back', async () => {
  const navigation = { navigate: jest.fn() };
  const wizard = createSellWizard(sampleForm([], { description: 'My own words' }));
  const writer = wizard.part(texts.createWriter);
  const description = () => wizard.getForm().description;

  // Reading the policy is not consent: the text stays and nothing is recorded.
  jest.mocked(choose).mockResolvedValue('read');
  await writer.write(navigation);
  expect(navigation.navigate).toHaveBeenCalledWith('PrivacyPolicy');
  expect(choose).toHaveBeenCalledWith(expect.objectContaining({ mustAnswer: true }));
  expect(description()).toBe('My own words');
  expect(await texts.sellerAiConsent().isGiven()).toBe(false);

  jest.mocked(choose).mockResolvedValue('consent');
  await writer.write(navigation);
  expect(description()).toMatch(/Volkswagen Golf/);
  await writer.write(navigation);
  // Two calls in all, one for "read" and one for "consent". The latest write didn't ask again.
  expect(choose).toHaveBeenCalledTimes(2);
  // After two writes, this restores the seller's words, not the first generated text.
  writer.takeBack();
  expect(description()).toBe('My own words');

  // What is written for a registration that has been corrected meanwhile is of another vehicle.
  const late = writer.write(navigation);
  // Happens while the request is still pending, as `late` has not been awaited yet.
  wizard.change({ vrm: 'AB12CDE' });
  await late;
  expect(description()).toBe('My own words');

  // Makes requests to the AI paths fail, to check that the error reaches the caller.
  marketplace.faults.set({ failPaths: '/ai/' });
  await expect(writer.write(navigation)).rejects.toThrow('Could not generate description.');
});
