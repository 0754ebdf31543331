import { auctionsIn } from '@/dev-server/auctions/records';
import type { Journey } from './journey';
import type { Visitor } from './visitor';

const isAt = ({ page }: Visitor, path: string) =>
  page.waitForURL((url) => url.pathname + url.search === path);

async function signInForPage(guest: Visitor, email: string) {
  await guest.sees('Sign in to continue');
  await guest.press('Sign In');
  await guest.fill('EMAIL', email);
  await guest.fill('PASSWORD', 'velostra');
  await guest.press('SIGN IN');
  await guest.control('Account menu').waitFor();
}

async function guestSignsInForAPage({ open }: Journey) {
  const guest = await open({ path: '/notifications' });
  await signInForPage(guest, 'buyer@velostra.test');
  await isAt(guest, '/notifications');
  await guest.page.reload();
  await isAt(guest, '/notifications');
}

/** The provider's page takes the place of the app, which starts anew after it. */
async function guestComesBackFromElsewhere({ open }: Journey) {
  const guest = await open({ path: '/notifications' });
  await guest.press('Sign In');
  await guest.press('Continue with Google');
  await guest.press(/^Hannah Whitmore/);
  await isAt(guest, '/notifications');
}

/** The tour waits for the dashboard; it doesn't stand before the page that the dealer came for. */
async function dealerSignsInForAPage({ open }: Journey) {
  const dealer = await open({ path: '/dashboard/dealer/offers' });
  await signInForPage(dealer, 'dealer@velostra.test');
  await isAt(dealer, '/dashboard/dealer/offers');
  await dealer.press('Go back');
  await dealer.sees('Let’s explore Velostra');
}

async function newcomerFollowsALink({ open }: Journey) {
  const newcomer = await open({ firstTime: true, path: '/messages' });
  await newcomer.press('Skip the introduction');
  await newcomer.sees('Sign in to continue');
  await isAt(newcomer, '/messages');
}

async function dealerGoesBackAndForth({ open, marketplace }: Journey) {
  const dealer = await open({ as: 'dealer', path: '/dashboard/dealer/offers' });
  await dealer.control('Account menu').waitFor();
  await isAt(dealer, '/dashboard/dealer/offers');
  // The auction takes the place of all pages, and the way back still leads to them.
  const [auctionId] = auctionsIn(marketplace.world).keys();
  await dealer.page.evaluate(`velostra.navigate('AuctionDeepLink', { auctionId: '${auctionId}' })`);
  await dealer.control('Share this auction').waitFor();
  await dealer.page.goBack();
  await isAt(dealer, '/dashboard/dealer/offers');
  await dealer.page.evaluate("velostra.navigate('Settings', { section: 'business' })");
  await isAt(dealer, '/settings');
  await dealer.page.goBack();
  await isAt(dealer, '/dashboard/dealer/offers');
  await dealer.page.goForward();
  await isAt(dealer, '/settings');
  await dealer.press('Back to dashboard');
  await isAt(dealer, '/');
  await dealer.page.waitForFunction(() => document.title === 'Velostra');
}

export default async (stage: Journey) => {
  await Promise.all([
    guestSignsInForAPage(stage),
    guestComesBackFromElsewhere(stage),
    dealerSignsInForAPage(stage),
    newcomerFollowsALink(stage),
    dealerGoesBackAndForth(stage),
  ]);
};
