/*
 * Signs a buyer in through the form, first with a wrong password, then with the right one, and
 * reloads to check that the session lasts.
 */
import { expect, test } from './test';

test('a buyer signs in after a wrong password, and stays signed in after a reload', async ({
  open,
  expectError,
}) => {
  const buyer = await open();
  await buyer.press('Dashboard', 'tab');
  await buyer.sees('Sign in to your dashboard');
  await buyer.press('Sign In');

  // The refused request is logged as a console error, which would fail the test at its end. The
  // pattern can match `/token` because `describe` in the visitor adds the address.
  expectError(/status of 400 .*\/token/);
  await buyer.fill('EMAIL', 'buyer@velostra.test');
  await buyer.fill('PASSWORD', 'wrong');
  await buyer.press('SIGN IN');
  await buyer.sees('Invalid login credentials');

  await buyer.fill('PASSWORD', 'velostra');
  await buyer.press('SIGN IN');
  await buyer.press('Skip tour');
  await buyer.press('OK');
  await expect(buyer.control('Account menu')).toBeVisible();

  await buyer.page.reload();
  await buyer.press('Dashboard', 'tab');
  await expect(buyer.control('Account menu')).toBeVisible();
});
