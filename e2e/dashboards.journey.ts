import assert from 'node:assert/strict';
import { eventually } from './eventually';
import type { Journey } from './journey';

/** A private seller acts on what waits, and arranges the cards for good. */
async function sellerKeepsOrder({ open }: Journey) {
  const seller = await open({ as: 'seller' });
  await seller.press('Dashboard', 'tab');
  await seller.press(/buyer offers are waiting for your reply$/);
  await seller.control('Go back').waitFor();
  await seller.page.goBack();
  await seller.press('Buy Cars', 'button');
  await seller.control('Filters').waitFor();
  await seller.page.goBack();

  await seller.press('Customise');
  await seller.press('Move Buy Cars earlier');
  await seller.press('Show My Cars', 'switch');
  await seller.press('Done');
  await seller.page.reload();
  await seller.press('Dashboard', 'tab');
  await seller.control('Buy Cars', 'button').waitFor();
  assert.equal(await seller.control('My Cars', 'button').count(), 0);
  // What waits above them comes in later, and moves both.
  await eventually(async () => {
    const [first, second] = await Promise.all(
      ['Buy Cars', 'Sell a Car'].map((name) => seller.control(name, 'button').boundingBox()),
    );
    assert(first && second && first.x < second.x && first.y === second.y);
  });

  await seller.press('Offers Received', 'tab');
  await seller.control('Go back').waitFor();
}

async function dealerPaysTheFee({ open }: Journey) {
  const dealer = await open({ as: 'dealer' });
  await dealer.sees('VERIFIED DEALER');
  await dealer
    .control(/^Pay the £125 buyer fee/)
    .first()
    .click();
  await dealer.control('Pay £125 Fee to Unlock Chat').waitFor();
  await dealer.control('Go back').click();
  await dealer.press('Provider Dashboard');
  await dealer.sees('Service Provider Dashboard');
  await dealer.press('Dealer dashboard');
  await dealer.sees('DEALER COMMAND CENTRE');
}

async function providerFindsWork({ open }: Journey) {
  const provider = await open({ as: 'provider' });
  await provider.press('Provider Dashboard', 'tab');
  await provider.control('Refresh dashboard').waitFor();
  await provider.missesText('Unavailable');
  await provider.press('Find jobs');
  await provider.control('Go back').waitFor();
}

export default async (stage: Journey) => {
  await Promise.all([sellerKeepsOrder(stage), dealerPaysTheFee(stage), providerFindsWork(stage)]);
};
