/*
 * Works the site and account menus by keyboard, by pointer and with the browser's Back button, and
 * checks what opens, what closes and where the focus goes. A shared helper opens a menu by
 * keyboard, closes and reopens it, and hands the open dialog to the test. The last test treats
 * menus and questions as layers: Back takes off the top one before it leaves a page, and layers
 * closed in another way must leave no stop in the history.
 */
import { expect, test } from './test';
import type { Visitor } from './visitor';

/**
 * The keys go one after another to whatever has the focus at that moment.
 */
async function pressKeys({ page }: Visitor, ...keys: string[]) {
  for (const key of keys) await page.keyboard.press(key);
}

/** Opens a menu by keyboard, closes it with Escape, and opens it again. Checks the focus after the first two steps. */
async function openByKeyboard(visitor: Visitor, button: string, menu: string, first: string) {
  // The locator is evaluated anew at each check, so it also finds the dialog after it has been
  // closed and reopened.
  const dialog = visitor.page.getByRole('dialog', { name: menu });
  await visitor.control(button).focus();
  await pressKeys(visitor, 'Enter');
  await expect(dialog).toBeVisible();
  // The focus must move into the menu, or the next keys would go to the page behind it.
  await expect(dialog.getByLabel(first, { exact: true })).toBeFocused();
  await pressKeys(visitor, 'Escape');
  await expect(dialog).toBeHidden();
  // After closing, the focus is back on the button, which is why the next Enter opens the menu
  // again.
  await expect(visitor.control(button)).toBeFocused();
  await pressKeys(visitor, 'Enter');
  await expect(dialog).toBeVisible();
  return dialog;
}

test('a guest uses the site menu by keyboard, and gets to the auctions and the sign-up', async ({ open }) => {
  const guest = await open();
  const menu = await openByKeyboard(guest, 'Open navigation menu', 'Site menu', 'Close menu');

  await test.step('Escape closes the question about the appearance, but not the menu', async () => {
    // From the first control, one Tab reaches the switch for the appearance, so this step depends
    // on the order of the controls in the menu.
    await pressKeys(guest, 'Tab', 'Enter');
    await guest.sees('Switch to dark mode?');
    await pressKeys(guest, 'Escape');
    await guest.doesNotSee('Switch to dark mode?');
    // One Escape may close only the upper layer.
    await expect(menu).toBeVisible();
  });

  // `Buy Cars` opens a group inside the menu; the link to the auctions is pressed there.
  await menu.getByRole('button', { name: 'Buy Cars' }).click();
  await menu.getByRole('button', { name: /^Live Auctions/ }).click();
  await expect(menu).toBeHidden();
  await expect(guest.page.getByRole('tab', { name: 'Auctions', selected: true })).toBeVisible();

  await guest.press('Open navigation menu');
  await menu.getByRole('button', { name: 'Create Free Account' }).click();
  await expect(guest.page.getByLabel('Email').first()).toBeVisible();
});

test('a dealer switches to the personal view, and signs out only after confirming it', async ({ open }) => {
  const dealer = await open({ as: 'dealer' });
  await expect(dealer.page.getByRole('tab', { name: 'Stock' })).toBeVisible();
  const menu = await openByKeyboard(dealer, 'Account menu', 'Account menu', 'Dashboard');
  await menu.getByRole('button', { name: 'Switch to personal view' }).click();
  await expect(dealer.page.getByRole('tab', { name: 'Home', selected: true })).toBeVisible();

  await dealer.press('Account menu');
  // The role picks the entry in the menu, as there is a tab with the same name.
  await dealer.press('Dashboard', 'button');
  await expect(dealer.page.getByRole('tab', { name: 'Dashboard', selected: true })).toBeVisible();

  await dealer.press('Account menu');
  await dealer.press('Sign Out');
  await dealer.sees('Are you sure you want to sign out?');
  await dealer.press('Cancel');
  // Cancelling leaves the dealer signed in and returns the focus to where the menu was opened.
  await expect(dealer.control('Account menu')).toBeFocused();
  await dealer.press('Account menu');
  await dealer.press('Sign Out');
  // The first press is in the menu, the second confirms it in the question.
  await dealer.press('Sign Out');
  await expect(dealer.control('Log in or create an account')).toBeVisible();
});

test('the browser’s Back button closes what is on top, and skips what is closed already', async ({
  open,
}) => {
  const buyer = await open({ as: 'buyer' });
  const { page } = buyer;
  const menu = page.getByRole('dialog', { name: 'Site menu' });
  await buyer.press('Open navigation menu');
  await buyer.press('Appearance, change light or dark theme');
  await buyer.sees('Switch to dark mode?');
  // Two layers are open now, so the first Back closes the question and the second the menu.
  await page.goBack();
  await buyer.doesNotSee('Switch to dark mode?');
  await expect(menu).toBeVisible();
  await page.goBack();
  await expect(menu).toBeHidden();

  await page.evaluate("velostra.navigate('Settings')");
  await expect(page).toHaveURL('/settings');
  await buyer.press('Open navigation menu');
  // The menu lies above the settings, so Back must close it and leave the address unchanged.
  await page.goBack();
  await expect(menu).toBeHidden();
  await expect(page).toHaveURL('/settings');
  await buyer.press('Open navigation menu');
  // Closed by its own button this time. The steps below show that Back doesn't stop at it.
  await buyer.press('Close menu');

  await test.step('A page that is opened again is on top, and Back leads through all pages', async () => {
    await page.evaluate("velostra.navigate('Messages')");
    await expect(page).toHaveURL('/messages');
    await page.evaluate("velostra.navigate('Settings')");
    await expect(page).toHaveURL('/settings');
    await page.goBack();
    // The pages opened are Home, Settings, Messages and Settings, so going back shows Messages,
    // Settings and Home in turn.
    await expect(page.getByRole('heading', { name: 'Messages' })).toBeVisible();
    await page.goBack();
    await expect(page).toHaveURL('/settings');
    await page.goBack();
    await expect(page.getByRole('tab', { name: 'Home', selected: true })).toBeVisible();
    await page.goBack();
    // The blank page comes before the app in the history. Reaching it on the fourth Back proves
    // that the closed menus have left no extra entries.
    await expect(page).toHaveURL('about:blank');
  });
});
