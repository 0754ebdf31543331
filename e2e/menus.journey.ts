import assert from 'node:assert/strict';
import type { Journey } from './journey';
import type { Visitor } from './visitor';

/** Waits until the control with this name has the keyboard. */
const hasFocus = ({ page }: Visitor, name: string) =>
  page.waitForFunction((label) => document.activeElement?.ariaLabel === label, name);

async function pressKeys({ page }: Visitor, ...keys: string[]) {
  for (const key of keys) await page.keyboard.press(key);
}

/** Opens a menu by keyboard, leaves it by Escape, and opens it again. */
async function openByKeyboard(visitor: Visitor, button: string, menu: string, first: string) {
  const dialog = visitor.page.getByRole('dialog', { name: menu });
  await visitor.control(button).focus();
  await pressKeys(visitor, 'Enter');
  await dialog.waitFor();
  await hasFocus(visitor, first);
  await pressKeys(visitor, 'Escape');
  await dialog.waitFor({ state: 'hidden' });
  await hasFocus(visitor, button);
  await pressKeys(visitor, 'Enter');
  await dialog.waitFor();
  return dialog;
}

async function guestFindsTheSite({ open }: Journey) {
  const guest = await open();
  const menu = await openByKeyboard(guest, 'Open navigation menu', 'Site menu', 'Close menu');

  // The question about the appearance is left without leaving the menu.
  await pressKeys(guest, 'Tab', 'Enter');
  await guest.sees('Switch to dark mode?');
  await pressKeys(guest, 'Escape');
  await guest.missesText('Switch to dark mode?');
  await menu.waitFor();

  await menu.getByRole('button', { name: 'Buy Cars' }).click();
  await menu.getByRole('button', { name: /^Live Auctions/ }).click();
  await menu.waitFor({ state: 'hidden' });
  await guest.page.getByRole('tab', { name: 'Auctions', selected: true }).waitFor();

  await guest.press('Open navigation menu');
  await menu.getByRole('button', { name: 'Create Free Account' }).click();
  await guest.page.getByLabel('Email').first().waitFor();
}

async function dealerChangesSides({ open }: Journey) {
  const dealer = await open({ as: 'dealer' });
  await dealer.page.getByRole('tab', { name: 'Stock' }).waitFor();
  const menu = await openByKeyboard(dealer, 'Account menu', 'Account menu', 'Dashboard');
  await menu.getByRole('button', { name: 'Switch to personal view' }).click();
  await dealer.page.getByRole('tab', { name: 'Home', selected: true }).waitFor();

  await dealer.press('Account menu');
  await dealer.press('Dashboard', 'button');
  await dealer.page.getByRole('tab', { name: 'Dashboard', selected: true }).waitFor();

  await dealer.press('Account menu');
  await dealer.press('Sign Out');
  await dealer.sees('Are you sure you want to sign out?');
  await dealer.press('Cancel');
  await hasFocus(dealer, 'Account menu');
  await dealer.press('Account menu');
  await dealer.press('Sign Out');
  await dealer.press('Sign Out');
  await dealer.control('Log in or create an account').waitFor();
}

/** The browser's Back button closes what lies on top, and needs no further press for what was closed otherwise. */
async function buyerGoesBack({ open, expectError }: Journey) {
  const buyer = await open({ as: 'buyer' });
  const { page } = buyer;
  const menu = page.getByRole('dialog', { name: 'Site menu' });
  await buyer.press('Open navigation menu');
  await buyer.press('Appearance, change light or dark theme');
  await buyer.sees('Switch to dark mode?');
  await page.goBack();
  await buyer.missesText('Switch to dark mode?');
  await menu.waitFor();
  await page.goBack();
  await menu.waitFor({ state: 'hidden' });

  await page.evaluate("velostra.navigate('Settings')");
  await page.waitForURL('**/settings');
  await buyer.press('Open navigation menu');
  await page.goBack();
  await menu.waitFor({ state: 'hidden' });
  assert.equal(new URL(page.url()).pathname, '/settings');
  await buyer.press('Open navigation menu');
  await buyer.press('Close menu');

  // Opened again, a page lies above the others, and Back leads through all of them.
  await page.evaluate("velostra.navigate('Messages')");
  await page.waitForURL('**/messages');
  await page.evaluate("velostra.navigate('Settings')");
  await page.waitForURL('**/settings');
  await page.goBack();
  await page.getByRole('heading', { name: 'Messages' }).waitFor();
  await page.goBack();
  await page.waitForURL('**/settings');
  await page.goBack();
  await page.getByRole('tab', { name: 'Home', selected: true }).waitFor();
  // The empty page before the app has no storage for the stage to prepare.
  expectError(/Access is denied for this document/);
  await page.goBack();
  await page.waitForURL('about:blank');
}

export default async (stage: Journey) => {
  await Promise.all([guestFindsTheSite(stage), dealerChangesSides(stage), buyerGoesBack(stage)]);
};
