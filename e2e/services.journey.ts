/*
 * Follows a service job from the provider's application to the payout and the review. The
 * provider's and the customer's pages stay open side by side, and neither is reloaded, so the
 * steps also check that what one does reaches the other. The test changes the dev server's state
 * directly in two places: it removes the provider's record at the start, and makes the
 * certificates older to bring about the approval.
 */
import { daysAgo, daysAhead } from '@/dev-server/kit/time';
import { getOrCreateProvider, providersIn } from '@/dev-server/services/providers';
import { getOrCreateVerification } from '@/dev-server/services/verification';
import { accountIdOf } from '@/dev-server/testClient';
import { expect, test } from './test';
import type { Visitor } from './visitor';

/**
 * Uploads a small PDF for the requirement with this title. The button's new name at the end shows
 * that the upload has arrived, so the next certificate can follow at once.
 */
async function sendCertificate(provider: Visitor, title: string) {
  await provider.press(`Upload ${title}`);
  // Keeps the first ten characters of the timestamp, which are the date as `YYYY-MM-DD`.
  await provider.fill('Expiry date', daysAhead(365).slice(0, 10));
  // The wait has to be set up before the press that opens the file chooser, or the event could
  // pass unnoticed.
  const chooser = provider.page.waitForEvent('filechooser');
  await provider.press('Choose PDF or image (max 10 MB)');
  const buffer = Buffer.from('%PDF-1.7');
  await (await chooser).setFiles({ name: 'certificate.pdf', mimeType: 'application/pdf', buffer });
  await provider.press('Upload for review');
  await expect(provider.control(`Submit updated ${title}`)).toBeVisible();
}

test('a new service provider is approved, and then carries a customer’s car and gets paid', async ({
  devServer,
  open,
  expectError,
}) => {
  const { state } = devServer;
  const id = accountIdOf(devServer, 'unsigned@velostra.test');
  // Has to happen before the app opens, so that the provider starts without an earlier
  // application.
  providersIn(state).delete(id);
  // Before the approval, the server refuses to list jobs.
  expectError(/403 \(Forbidden\).*\/services\/jobs\/feed/);
  const provider = await open({ as: 'unsigned' });

  await test.step('The provider signs the agreement and applies', async () => {
    await provider.press('Sole trader');
    await provider.fill('Full legal business name', 'Bell Recovery');
    await provider.press(/^I have read the full agreement/);
    await provider.press(/^I am authorised to bind this business/);
    await provider.press('ACCEPT & ELECTRONICALLY SIGN');

    await provider.press('Provider Dashboard', 'tab');
    await provider.press('Service setup');
    await provider.fill('Provider trading name', 'Bell Recovery');
    await provider.press('Apply for service: Collection, delivery & recovery');
    await provider.fill('Declaration trading name', 'Bell Recovery');
    await provider.fill('Declaration address', '8 Quay Lane, Exeter EX2 4AN');
    await provider.fill('Declaration phone', '01392 496 118');
    await provider.press('Business registered');
    await provider.press('Accept service declaration');
    await provider.press('Save declaration');
    await provider.sees('Declaration saved to this existing service application.');
    await provider.press('Set up secure payouts');
    await provider.press('Finish setup');
    await provider.press(/^Documents & Insurance/);
    await sendCertificate(provider, 'Motor Trade Insurance');
    await sendCertificate(provider, 'Public Liability Insurance');
    await provider.press(/^Job Preferences/);
    // The customer's job later runs from LS1 to HG1, so both of its postcodes lie in these areas.
    // Change them together.
    await provider.fill('UK postcode areas', 'ls, hg');
    await provider.press('Save job preferences');
    await provider.sees('Working areas saved. Existing assigned jobs remain unchanged.');
  });

  await test.step('The open page shows the approval', async () => {
    // Seen before the state changes, so that "Approved" can only come from an update of the open
    // page.
    await provider.sees('Awaiting approval');
    // No one approves anything by hand: once the certificates count as a day old, the page moves
    // on to "Approved". Each capability has its own verification, so the attachments of each are
    // changed.
    for (const capability of getOrCreateProvider(state, id).capabilities) {
      for (const certificate of getOrCreateVerification(state, capability).attachments)
        certificate.createdAt = daysAgo(1);
    }
    await provider.sees(/^Approved$/);
    await provider.press('Find jobs');
    await provider.sees('Available Jobs');
  });

  // Opened only after the approval, when the provider is already looking at the available jobs.
  const customer = await open({ as: 'buyer', path: '/services/delivery/new' });
  await test.step('The customer requests quotes, accepts one and pays', async () => {
    await customer.fill('Registration (or make and model)', 'ab12 cde');
    await customer.fill('Collection postcode *', 'ls1 1ur');
    await customer.fill('Delivery postcode *', 'HG1 2AE');
    await customer.press('Request quotes');

    // The request appears in the provider's open list under the registration as the customer typed
    // it, in lower case.
    await provider.press(/^Delivery: ab12 cde/);
    await provider.fill('Fixed price for whole service job in GBP', '150');
    await provider.press('SEND QUOTE');
    // Waits for the quote to reach the customer's page, which has stayed open since the request.
    await customer.press('CHOOSE & CONTINUE TO PAYMENT: Bell Recovery');
    await customer.sees(/^Bell Recovery quoted £150\.00/);
    // The payment opens in a new tab of the same context. Listening starts before the press,
    // because the tab could otherwise open unnoticed.
    const opened = customer.context.waitForEvent('page');
    await customer.press('Continue to payment');
    const checkout = await opened;
    await checkout.getByRole('button', { name: 'Pay £150.00' }).click();
    // The address with `paid=1` marks the end of the payment; closing the tab earlier could
    // interrupt it.
    await checkout.waitForURL(/paid=1$/);
    await checkout.close();
  });

  await test.step('Each sees what the other does until the job is paid out and reviewed', async () => {
    // The presses alternate between the two pages, and each waits for the button that the other
    // side's last action brings up. Starting, completing and confirming take two presses, the
    // second in answer to a question, so the order can't be changed.
    await provider.press('START JOB');
    await provider.press('Start');
    await customer.sees('Work in progress');
    await provider.press('MARK COMPLETE');
    await provider.press('Complete');
    await customer.press('CONFIRM COMPLETION');
    await customer.press('Confirm and release payout');
    await provider.sees('The service payout has been released.');
    await customer.press('Rate 5 stars');
    await customer.press('SUBMIT VERIFIED REVIEW');
    await customer.sees('5 out of 5 stars');
  });
});
