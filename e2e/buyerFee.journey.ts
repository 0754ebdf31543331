/*
 * Pays a buyer fee while its confirmation is held back, then checks that the app recovers the same
 * payment after a reload instead of taking another. The journey acts through the dealer's page,
 * and it reads and changes the dev server's state directly where the page can't. Control over the
 * confirmation passes from the server to the test, which confirms the payment itself before the
 * chat is expected to unlock.
 */
import { type Auction, auctionsIn } from '@/dev-server/auctions/records';
import { confirmPayment, type Payment, paymentById } from '@/dev-server/payments/records';
import { accountIdOf } from '@/dev-server/testClient';
import { expect, test } from './test';

test('a dealer pays the buyer fee only once, though its confirmation is slow, and can then message the seller', async ({
  devServer,
  open,
}) => {
  const winner = accountIdOf(devServer, 'dealer@velostra.test');
  // Only an auction that this dealer has won and not yet paid for offers the fee button.
  const auction = [...auctionsIn(devServer.state).values()].find(
    ({ winnerId, buyerFeePaid }) => winnerId === winner && !buyerFeePaid,
  ) as Auction;
  const path = `/auctions/live/${auction.id}`;
  const dealer = await open({ as: 'dealer', path });
  // This is one hour, far longer than the journey, so the payment stays pending until the test
  // confirms it.
  devServer.faults.set({ confirmPaymentsAfterMs: 3_600_000 });
  await dealer.press('Pay £125 Fee to Unlock Chat');
  await dealer.press('PAY FEE · £125');
  await dealer.press('Pay');
  await dealer.sees('Payment submitted — confirmation pending');

  await test.step('After a reload, the app asks about the same payment and starts no other', async () => {
    // From here a request for a new payment fails, so the remaining steps can succeed only with
    // the first one.
    devServer.faults.set({ failPaths: 'POST /payments/intent' });
    await dealer.page.goto(path);
    await dealer.press('Pay £125 Fee to Unlock Chat');
    await dealer.press('CONFIRM PAYMENT STATUS');
    await dealer.sees('Your payment is still being confirmed. Do not pay again.');
    await dealer.press('OK');
    const stored = await dealer.page.evaluate(() => localStorage.getItem('velostra.feePayments'));
    // Takes the first id in the stored text: `"transactionId":"abc"` gives `abc`.
    const id = /"transactionId":"([^"]+)"/.exec(stored ?? '')?.[1] ?? '';
    confirmPayment(paymentById(devServer.state, id) as Payment);
    await dealer.press('CONFIRM PAYMENT STATUS');
    await dealer.sees('Payment successful');
  });

  await test.step('The dealer can contact the seller', async () => {
    await dealer.page.goto(path);
    await dealer.press('SELLER');
    await expect(dealer.control(/^(Call|Email) seller$/).first()).toBeVisible();
    await dealer.press('Message Seller');
    await expect(dealer.page.getByText('Type a message...')).toBeVisible();
  });
});
