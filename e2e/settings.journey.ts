/*
 * Changes the photo, the name, the payouts and the theme of one signed-in buyer through the
 * settings screens. The four steps share a page and run in order: the payouts step, on its return
 * from the provider, checks that the name and the photo saved before it are still there.
 */
import { join } from 'node:path';
import { expect, test } from './test';

const photo = join(__dirname, '../assets/images/icon.png');

test('a user changes the photo, the name, the payouts and the theme in the settings', async ({ open }) => {
  const buyer = await open({ as: 'buyer' });
  const { page } = buyer;
  await buyer.press('Account menu');
  await buyer.press('Open all account settings');

  await test.step('Photo', async () => {
    // The wait starts before the press, because the event fires during the press. Awaiting it on
    // this line would hang, as nothing has asked for a file yet.
    const chooser = page.waitForEvent('filechooser');
    await buyer.press('Change profile photo');
    await (await chooser).setFiles(photo);
    await buyer.sees('Visitor preview');
    await buyer.press('Show full image');
    await buyer.press('Increase Zoom');
    await buyer.press('Save display');
    await buyer.doesNotSee('Visitor preview');
  });

  await test.step('Name, by keyboard: the field keeps the focus when it scrolls into view', async () => {
    await buyer.control('Remove profile photo').focus();
    await page.keyboard.press('Tab');
    await page.keyboard.press('Tab');
    // The text goes to whatever has the focus. A `fill` would focus the field by itself and hide a
    // focus lost while scrolling.
    await page.keyboard.type('Whitmore-Bell');
    await buyer.press('SAVE PROFILE');
    await buyer.sees('Profile updated successfully.');
    await buyer.press('OK');
  });

  await test.step('Payouts: the payment provider’s page leads back to them', async () => {
    await buyer.control('Payouts', 'tab').focus();
    await page.keyboard.press('Space');
    await buyer.press('CONNECT PAYOUT ACCOUNT');
    await page.getByRole('button', { name: 'Finish setup' }).click();
    await buyer.sees('Stripe payouts enabled');
    // `\W?` also accepts one non-word character after the hyphen, such as a zero-width space that
    // lets the name wrap.
    await buyer.sees(/^Hannah Whitmore-\W?Bell$/);
    await expect(page.locator('[aria-label="Change profile photo"] img[src$=".jpg"]')).toBeAttached();
  });

  await test.step('Theme', async () => {
    await buyer.press('Appearance');
    await buyer.press('Dark theme');
    await buyer.press('Restart');
    await page.waitForFunction(() => localStorage.getItem('velostra.theme') === 'dark');
    await expect(buyer.control('Account menu')).toBeVisible();
    await expect(page.locator('html')).toHaveCSS('color-scheme', 'dark');
  });
});
