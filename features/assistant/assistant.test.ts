/*
 * Runs the assistant's store without any UI against a local dev server, with real storage calls
 * and real requests. A spy on `fetch` shows what was sent, and injected faults make the server
 * fail. The tests cover the consent rules, the single pending question, late replies and the
 * filter clean-up.
 */
import type { DevServer } from '@/dev-server/devServer';
import { alert } from '@/platform/dialog';
import { storage } from '@/platform/storage';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { type Assistant, createAssistant } from './assistant';
import { getUsableFilters } from './filterCards';

jest.mock('@/platform/dialog');

/**
 * Ends with the user id, so it has to match the 'u1' given to `createAssistant`.
 */
const KEY = 'quillo_ai_consent_v1:u1';
let devServer: DevServer;
/**
 * The spy has no replacement, so requests still reach the dev server.
 */
const fetchSpy = jest.spyOn(globalThis, 'fetch');

beforeAll(async () => {
  devServer = await startTestDevServer();
});
// Most tests need consent, so it is stored up front, and the first test removes it again.
beforeEach(() => storage.setItem(KEY, 'accepted'));
afterEach(() => {
  devServer.faults.set();
  jest.clearAllMocks();
});
afterAll(() => devServer.close());

/**
 * `createAssistant` starts reading the consent but doesn't wait for it. The timeout lets that read
 * finish, as `sendMessage` would silently return before then.
 */
async function openAssistant() {
  const assistant = createAssistant('u1');
  await new Promise((resolve) => setTimeout(resolve, 0));
  return assistant;
}
const getTexts = (assistant: Assistant) => assistant.getState().entries.map(({ text }) => text);

test('sends nothing without consent, and remembers the consent', async () => {
  await storage.removeItem(KEY);
  const assistant = await openAssistant();
  await assistant.sendMessage('Diesel cars');
  expect(fetchSpy).not.toHaveBeenCalled();
  await assistant.acceptAiConsent();
  await assistant.sendMessage('  ');
  expect(fetchSpy).not.toHaveBeenCalled();
  await assistant.sendMessage(' Diesel cars ');
  // The first entry is the greeting, so the question and its reply follow from index 1.
  expect(assistant.getState().entries.slice(1)).toMatchObject([
    { text: 'Diesel cars', isUser: true },
    { prompt: 'Diesel cars', reportable: true, filterCard: { params: { fuelTypes: expect.anything() } } },
  ]);
  // A second assistant for the same user has to find the consent in storage.
  expect((await openAssistant()).getState().hasConsent).toBe(true);
});

test('sends one question at a time with the latest messages, and shows an error', async () => {
  const assistant = await openAssistant();
  // Five questions with five replies and the greeting make 11 entries. The next question is the
  // twelfth, so the request has to drop the two oldest to send 10.
  for (let index = 0; index < 5; index += 1) await assistant.sendMessage(`Cars under £${index + 5},000`);
  devServer.faults.set({ failPaths: '/ai/chat' });
  // Not awaited, so the next question arrives while this one is pending and has to be ignored.
  const sent = assistant.sendMessage('And automatics?');
  await assistant.sendMessage('Something else');
  await sent;
  expect(getTexts(assistant).slice(-2)).toEqual([
    'And automatics?',
    'Something went wrong. Please try again!',
  ]);
  expect(assistant.getState()).toMatchObject({ isPending: false });
  // An error message isn't a reply of the AI, so it can't be reported.
  expect(assistant.getState().entries.at(-1)?.reportable).toBeUndefined();
  const { messages } = JSON.parse(`${fetchSpy.mock.lastCall?.[1]?.body}`);
  expect(messages).toHaveLength(10);
  expect(messages.at(-1)).toEqual({ role: 'user', content: 'And automatics?' });
});

// Both methods start a new consent generation while the request is under way. Neither a reply nor
// an error message may be added after that.
test.each(['withdrawAiConsent', 'cancelRequests'] as const)(
  'ignores a reply that arrives after %s',
  async (method) => {
    const assistant = await openAssistant();
    const sent = assistant.sendMessage('Diesel cars');
    await assistant[method]();
    await sent;
    expect(getTexts(assistant).at(-1)).toBe('Diesel cars');
  },
);

test('withdrawing consent takes effect at once, even if it can’t be removed from storage', async () => {
  const assistant = await openAssistant();
  jest.spyOn(storage, 'removeItem').mockRejectedValueOnce(new Error('full'));
  await assistant.withdrawAiConsent();
  expect(assistant.getState().hasConsent).toBe(false);
  expect(alert).toHaveBeenCalledWith(expect.objectContaining({ title: 'Privacy preference not saved' }));
  // The removal failed, yet a new assistant in the same session must not see consent again.
  // Accepting once more has to lift this.
  expect((await openAssistant()).getState().hasConsent).toBe(false);
  await assistant.acceptAiConsent();
  expect((await openAssistant()).getState().hasConsent).toBe(true);
});

test('filters keep only numbers and non-empty texts', () => {
  const params = {
    make: 'BMW',
    model: ' 3 Series ',
    maxPrice: 15000,
    bodyType: ' ',
    taxed: true,
    features: null,
  };
  // Texts are tested for being blank but kept as they are, with the spaces around ' 3 Series '.
  // Booleans and null are dropped.
  expect(getUsableFilters(params)).toEqual({ make: 'BMW', model: ' 3 Series ', maxPrice: 15000 });
});
