import assert from 'node:assert/strict';
import { join } from 'node:path';
import type { Journey } from './journey';

const photo = join(__dirname, '../assets/images/icon.png');

export default async ({ open }: Journey) => {
  const buyer = await open({ as: 'buyer' });
  const { page } = buyer;
  await buyer.press('Account menu');
  await buyer.press('Open all account settings');

  const chooser = page.waitForEvent('filechooser');
  await buyer.press('Change profile photo');
  await (await chooser).setFiles(photo);
  await buyer.sees('Visitor preview');
  await buyer.press('Show full image');
  await buyer.press('Increase Zoom');
  await buyer.press('Save display');
  await buyer.missesText('Visitor preview');

  // By the keyboard alone: a field that scrolls into view keeps the focus.
  await buyer.control('Remove profile photo').focus();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Tab');
  await page.keyboard.type('Whitmore-Bell');
  await buyer.press('SAVE PROFILE');
  await buyer.sees('Profile updated successfully.');
  await buyer.press('OK');

  // The payment provider's page leads back to the payouts.
  await buyer.control('Payouts', 'tab').focus();
  await page.keyboard.press('Space');
  await buyer.press('CONNECT PAYOUT ACCOUNT');
  await page.getByRole('button', { name: 'Finish setup' }).click();
  await buyer.sees('Stripe payouts enabled');
  await buyer.sees(/^Hannah Whitmore-\W?Bell$/);
  await page.locator('[aria-label="Change profile photo"] img[src$=".jpg"]').waitFor({ state: 'attached' });

  await buyer.press('Appearance');
  await buyer.press('Dark theme');
  await buyer.press('Restart');
  await page.waitForFunction(() => localStorage.getItem('velostra.theme') === 'dark');
  await buyer.control('Account menu').waitFor();
  assert.equal(await page.evaluate(() => getComputedStyle(document.documentElement).colorScheme), 'dark');
};
