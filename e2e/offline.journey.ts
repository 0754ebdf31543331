/*
 * Takes the network, the dev server or one script away from the running app, and checks what the
 * user still sees and can do. Two tests switch the whole browser context offline and back, one
 * makes the dev server stop responding while a fake clock moves the page's timers, and one aborts
 * the requests for a script. Errors that such a cut provokes are announced through `expectError`
 * before it happens.
 */
import { expect, test } from './test';
import type { Visitor } from './visitor';

const banner = ({ page }: Visitor) => page.getByRole('alert', { name: 'Unable to reach Velostra' });

test.beforeEach(({ expectError }) => {
  expectError(/net::ERR_(INTERNET_DISCONNECTED|EMPTY_RESPONSE)/);
  expectError(/^WebSocket connection to .* failed/);
});

test('a banner shows while the device has no connection, and the page under it still works', async ({
  open,
}) => {
  const guest = await open();
  // Load the code of the menus while there is a connection.
  await guest.press('Open navigation menu');
  await guest.press('Close menu');
  await guest.context.setOffline(true);
  await expect(banner(guest)).toBeVisible();
  await guest.press('Open navigation menu');
  await guest.press('Close menu');
  await guest.context.setOffline(false);
  await expect(banner(guest)).toBeHidden();
});

test('the banner also shows while the server doesn’t respond', async ({ open, devServer }) => {
  const guest = await open();
  await guest.page.clock.install();
  // Reloads so that the app starts under the fake clock; timers it had set before the installation
  // would still follow real time.
  await guest.page.reload();
  await expect(guest.control('Open navigation menu')).toBeVisible();
  devServer.faults.set({ offline: true });
  await guest.page.clock.fastForward('01:00');
  await expect(banner(guest)).toBeVisible();
  devServer.faults.set();
  await guest.page.clock.fastForward('00:10');
  await expect(banner(guest)).toBeHidden();
});

test('an open dashboard completes itself when the connection is back', async ({ open }) => {
  const seller = await open({ as: 'seller' });
  await seller.press('Dashboard', 'tab');
  await seller.sees(/buyer offers are waiting for your reply$/);
  await seller.context.setOffline(true);
  await seller.press('Refresh');
  // The failure has to be on screen before the connection returns. Otherwise the two last checks
  // could pass on what the dashboard showed before the refresh.
  await seller.sees(/^Some checks failed/);
  await seller.context.setOffline(false);
  await seller.sees(/buyer offers are waiting for your reply$/);
  await seller.doesNotSee(/^Some checks failed/);
});

test('the page stays usable if the code of the overlays can’t be loaded', async ({ open, expectError }) => {
  expectError(/Overlays-/);
  const guest = await open();
  let failures = 0;
  await guest.page.route(/Overlays-.*\.js$/, async (route) => {
    await route.abort();
    failures += 1;
  });
  // The route affects only requests made from now on, so the page has to load anew to run into it.
  await guest.page.reload();
  // The app tries twice.
  await expect.poll(() => failures).toBe(2);
  await guest.press('Buy Cars');
  await guest.sees(/^Showing/);
});
