/*
 * Takes a private user through the agreement, the documents, the payment and the verification
 * until she bids as a dealer, all in one page without a reload. The steps share her page and the
 * server's state, so their order matters. Where a person outside the app would act, the test does
 * so in the state: it confirms payments and approves the application. A second test follows an
 * invitation from the sender's form to the link in the email.
 */
import { join } from 'node:path';
import type { Route } from '@playwright/test';
import { decideKyc, fieldsToDecide, getOrCreateKyc } from '@/dev-server/dealerships/kyc';
import { confirmPayment, paymentsIn } from '@/dev-server/payments/records';
import { accountIdOf, finishPaidWork } from '@/dev-server/testClient';
import { expect, test } from './test';
import type { Visitor } from './visitor';

/**
 * Only the header of a PDF, built in memory; the upload needs no real document.
 */
const pdfFile = { name: 'paper.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.7') };
const photo = join(__dirname, '../dev-server/pictures/paper-licence.jpg');

/**
 * Waits for the chooser before the click that opens it, then hands over either a file on disk, by
 * its path, or one in memory.
 */
async function upload({ page }: Visitor, control: string, file: typeof pdfFile | string) {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: control, exact: true }).click();
  await (await chooser).setFiles(file);
}

test('a private user becomes a verified dealer and bids in an auction, without a reload', async ({
  devServer,
  open,
  expectError,
}) => {
  const { state } = devServer;
  const hannah = await open({ as: 'buyer' });

  await test.step('She signs the agreement', async () => {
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
  });

  await test.step('She can’t submit the application while a document uploads', async () => {
    await hannah.fill('TRADING NAME *', 'Whitmore Cars');
    await hannah.fill('BUSINESS ADDRESS *', '4 Station Parade, Harrogate HG1 1UF');
    await hannah.fill('OWNER / REPRESENTATIVE NAME *', 'Hannah Whitmore');
    await hannah.fill('ROLE *', 'Owner');
    await hannah.fill('OWNER NAME *', 'Hannah Whitmore');
    await upload(hannah, 'Upload Driving Licence or Passport', photo);
    await upload(hannah, 'Upload Proof of Address', pdfFile);
    // The `Replace` labels show that both uploads have finished. Only then can the next one be
    // held back without affecting them.
    await expect(hannah.control('Replace Driving Licence or Passport')).toBeVisible();
    await expect(hannah.control('Replace Proof of Address')).toBeVisible();
    // The handler only resolves the promise with the route. The request therefore hangs, neither
    // answered nor sent on, until `continue` is called below.
    const request = new Promise<Route>((resolve) => void hannah.page.route(/kyc\/documents/, resolve));
    await upload(hannah, 'Replace Proof of Address', pdfFile);
    // The upload is now certainly under way, so the disabled button is checked at the right
    // moment.
    const uploading = await request;
    await expect(hannah.control('SUBMIT & PAY £1 FEE')).toBeDisabled();
    await uploading.continue();
  });

  await test.step('She sees that she has paid, even if the application can’t be loaded', async () => {
    // One hour keeps the payment pending until the test confirms it.
    devServer.faults.set({ confirmPaymentsAfterMs: 3_600_000 });
    await hannah.press('SUBMIT & PAY £1 FEE');
    // The payment form is in a frame, which the visitor's own controls wouldn't search.
    const pay = hannah.page.frameLocator('iframe').getByRole('button', { name: /^Pay/ });
    // The form must have loaded before the next fault is set, since it begins only when the
    // payment is about to be made.
    await expect(pay).toBeVisible();
    // The failing request will log an error, so it is named before the fault begins.
    expectError(/dealers\/kyc/);
    // The delay is given again, so that it applies together with the failing path.
    devServer.faults.set({ confirmPaymentsAfterMs: 3_600_000, failPaths: '^GET /dealers/kyc$' });
    await pay.click();
    await hannah.sees('Confirming your payment');
    devServer.faults.set();
    // Confirms what is still pending and leaves payments with another status alone.
    for (const payment of paymentsIn(state).values()) {
      if (payment.status === 'PENDING') confirmPayment(payment);
    }
    await hannah.sees('Verification in progress');
  });

  await test.step('Once verified, she has a dealer’s tabs and can bid', async () => {
    const kyc = getOrCreateKyc(state, accountIdOf(devServer, 'buyer@velostra.test'));
    // Each field awaiting a decision is approved, so that none keeps the dealership from being
    // verified.
    const approvals = fieldsToDecide(kyc).map((field) => ({ field, status: 'APPROVED', note: '' }) as const);
    // The decision is made on the server while her page stays open; the page must show it by
    // itself.
    decideKyc(state, kyc, approvals);
    await hannah.sees('Verified — Your dealership is fully verified.');
    await hannah.press('Go back');
    await hannah.press('Stock', 'tab');
    await hannah.sees('No vehicles found');
    await hannah.press('Auctions', 'tab');
    // The first auction ends a few minutes after the dev server has started.
    await hannah
      .control(/^BID NOW/i)
      .nth(3)
      .click();
    // The bid needs an amount first; then it is placed and confirmed in two separate presses.
    await hannah
      .control(/^Select bid amount/)
      .first()
      .click();
    await hannah.press('Place Bid');
    await hannah.press('Confirm Bid');
    await hannah.sees('WINNING');
  });
});

test('an invited colleague joins the dealership by the link in the email', async ({ devServer, open }) => {
  // A user with an unfinished auction sale of their own can't join.
  finishPaidWork(devServer);
  const priya = await open({ as: 'dealer' });
  await priya.press('Team');
  await priya.press('Invite team member');
  await priya.fill('EMAIL ADDRESS *', 'newseller@velostra.test');
  // The watch begins before the press, so a notice that soon disappears is still caught.
  const isSent = await priya.watchFor('An invitation has been sent to newseller@velostra.test.');
  await priya.press('SEND INVITE');
  await isSent();

  // Only the path and the query are kept, because the test opens them on its own server's origin.
  const { pathname, search } = new URL(devServer.outbox.latest('newseller@velostra.test')?.link?.url ?? '');
  // The colleague opens the link in a separate browser, signed in with the invited address's
  // account.
  const martha = await open({ as: 'newseller', path: pathname + search });
  await martha.sees('You’ve joined Aireside Motor Company Ltd.');
  await martha.press('GO TO DASHBOARD');
  await martha.sees('DEALER COMMAND CENTRE');
});
