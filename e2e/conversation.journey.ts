import assert from 'node:assert/strict';
import { join } from 'node:path';
import { isDeepStrictEqual } from 'node:util';
import { eventually } from './eventually';
import type { Journey } from './journey';
import type { Visitor } from './visitor';

const photo = join(__dirname, '../dev-server/pictures/van-white-1.jpg');

/** Where the texts in the middle of the page stand, by their words, in the next frame. */
const readPlaces = async () => {
  await new Promise(requestAnimationFrame);
  const found = [...document.querySelectorAll('[dir=auto]')].map((element) => {
    const { top, bottom } = element.getBoundingClientRect();
    return [element.textContent, top, top > 200 && bottom < 700] as const;
  });
  return found
    .filter(([words, , isSeen]) => isSeen && words && words.length > 20)
    .map(([words, top]) => [words, top]);
};

/** The same once they stand still: a long list draws itself piece by piece. */
async function placesAtRest({ page }: Visitor) {
  let places = await page.evaluate(readPlaces);
  for (let stillFor = 0; stillFor < 10; stillFor++) {
    const next = await page.evaluate(readPlaces);
    if (!isDeepStrictEqual(next, places)) stillFor = 0;
    places = next;
  }
  return places;
}

const countTexts = () => document.querySelectorAll('[dir=auto]').length;

export default async ({ marketplace, open, expectError }: Journey) => {
  const [buyer, seller] = await Promise.all([
    open({ as: 'buyer', path: '/messages' }),
    open({ as: 'seller', path: '/messages', theme: 'dark' }),
  ]);
  await buyer.press(/Callum Fraser/);
  await seller.press(/Hannah Whitmore/);

  await Promise.all([buyer.sees('● Online'), seller.sees('● Online')]);
  const seesTyping = await seller.watchFor('typing…');
  await buyer.fill('Message', 'Is Friday any good?');
  await seesTyping();
  await buyer.press('Send message');
  await seller.sees('Is Friday any good?');
  await seller.sees('● Online');
  await buyer.sees(/^Seen \d/);

  const chooser = buyer.page.waitForEvent('filechooser');
  await buyer.fill('Message', 'My old one');
  await buyer.press('Send photo');
  await (await chooser).setFiles(photo);
  await seller.sees('My old one');
  await seller.control('Photo', 'img').last().waitFor();
  await buyer.page.waitForFunction(
    () => document.querySelector<HTMLTextAreaElement>('[aria-label=Message]')?.value === '',
  );

  // Nothing moves while earlier messages come in above, and new ones below.
  let before: Awaited<ReturnType<typeof placesAtRest>> = [];
  await eventually(async () => {
    before = await placesAtRest(buyer);
    // A press scrolls by itself to what it presses, and that must have happened.
    await buyer.control('Load earlier messages').click({ trial: true });
    assert.deepEqual(await placesAtRest(buyer), before);
  });
  assert(before.length > 2);
  const known = await buyer.page.evaluate(countTexts);
  await buyer.press('Load earlier messages');
  await buyer.page.waitForFunction(`(${countTexts})() > ${known + 10}`);
  await buyer.fill('Message', 'Friday at');
  await seller.fill('Message', 'Friday it is');
  await seller.press('Send message');
  await buyer.page.getByText('Friday it is').last().waitFor({ state: 'attached' });
  assert.deepEqual(await placesAtRest(buyer), before);
  // Nor does it take the focus from whoever is writing.
  await buyer.page.keyboard.type(' ten');
  assert.equal(await buyer.page.getByLabel('Message', { exact: true }).inputValue(), 'Friday at ten');

  expectError(/offline|Failed to fetch|ERR_|WebSocket/i);
  marketplace.faults.set({ offline: true });
  await buyer.fill('Message', 'Great, thanks');
  await buyer.press('Send message');
  await buyer.sees('Not sent · Tap to retry');
  marketplace.faults.set();
  await buyer.press('Message not sent. Retry message');
  await seller.sees('Great, thanks');

  await seller.control('Report this message').last().click();
  await seller.press('Spam');
  await seller.press('Submit message report');
  await seller.sees('Reported');

  await seller.press('Block conversation');
  await seller.press('Block');
  await seller.sees('Messaging blocked');
  await buyer.fill('Message', 'Where shall we meet?');
  await buyer.press('Send message');
  await buyer.sees('Messaging blocked');
};
