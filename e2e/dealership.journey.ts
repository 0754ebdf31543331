import { join } from 'node:path';
import { decideKyc, fieldsToDecide, kycOf } from '@/dev-server/dealerships/kyc';
import { confirmPayment, paymentsIn } from '@/dev-server/payments/records';
import { idOf } from '@/dev-server/testCaller';
import type { Journey } from './journey';
import type { Visitor } from './visitor';

const paper = { name: 'paper.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.7') };
const photo = join(__dirname, '../dev-server/pictures/paper-licence.jpg');

async function upload({ page }: Visitor, control: string, file: typeof paper | string) {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: control, exact: true }).click();
  await (await chooser).setFiles(file);
}

/** A private person becomes a verified dealer and can bid, without ever loading the app again. */
async function newDealership({ marketplace, open }: Journey) {
  const { world } = marketplace;
  const hannah = await open({ as: 'buyer' });
  await hannah.press('Auctions', 'tab');
  await hannah.press('Become a Dealer');
  await hannah.press('SOLE TRADER');
  await hannah.fill('TRADING NAME', 'Whitmore Cars');
  await hannah.press('CONTINUE');

  await hannah.press('Sole trader');
  await hannah.fill('Full legal business name', 'Whitmore Cars');
  await hannah.press(/^I have read the full agreement/);
  await hannah.press(/^I am authorised to bind this business/);
  await hannah.press('ACCEPT & ELECTRONICALLY SIGN');

  await hannah.fill('TRADING NAME *', 'Whitmore Cars');
  await hannah.fill('BUSINESS ADDRESS *', '4 Station Parade, Harrogate HG1 1UF');
  await hannah.fill('OWNER / REPRESENTATIVE NAME *', 'Hannah Whitmore');
  await hannah.fill('ROLE *', 'Owner');
  await hannah.fill('OWNER NAME *', 'Hannah Whitmore');
  await upload(hannah, 'Upload Driving Licence or Passport', photo);
  await upload(hannah, 'Upload Proof of Address', paper);
  marketplace.faults.set({ confirmPaymentsAfterMs: 3_600_000 });
  await hannah.press('SUBMIT & PAY £1 FEE');
  await hannah.page.frameLocator('iframe').getByRole('button', { name: /^Pay/ }).click();
  await hannah.sees('Payment received, being confirmed');
  for (const payment of paymentsIn(world).values()) if (payment.status === 'PENDING') confirmPayment(payment);
  await hannah.sees('Verification in progress');

  const kyc = kycOf(world, idOf(marketplace, 'buyer@velostra.test'));
  const approvals = fieldsToDecide(kyc).map((field) => ({ field, status: 'APPROVED', note: '' }) as const);
  decideKyc(world, kyc, approvals);
  await hannah.sees('Verified — Your dealership is fully verified.');
  await hannah.press('Go back');
  await hannah.press('Stock', 'tab');
  await hannah.sees('No vehicles found');
  await hannah.press('Auctions', 'tab');
  // The first ones may end at any moment.
  await hannah
    .control(/^BID NOW/i)
    .nth(3)
    .click();
  await hannah
    .control(/^Select bid amount/)
    .first()
    .click();
  await hannah.press('Place Bid');
  await hannah.press('Confirm Bid');
  await hannah.sees('WINNING');
}

/** An invited colleague joins by the link in the e-mail. */
async function newColleague({ marketplace, open }: Journey) {
  const priya = await open({ as: 'dealer' });
  await priya.press('Team');
  await priya.press('Invite team member');
  await priya.fill('EMAIL ADDRESS *', 'seller@velostra.test');
  const isSent = await priya.watchFor('An invitation has been sent to seller@velostra.test.');
  await priya.press('SEND INVITE');
  await isSent();

  const { pathname, search } = new URL(
    marketplace.outbox.latest('seller@velostra.test')?.link?.address ?? '',
  );
  const callum = await open({ as: 'seller', path: pathname + search });
  await callum.sees('You’ve joined Aireside Motor Company Ltd.');
  await callum.press('GO TO DASHBOARD');
  await callum.sees('DEALER COMMAND CENTRE');
}

export default async (stage: Journey) => {
  await Promise.all([newDealership(stage), newColleague(stage)]);
};
