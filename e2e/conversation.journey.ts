/*
 * Lets a buyer and a seller chat in two browsers against one dev server, and checks on each side
 * what the other has done. The steps build on each other: they share both visitors and the open
 * conversation, and the last one ends the chat with a block. Scroll stability is judged by
 * comparing text positions, which are first left to settle. One step takes the server offline and
 * restores it before the message is retried.
 */
import { join } from 'node:path';
import { isDeepStrictEqual } from 'node:util';
import { expect, test } from './test';
import type { Visitor } from './visitor';

const photo = join(__dirname, '../dev-server/pictures/van-white-1.jpg');

/** Waits for the next frame, then returns the longer texts in the middle of the page with their positions. */
const readTextPositions = async () => {
  // Positions are read after the browser has had a chance to apply pending changes.
  await new Promise(requestAnimationFrame);
  const found = [...document.querySelectorAll('[dir=auto]')].map((element) => {
    const { top, bottom } = element.getBoundingClientRect();
    // Only texts wholly between 200 and 700 pixels from the top count. One from 190 to 230 is left
    // out, as it may be partly hidden.
    return [element.textContent, top, top > 200 && bottom < 700] as const;
  });
  // Drops short texts, of 20 characters or fewer, and the flag that has served its purpose.
  return found
    .filter(([text, , isSeen]) => isSeen && text && text.length > 20)
    .map(([text, top]) => [text, top]);
};

/** Returns the positions of the texts once they have stopped changing: a long list renders in batches. */
async function getStableTextPositions({ page }: Visitor) {
  let positions = await page.evaluate(readTextPositions);
  // Ends after ten equal readings in a row if nothing moves. A change sets the count to 0 and the
  // loop then raises it to 1, so nine more equal readings must follow.
  for (let unchangedFrames = 0; unchangedFrames < 10; unchangedFrames++) {
    const next = await page.evaluate(readTextPositions);
    if (!isDeepStrictEqual(next, positions)) unchangedFrames = 0;
    positions = next;
  }
  return positions;
}

test('a buyer and a seller chat, until the seller blocks the conversation', async ({
  devServer,
  open,
  expectError,
}) => {
  const [buyer, seller] = await Promise.all([
    open({ as: 'buyer', path: '/messages' }),
    open({ as: 'seller', path: '/messages', theme: 'dark' }),
  ]);
  await buyer.press(/Callum Fraser/);
  await seller.press(/Hannah Whitmore/);
  const message = buyer.page.getByLabel('Message', { exact: true });

  await test.step('Each sees that the other is online, is typing and has read the message', async () => {
    await Promise.all([buyer.sees('● Online'), seller.sees('● Online')]);
    // The typing notice is short-lived, so the watch starts before the buyer types and is awaited
    // afterwards.
    const seesTyping = await seller.watchFor('typing…');
    await buyer.fill('Message', 'Is Friday any good?');
    await seesTyping();
    await buyer.press('Send message');
    await seller.sees('Is Friday any good?');
    await seller.sees('● Online');
    await buyer.sees(/^Seen \d/);
  });

  await test.step('The buyer sends a photo', async () => {
    // The wait for the file chooser begins before the press that opens it; otherwise the event
    // could pass unnoticed.
    const chooser = buyer.page.waitForEvent('filechooser');
    await buyer.fill('Message', 'My old one');
    await buyer.press('Send photo');
    await (await chooser).setFiles(photo);
    await seller.sees('My old one');
    await expect(seller.control('Photo', 'img').last()).toBeVisible();
    // The text went out with the photo, so the field must be empty again.
    await expect(message).toHaveValue('');
  });

  await test.step('Nothing moves while earlier messages load above, and new ones arrive below', async () => {
    // Declared outside the retried block because the last reading is compared again after the
    // messages have loaded.
    let before: Awaited<ReturnType<typeof getStableTextPositions>> = [];
    await expect(async () => {
      before = await getStableTextPositions(buyer);
      // Playwright scrolls to what it clicks. Let it do that now, before the positions are compared.
      await buyer.control('Load earlier messages').click({ trial: true });
      // Passes only if the trial click has caused no scrolling. Otherwise the block runs again,
      // now with the button already in view.
      expect(await getStableTextPositions(buyer)).toEqual(before);
    }).toPass();
    // Two empty lists would be equal too, so this makes sure that there is something to compare.
    expect(before.length).toBeGreaterThan(2);
    const texts = buyer.page.locator('[dir=auto]');
    const known = await texts.count();
    await buyer.press('Load earlier messages');
    // More than ten further texts prove that earlier messages were really added above.
    await expect.poll(() => texts.count()).toBeGreaterThan(known + 10);
    // Leaves an unfinished draft in the field, to be continued once the list has changed.
    await buyer.fill('Message', 'Friday at');
    await seller.fill('Message', 'Friday it is');
    await seller.press('Send message');
    // Attached is enough: the new message lies below, perhaps outside the visible part.
    await expect(buyer.page.getByText('Friday it is').last()).toBeAttached();
    expect(await getStableTextPositions(buyer)).toEqual(before);
    // The field still has the focus.
    await buyer.page.keyboard.type(' ten');
    await expect(message).toHaveValue('Friday at ten');
  });

  await test.step('A message that could not be sent is sent again', async () => {
    // Going offline causes errors in the page, which would fail the journey unless they are named
    // first.
    expectError(/offline|Failed to fetch|ERR_|WebSocket/i);
    devServer.faults.set({ offline: true });
    await buyer.fill('Message', 'Great, thanks');
    await buyer.press('Send message');
    await buyer.sees('Not sent · Tap to retry');
    // Without arguments, this ends the fault, so the retry can reach the server.
    devServer.faults.set();
    await buyer.press('Message not sent. Retry message');
    await seller.sees('Great, thanks');
  });

  await test.step('The seller reports a message and blocks the conversation', async () => {
    await seller.control('Report this message').last().click();
    await seller.press('Spam');
    await seller.press('Submit message report');
    await seller.sees('Reported');

    await seller.press('Block conversation');
    await seller.press('Block');
    await seller.sees('Messaging blocked');
    // The buyer learns of the block by trying to send.
    await buyer.fill('Message', 'Where shall we meet?');
    await buyer.press('Send message');
    await buyer.sees('Messaging blocked');
  });
});
