import type { Journey } from './journey';

export default async ({ marketplace, open }: Journey) => {
  const guest = await open();
  await guest.press('Dashboard', 'tab');
  await guest.press('Sign In');
  await guest.press('Reset your password');

  async function askForLink(email: string) {
    await guest.fill('EMAIL', email);
    await guest.page.keyboard.press('Enter');
    await guest.sees('Check your inbox');
    return marketplace.outbox.latest(email)?.link?.address ?? '';
  }

  // Somebody who is signed in gets the form too, once they agree to a link that was asked for elsewhere. Leaving the form
  // signs them out.
  const seller = await open({ as: 'seller' });
  await seller.control('Account menu').waitFor();
  await seller.page.goto(await askForLink('seller@velostra.test'));
  await seller.press('Continue');
  await seller.sees('Make it strong.');
  await seller.press('Back to sign in');
  await seller.press('Continue browsing without an account');
  await seller.press('Dashboard', 'tab');
  await seller.sees('Sign in to your dashboard');

  await guest.press('Back to sign in');
  await guest.press('Reset your password');
  await guest.page.goto(await askForLink('buyer@velostra.test'));
  await guest.fill('NEW PASSWORD', 'four-wheels');
  await guest.fill('CONFIRM PASSWORD', 'four-wheels');
  const isUpdated = await guest.watchFor('Password updated!');
  await guest.page.keyboard.press('Enter');
  await isUpdated();
  await guest.sees('Welcome back.');
  await guest.fill('EMAIL', 'buyer@velostra.test');
  await guest.fill('PASSWORD', 'four-wheels');
  await guest.page.keyboard.press('Enter');
  await guest.control('Account menu').waitFor();
};
