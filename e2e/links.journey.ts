import assert from 'node:assert/strict';
import type { Journey } from './journey';
import type { Visitor } from './visitor';

const isAt = ({ page }: Visitor, path: string) =>
  page.waitForURL((url) => url.pathname + url.search === path);

async function guestSignsInForAPage({ open }: Journey) {
  const guest = await open({ path: '/notifications' });
  await guest.sees('Sign in to continue');
  await guest.press('Sign In');
  await guest.fill('EMAIL', 'buyer@velostra.test');
  await guest.fill('PASSWORD', 'velostra');
  await guest.press('SIGN IN');
  await guest.control('Account menu').waitFor();
  await isAt(guest, '/notifications');
  await guest.page.reload();
  await isAt(guest, '/notifications');
}

async function newcomerFollowsALink({ open }: Journey) {
  const newcomer = await open({ firstTime: true, path: '/messages' });
  await newcomer.press('Skip the introduction');
  await newcomer.sees('Sign in to continue');
  await isAt(newcomer, '/messages');
}

async function dealerGoesBackAndForth({ open }: Journey) {
  const dealer = await open({ as: 'dealer', path: '/dashboard/dealer/offers' });
  await dealer.control('Account menu').waitFor();
  await isAt(dealer, '/dashboard/dealer/offers');
  await dealer.page.evaluate("velostra.navigate('Settings', { section: 'business' })");
  await isAt(dealer, '/settings');
  await dealer.page.goBack();
  await isAt(dealer, '/dashboard/dealer/offers');
  await dealer.page.goForward();
  await isAt(dealer, '/settings');
  await dealer.press('Back to dashboard');
  await isAt(dealer, '/');
  assert.equal(await dealer.page.title(), 'Velostra');
}

export default async (stage: Journey) => {
  await Promise.all([
    guestSignsInForAPage(stage),
    newcomerFollowsALink(stage),
    dealerGoesBackAndForth(stage),
  ]);
};
