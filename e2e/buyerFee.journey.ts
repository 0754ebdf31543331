import assert from 'node:assert/strict';
import { auctionsIn } from '@/dev-server/auctions/records';
import { confirmPayment, type Payment, paymentById } from '@/dev-server/payments/records';
import { idOf } from '@/dev-server/testCaller';
import type { Journey } from './journey';
import type { Visitor } from './visitor';

/** The payment that the dealer's device remembers. */
async function rememberedPayment({ page }: Visitor, { world }: Journey['marketplace']): Promise<Payment> {
  const kept = await page.evaluate(() => localStorage.getItem('velostra.feePayments'));
  const id = /"transactionId":"([^"]+)"/.exec(kept ?? '')?.[1] ?? '';
  return paymentById(world, id) as Payment;
}

/** The winner pays the fee once, though its confirmation is slow and they leave meanwhile. Then the seller opens up. */
export default async ({ marketplace, open }: Journey) => {
  const winner = idOf(marketplace, 'dealer@velostra.test');
  const auction = [...auctionsIn(marketplace.world).values()].find(
    ({ winnerId, buyerFeePaid }) => winnerId === winner && !buyerFeePaid,
  );
  assert(auction);
  const path = `/auctions/live/${auction.id}`;
  const dealer = await open({ as: 'dealer', path });
  marketplace.faults.set({ confirmPaymentsAfterMs: 3_600_000 });
  await dealer.press('Pay £125 Fee to Unlock Chat');
  await dealer.press('PAY FEE · £125');
  await dealer.press('Pay');
  await dealer.sees('Payment submitted — confirmation pending');

  // From here on the app may ask about the payment, and for no other.
  marketplace.faults.set({ failPaths: 'POST /payments/intent' });
  await dealer.page.goto(new URL(path, dealer.page.url()).href);
  await dealer.press('Pay £125 Fee to Unlock Chat');
  await dealer.press('CONFIRM PAYMENT STATUS');
  await dealer.sees('Your payment is still being confirmed. Do not pay again.');
  await dealer.press('OK');
  const payment = await rememberedPayment(dealer, marketplace);
  confirmPayment(payment);
  await dealer.press('CONFIRM PAYMENT STATUS');
  await dealer.sees('Payment successful');

  await dealer.page.goto(new URL(path, dealer.page.url()).href);
  await dealer.press('SELLER');
  await dealer
    .control(/^(Call|Email) seller$/)
    .first()
    .waitFor();
  await dealer.press('Message Seller');
  await dealer.page.getByText('Type a message...').waitFor();
};
