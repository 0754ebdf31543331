/*
 * Follows the guided tour with its voice switched on, jumps near its end, finishes it, then
 * replays it from the settings and leaves it with Escape. The reload at the end checks that a
 * skipped tour stays away.
 */
import { expect, test } from './test';

test('the guided tour reads its steps aloud, jumps to a topic, and can be replayed or skipped', async ({
  open,
}) => {
  const buyer = await open({ as: 'buyer', withTour: true });
  await buyer.sees('Let’s explore Velostra');
  // The watch begins before the switch is turned on, since the text may come and go faster than a
  // plain wait can look.
  const hearsFirstStep = await buyer.watchFor('Playing voice guidance.');
  await buyer.control('Voice guidance', 'switch').click();
  await hearsFirstStep();
  // "Playing voice guidance." becomes this text once the step has been read out.
  await buyer.sees('Natural British-English AI narration.');
  // Begun after the first reading has ended. Were the old text still there, the next change in the
  // page would count as the second reading.
  const hearsNextStep = await buyer.watchFor('Playing voice guidance.');
  await buyer.press('Start tour');
  await hearsNextStep();
  await buyer.sees('Website tour · 2 of 24');

  await buyer.press('Jump to a topic');
  await buyer.press('23. Account Type');
  await expect(buyer.page.getByRole('heading', { name: 'Account Settings' })).toBeVisible();
  // The tour has 24 steps, so one press from step 23 reaches the last, where it can be finished.
  await buyer.press('Next');
  await buyer.press('Finish tour');
  await buyer.doesNotSee('You’re ready to explore');
  await expect(buyer.page.getByRole('heading', { name: 'Account Settings' })).toBeVisible();

  await buyer.press('Replay App Tour');
  await expect(buyer.page.getByRole('dialog', { name: 'Guided tour' })).toBeVisible();
  await buyer.page.keyboard.press('Escape');
  await buyer.sees('Tour skipped');
  await buyer.press('OK');
  await buyer.press('Back to dashboard');
  await buyer.page.reload();
  await expect(buyer.control('Account menu')).toBeVisible();
  await buyer.doesNotSee('Let’s explore Velostra');
});
