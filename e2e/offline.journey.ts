import type { Journey } from './journey';
import type { Visitor } from './visitor';

const banner = ({ page }: Visitor) => page.getByRole('alert', { name: 'Unable to reach Velostra' });

/** The device loses its own connection. */
async function networkIsCut({ open }: Journey) {
  const guest = await open();
  // What floats above the page comes last, and a menu that opens shows that it's there.
  await guest.press('Open navigation menu');
  await guest.press('Close menu');
  await guest.context.setOffline(true);
  await banner(guest).waitFor();
  // What lies under the banner still works.
  await guest.press('Open navigation menu');
  await guest.press('Close menu');
  await guest.context.setOffline(false);
  await banner(guest).waitFor({ state: 'hidden' });
}

/** The device is connected, but nobody answers. */
async function marketplaceIsGone({ open, marketplace }: Journey) {
  const guest = await open();
  await guest.page.clock.install();
  await guest.page.reload();
  await guest.control('Open navigation menu').waitFor();
  marketplace.faults.set({ offline: true });
  await guest.page.clock.fastForward('01:00');
  await banner(guest).waitFor();
  marketplace.faults.set();
  await guest.page.clock.fastForward('00:10');
  await banner(guest).waitFor({ state: 'hidden' });
}

/** Who has the dashboard open finds it complete again without doing anything. */
async function dashboardRecovers({ open }: Journey) {
  const seller = await open({ as: 'seller' });
  await seller.press('Dashboard', 'tab');
  await seller.sees(/buyer offers are waiting for your reply$/);
  await seller.context.setOffline(true);
  await seller.press('Refresh');
  await seller.sees(/^Some checks failed/);
  await seller.context.setOffline(false);
  await seller.sees(/buyer offers are waiting for your reply$/);
  await seller.missesText(/^Some checks failed/);
}

export default async (stage: Journey) => {
  stage.expectError(/net::ERR_(INTERNET_DISCONNECTED|EMPTY_RESPONSE)/);
  stage.expectError(/^WebSocket connection to .* failed/);
  await networkIsCut(stage);
  await dashboardRecovers(stage);
  await marketplaceIsGone(stage);
};
