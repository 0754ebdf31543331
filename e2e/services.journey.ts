import { daysAgo, daysAhead } from '@/dev-server/kit/time';
import { providerOf, providersIn } from '@/dev-server/services/providers';
import { fileOf } from '@/dev-server/services/verification';
import { idOf } from '@/dev-server/testCaller';
import type { Journey } from './journey';
import type { Visitor } from './visitor';

async function sendCertificate(provider: Visitor, title: string) {
  await provider.press(`Upload ${title}`);
  await provider.fill('Expiry date', daysAhead(365).slice(0, 10));
  const chooser = provider.page.waitForEvent('filechooser');
  await provider.press('Choose PDF or image (max 10 MB)');
  const buffer = Buffer.from('%PDF-1.7');
  await (await chooser).setFiles({ name: 'certificate.pdf', mimeType: 'application/pdf', buffer });
  await provider.press('Upload for review');
  await provider.control(`Submit updated ${title}`).waitFor();
}

/** Somebody new to the marketplace signs its agreement, applies, and is approved while the page is open. */
async function becomeProvider({ marketplace, open, expectError }: Journey): Promise<Visitor> {
  // Before their approval the marketplace shows them no jobs.
  expectError(/403 \(Forbidden\).*\/services\/jobs\/feed/);
  const { world } = marketplace;
  const id = idOf(marketplace, 'unsigned@velostra.test');
  providersIn(world).delete(id);
  const marcus = await open({ as: 'unsigned' });
  await marcus.press('Sole trader');
  await marcus.fill('Full legal business name', 'Bell Recovery');
  await marcus.press(/^I have read the full agreement/);
  await marcus.press(/^I am authorised to bind this business/);
  await marcus.press('ACCEPT & ELECTRONICALLY SIGN');

  await marcus.press('Provider Dashboard', 'tab');
  await marcus.press('Service setup');
  await marcus.fill('Provider trading name', 'Bell Recovery');
  await marcus.press('Apply for service: Collection, delivery & recovery');
  await marcus.fill('Declaration trading name', 'Bell Recovery');
  await marcus.fill('Declaration address', '8 Quay Lane, Exeter EX2 4AN');
  await marcus.fill('Declaration phone', '01392 496 118');
  await marcus.press('Business registered');
  await marcus.press('Accept service declaration');
  await marcus.press('Save declaration');
  await marcus.sees('Declaration saved to this existing service application.');
  await marcus.press('Set up secure payouts');
  await marcus.press('Finish setup');
  await marcus.press(/^Documents & Insurance/);
  await sendCertificate(marcus, 'Motor Trade Insurance');
  await sendCertificate(marcus, 'Public Liability Insurance');
  await marcus.press(/^Job Preferences/);
  await marcus.fill('UK postcode areas', 'ls, hg');
  await marcus.press('Save job preferences');
  await marcus.sees('Working areas saved. Existing assigned jobs remain unchanged.');
  await marcus.sees('Awaiting approval');
  for (const capability of providerOf(world, id).capabilities) {
    for (const certificate of fileOf(world, capability).attachments) certificate.createdAt = daysAgo(1);
  }
  await marcus.sees(/^Approved$/);
  await marcus.press('Find jobs');
  return marcus;
}

/** A customer has a car carried by a new provider, and each of the two sees what the other does. */
export default async (stage: Journey) => {
  const [customer, provider] = await Promise.all([
    stage.open({ as: 'buyer', path: '/services/delivery/new' }),
    becomeProvider(stage),
  ]);
  await provider.sees('Available Jobs');
  await customer.fill('Registration (or make and model)', 'ab12 cde');
  await customer.fill('Collection postcode *', 'ls1 1ur');
  await customer.fill('Delivery postcode *', 'HG1 2AE');
  await customer.press('Request quotes');

  await provider.press(/^Delivery: ab12 cde/);
  await provider.fill('Fixed price for whole service job in GBP', '150');
  await provider.press('SEND QUOTE');
  await customer.press('CHOOSE & CONTINUE TO PAYMENT: Bell Recovery');
  await customer.sees(/^Bell Recovery quoted £150\.00/);
  const opened = customer.context.waitForEvent('page');
  await customer.press('Continue to payment');
  const checkout = await opened;
  await checkout.getByRole('button', { name: 'Pay £150.00' }).click();
  await checkout.waitForURL(/paid=1$/);
  await checkout.close();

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
};
