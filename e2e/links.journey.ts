/*
 * Opens links to private pages as a guest, a newcomer and a dealer, and checks that each ends up
 * where the link pointed, after whatever came in between: a sign-in, another provider's page or
 * the introduction. The address is the main evidence throughout. The last test moves through the
 * browser's history, including a jump that resets the app's navigation.
 */
import { auctionsIn } from '@/dev-server/auctions/records';
import { expect, test } from './test';
import type { Visitor } from './visitor';

/**
 * Expects the page that asks for a sign-in, and returns only once the account menu is there, so
 * callers can check the address at once.
 */
async function signInToContinue(guest: Visitor, email: string) {
  await guest.sees('Sign in to continue');
  await guest.press('Sign In');
  await guest.fill('EMAIL', email);
  await guest.fill('PASSWORD', 'velostra');
  await guest.press('SIGN IN');
  await expect(guest.control('Account menu')).toBeVisible();
}

test('a link to a private page leads there after the sign-in', async ({ open }) => {
  const guest = await open({ path: '/notifications' });
  await signInToContinue(guest, 'buyer@velostra.test');
  await expect(guest.page).toHaveURL('/notifications');
  // Loading the address afresh shows that the session has lasted and the page no longer asks for a
  // sign-in.
  await guest.page.reload();
  await expect(guest.page).toHaveURL('/notifications');
});

// The sign-in page of Google opens in the same tab, so the app loads again afterwards.
test('a link to a private page leads there after a sign-in with Google', async ({ open }) => {
  const guest = await open({ path: '/notifications' });
  await guest.press('Sign In');
  await guest.press('Continue with Google');
  // Picks the account by the start of its label, as more text may follow the name.
  await guest.press(/^Hannah Whitmore/);
  await expect(guest.page).toHaveURL('/notifications');
});

test('a dealer who follows a link sees the page first, and the tour later on the dashboard', async ({
  open,
}) => {
  const dealer = await open({ path: '/dashboard/dealer/offers' });
  await signInToContinue(dealer, 'dealer@velostra.test');
  await expect(dealer.page).toHaveURL('/dashboard/dealer/offers');
  // The link was the first page opened, yet this must lead on to the dashboard, where the tour
  // starts.
  await dealer.press('Go back');
  await dealer.sees('Let’s explore Velostra');
});

test('a new visitor who follows a link gets there after the introduction', async ({ open }) => {
  const newcomer = await open({ firstTime: true, path: '/messages' });
  // The requested path has to survive the introduction, and only then does the page ask for a
  // sign-in.
  await newcomer.press('Skip the introduction');
  await newcomer.sees('Sign in to continue');
  await expect(newcomer.page).toHaveURL('/messages');
});

test('Back and Forward lead through the pages that a dealer has opened', async ({ open, devServer }) => {
  const dealer = await open({ as: 'dealer', path: '/dashboard/dealer/offers' });
  // Waits until the app has loaded, because the calls below use an object that it provides in the
  // page.
  await expect(dealer.control('Account menu')).toBeVisible();
  await expect(dealer.page).toHaveURL('/dashboard/dealer/offers');
  // Opening an auction's deep link resets the navigation state. The browser's Back button must still work.
  const [auctionId] = auctionsIn(devServer.state).keys();
  // The string runs in the page, where `velostra` is a global; the test itself has no such
  // variable.
  await dealer.page.evaluate(`velostra.navigate('AuctionDeepLink', { auctionId: '${auctionId}' })`);
  await expect(dealer.control('Share this auction')).toBeVisible();
  await dealer.page.goBack();
  await expect(dealer.page).toHaveURL('/dashboard/dealer/offers');
  await dealer.page.evaluate("velostra.navigate('Settings', { section: 'business' })");
  await expect(dealer.page).toHaveURL('/settings');
  await dealer.page.goBack();
  // Going back from the settings leads to the offers again, not to the auction that was already
  // left.
  await expect(dealer.page).toHaveURL('/dashboard/dealer/offers');
  // Forward works only if going back has kept the later entry.
  await dealer.page.goForward();
  await expect(dealer.page).toHaveURL('/settings');
  await dealer.press('Back to dashboard');
  // Leaving by the button in the app must update both the address and the title.
  await expect(dealer.page).toHaveURL('/');
  await expect(dealer.page).toHaveTitle('Velostra');
});
