/*
 * Follows password reset links from the request to signing in with the new password. A guest's
 * page requests both links, and the dev server's outbox supplies their addresses. The first link
 * is opened in a seller's signed-in session and abandoned, the second in the guest's own, where
 * the password is changed.
 */
import { expect, test } from './test';

test('a user who forgot the password sets a new one by the link in the email', async ({
  devServer,
  open,
}) => {
  const guest = await open();
  await guest.press('Dashboard', 'tab');
  await guest.press('Sign In');
  await guest.press('Reset your password');

  // Expects the guest to be on the reset form. The outbox is read only after the confirmation
  // shows, so the email exists by then; without a link, the result is an empty string.
  async function requestLink(email: string) {
    await guest.fill('EMAIL', email);
    await guest.page.keyboard.press('Enter');
    await guest.sees('Check your inbox');
    return devServer.outbox.latest(email)?.link?.url ?? '';
  }

  await test.step('A signed-in user confirms a link that another device requested, and is signed out by leaving the form', async () => {
    const seller = await open({ as: 'seller' });
    await expect(seller.control('Account menu')).toBeVisible();
    await seller.page.goto(await requestLink('seller@velostra.test'));
    await seller.press('Continue');
    await seller.sees('Make it strong.');
    await seller.press('Back to sign in');
    await seller.press('Continue browsing without an account');
    await seller.press('Dashboard', 'tab');
    await seller.sees('Sign in to your dashboard');
  });

  // The guest's page still shows the confirmation of the first request, so it has to return to an
  // empty form.
  await guest.press('Back to sign in');
  await guest.press('Reset your password');
  await guest.page.goto(await requestLink('buyer@velostra.test'));
  await guest.fill('NEW PASSWORD', 'four-wheels');
  await guest.fill('CONFIRM PASSWORD', 'four-wheels');
  // The watch starts before Enter sends the form, so that a message that soon gives way to the
  // sign-in form isn't missed.
  const isUpdated = await guest.watchFor('Password updated!');
  await guest.page.keyboard.press('Enter');
  await isUpdated();
  await guest.sees('Welcome back.');
  await guest.fill('EMAIL', 'buyer@velostra.test');
  await guest.fill('PASSWORD', 'four-wheels');
  await guest.page.keyboard.press('Enter');
  await expect(guest.control('Account menu')).toBeVisible();
});
