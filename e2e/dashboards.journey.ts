/*
 * Follows a private seller, a dealer and a service provider from their dashboards to the pages
 * behind the cards and tasks, and back. Each test opens the app as one of them and navigates by
 * pressing what that person sees. The seller's test also rearranges the cards and reloads, so it
 * depends on the new order being stored.
 */
import { expect, test } from './test';

test('a private seller finds the offers that wait for a reply, and arranges the dashboard', async ({
  open,
}) => {
  const seller = await open({ as: 'seller' });
  await seller.press('Dashboard', 'tab');
  await seller.press(/buyer offers are waiting for your reply$/);
  await expect(seller.control('Go back')).toBeVisible();
  await seller.page.goBack();
  // The role tells the card from the tab of the same name.
  await seller.press('Buy Cars', 'button');
  await expect(seller.control('Filters')).toBeVisible();
  await seller.page.goBack();

  await test.step('The order of the cards lasts through a reload', async () => {
    await seller.press('Customise');
    await seller.press('Move Buy Cars earlier');
    // The switch turns this card off; after the reload it must be absent.
    await seller.press('Show My Cars', 'switch');
    await seller.press('Done');
    await seller.page.reload();
    await seller.press('Dashboard', 'tab');
    await expect(seller.control('Buy Cars', 'button')).toBeVisible();
    await expect(seller.control('My Cars', 'button')).toHaveCount(0);
    // The tasks above the cards load later, and move them down.
    await expect(async () => {
      // Both boxes are read together, so that a shift of the page between two readings is less
      // likely to spoil the comparison.
      const [first, second] = await Promise.all(
        ['Buy Cars', 'Sell a Car'].map((name) => seller.control(name, 'button').boundingBox()),
      );
      // Equal heights mean the same row. A missing box would pass this line, as undefined equals
      // undefined, but the next check rejects it and the block is tried again.
      expect(first?.y).toBe(second?.y);
      expect(first?.x).toBeLessThan(second?.x as number);
    }).toPass();
  });

  await seller.press('Offers Received', 'tab');
  await expect(seller.control('Go back')).toBeVisible();
});

test('a dealer gets from the dashboard to an unpaid buyer fee, and to the provider’s dashboard and back', async ({
  open,
}) => {
  const dealer = await open({ as: 'dealer' });
  await dealer.sees('VERIFIED DEALER');
  // Several auctions may have an unpaid fee, so the first is taken.
  await dealer
    .control(/^Pay the £125 buyer fee/)
    .first()
    .click();
  await expect(dealer.control('Pay £125 Fee to Unlock Chat')).toBeVisible();
  await dealer.press('Go back');
  await dealer.press('Provider Dashboard');
  await dealer.sees('Service Provider Dashboard');
  await dealer.press('Dealer dashboard');
  await dealer.sees('DEALER COMMAND CENTRE');
});

test('a service provider gets from the dashboard to the available jobs', async ({ open }) => {
  const provider = await open({ as: 'provider' });
  await provider.press('Provider Dashboard', 'tab');
  await expect(provider.control('Refresh dashboard')).toBeVisible();
  // Checked after the refresh control has appeared, so that an empty page that is still loading
  // doesn't pass.
  await provider.doesNotSee('Unavailable');
  await provider.press('Find jobs');
  await expect(provider.control('Go back')).toBeVisible();
});
