/*
 * Checks that the introduction appears once: it is skipped, then stays away after a reload and in
 * a second tab. In between, a search raises a question about data sharing that Escape must not
 * close.
 */
import { expect, test } from './test';

test('a new visitor skips the introduction and doesn’t see it again', async ({ open }) => {
  const guest = await open({ firstTime: true });
  await guest.sees('Sell your car');
  await guest.press('GET STARTED');
  await guest.sees('Find your next car');
  await guest.press('Skip the introduction');
  await guest.press('Buy Cars', 'tab');

  await guest.page.reload();
  await expect(guest.control('Home', 'tab')).toBeVisible();
  await guest.doesNotSee('Sell your car');

  await test.step('Escape doesn’t close a question that needs an answer', async () => {
    await guest.fill('Search cars using Quillo AI', 'Small first car');
    await guest.press('Find matching cars');
    await guest.sees('AI data sharing');
    // Repeated presses must leave the question open, or there would be no `Cancel` to press next.
    for (const key of ['Escape', 'Escape', 'Escape']) await guest.page.keyboard.press(key);
    await guest.press('Cancel');
    await guest.doesNotSee('AI data sharing');
  });

  await test.step('A second tab opens without the introduction, too', async () => {
    // A page in the same context shares its storage with the first.
    const tab = await guest.context.newPage();
    await tab.goto('/');
    await expect(tab.getByRole('tab', { name: 'Home' })).toBeVisible();
  });
});
