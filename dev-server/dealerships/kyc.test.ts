/*
 * Tests the verification of a dealership from the first upload to the decision, mostly through the
 * HTTP routes. The helpers follow the order that the code needs: upload the documents, submit the
 * form, pay the fee, then decide as an administrator. Some checks read the application directly
 * from the server's state, because the routes don't show details such as the stored paths. The
 * tests work on the same dealer account, so each one starts its own server.
 */
import { accountByEmail } from '../accounts/records';
import { type DevServer, startDevServer } from '../devServer';
import { createApiClient, submitCheckout } from '../testClient';
import { decisionFields, fieldsToDecide, getOrCreateKyc } from './kyc';
import { ownedDealership } from './records';

let devServer: DevServer;
// A fresh state for each test. An application that was paid or approved in one test would break
// the next.
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

const as = (name: string) => createApiClient(devServer, `${name}@velostra.test`);
/**
 * Contains exactly the five texts that a sole trader must fill in. Company fields, the website and
 * the optional fields are missing on purpose.
 */
const soleTrader = {
  businessType: 'SOLE_PROPRIETORSHIP',
  companyHouseName: 'Pritchard Car Sales',
  representativeName: 'Owen Pritchard',
  representativePosition: 'Owner',
  directorName: 'Owen Pritchard',
  businessRegisteredAddress: '88 Neath Road, Swansea SA1 2JQ',
};
const submit = (changes = {}) => as('newdealer')('/dealers/kyc', { body: { ...soleTrader, ...changes } });

const jpeg = Uint8Array.from([0xff, 0xd8, 0xff, 0xe0]);

/**
 * The file is declared as image/jpeg whatever it contains, so the refusal of an HTML file further
 * down can't come from the declared type.
 */
async function upload(field: string, content: string | Uint8Array<ArrayBuffer> = jpeg) {
  const body = new FormData();
  body.append('file', new Blob([content], { type: 'image/jpeg' }), 'picture');
  return as('newdealer')(`/dealers/kyc/documents/${field}`, { body, method: 'POST' });
}

/**
 * The documents go first, because a submission without them is refused. These two are the ones
 * that a sole trader needs.
 */
async function apply() {
  await upload('directorIdProof');
  await upload('proofOfAddress', '%PDF-1.7');
  await submit();
}

/**
 * Needs a submitted application. Before that, the checkout route answers 409 and there is no URL
 * to pay at.
 */
async function pay() {
  const { data } = await as('newdealer')('/dealers/kyc/checkout', { method: 'POST' });
  await submitCheckout(data.url, 'paid');
}

/**
 * Returns the live object from the server's state, so its fields change when a later request
 * changes the application.
 */
const getOwnKyc = () =>
  getOrCreateKyc(devServer.state, accountByEmail(devServer.state, 'newdealer@velostra.test').id);
/**
 * Approves each field that the stored business type needs, which is 12 for a sole trader. An entry
 * in changes replaces the status and note of the field with that name.
 */
const approvals = (changes: Record<string, object> = {}) =>
  fieldsToDecide(getOwnKyc()).map((field) => ({ field, status: 'APPROVED', note: '', ...changes[field] }));
const decide = (fields: object[], more = {}) =>
  as('admin')(`/admin/dealers/kyc/${getOwnKyc().id}/review`, { method: 'PATCH', body: { fields, ...more } });
/**
 * Gives undefined if the application isn't in the administrators' list.
 */
const findWaitingKyc = async () =>
  (await as('admin')('/admin/dealers/kyc-pending')).data.find(
    ({ id }: { id: string }) => id === getOwnKyc().id,
  );

// Goes through the whole path: refused without documents, unpaid, paid, rejected, corrected,
// approved.
test('a dealership is verified after it has paid and corrected its application', async () => {
  expect(await submit()).toMatchObject({ status: 400, message: expect.stringMatching(/photo ID/) });
  await apply();
  // The list for administrators doesn't contain unpaid applications.
  expect(await findWaitingKyc()).toBeUndefined();
  // The decisions are complete, so the conflict comes from the missing payment.
  expect(await decide(approvals())).toMatchObject({ status: 409 });
  await pay();
  expect((await as('newdealer')('/dealers/kyc/checkout', { method: 'POST' })).data.alreadyPaid).toBe(true);
  expect(await findWaitingKyc()).toMatchObject({ dealerProfile: { companyName: 'Pritchard Car Sales' } });

  // One rejected field is enough to reject the application and take it off the waiting list.
  await decide(approvals({ directorIdProof: { status: 'REJECTED', note: 'The photo is blurred.' } }));
  expect(await findWaitingKyc()).toBeUndefined();
  // The dealership is told the readable name of the field together with the note.
  expect(devServer.outbox.latest('newdealer@velostra.test')?.text.join()).toContain(
    'Photo ID: The photo is blurred.',
  );

  // After a rejection, the upload only waits for the next submission. Submitting puts it in place
  // and removes the old decision.
  await upload('directorIdProof');
  await submit();
  // The earlier note was about the previous photo.
  expect((await findWaitingKyc()).documentStatuses).not.toHaveProperty('directorIdProof');
  // No second payment is needed, because the charge stays recorded through the rejection.
  await decide(approvals());
  expect(ownedDealership(devServer.state, getOwnKyc().ownerId)?.profile).toMatchObject({
    isVerified: true,
    kyc: { status: 'APPROVED' },
  });
  // Nothing about the type of business has changed, so an approved application can't be submitted
  // again.
  expect(await submit()).toMatchObject({ status: 409 });
});

test("the fee can't be paid twice while the first payment is being confirmed", async () => {
  await apply();
  // Opened before the payment, while the fee is still due. It is used at the end of the test.
  const other = (await as('newdealer')('/dealers/kyc/checkout', { method: 'POST' })).data.url;
  // One hour, far longer than the test takes, so the payment stays unconfirmed.
  devServer.faults.set({ confirmPaymentsAfterMs: 3_600_000 });
  await pay();
  expect(getOwnKyc().stripeChargedAt).toBeNull();
  // The charge time comes from the pending payment here, since stripeChargedAt is still null.
  expect((await as('newdealer')('/dealers/kyc/checkout', { method: 'POST' })).data).toMatchObject({
    alreadyPaid: true,
    chargedAt: expect.any(String),
  });
  // The older checkout is still open, but its fee is no longer due.
  expect((await submitCheckout(other, 'paid')).status).toBe(402);
});

// The decisions are functions because approvals() reads the running server, which doesn't exist
// yet when this table is built. The second case swaps one field for another and keeps the number
// at 12, so counting alone wouldn't notice it. The third has a note of one space, which counts as
// empty.
test.each<[string, number, () => object[]]>([
  ['a missing field', 400, () => approvals().slice(1)],
  [
    'a field that only companies have',
    400,
    () => [...approvals().slice(1), { field: 'vatNumber', status: 'APPROVED', note: '' }],
  ],
  ['a rejection without a reason', 400, () => approvals({ directorName: { status: 'REJECTED', note: ' ' } })],
])('rejects a decision with %s', async (_, status, fields) => {
  await apply();
  await pay();
  expect(await decide(fields())).toMatchObject({ status });
  // A refused decision must leave the application as it was.
  expect(getOwnKyc().status).toBe('PENDING');
});

test("changing the business type can't approve a document that was never uploaded", async () => {
  await apply();
  await pay();
  // All fields except proof of address, which is the set for a company registered for VAT. The
  // application still has the initial VAT setting, as a sole trader's submission doesn't change
  // it.
  const fields = decisionFields.filter((field) => field !== 'proofOfAddress');
  const asCompany = fields.map((field) => ({ field, status: 'APPROVED', note: '' }));
  // The set of fields is complete, so the 409 is about the company documents: the dealer only
  // uploaded the two for a sole trader.
  expect(await decide(asCompany, { businessType: 'PRIVATE_LIMITED' })).toMatchObject({
    status: 409,
    message: expect.stringMatching(/never uploaded/),
  });
});

test("new documents don't replace approved ones until the dealership applies again", async () => {
  await apply();
  await pay();
  await decide(approvals());
  // Paths are compared instead of contents, because each upload gets a new path.
  const { proofOfAddress } = getOwnKyc().documents;
  await upload('proofOfAddress', '%PDF-other');
  // Needed for the change to a company below. The photo ID is kept from the first application.
  await upload('companyRegistrationProof');
  expect(getOwnKyc().documents.proofOfAddress).toBe(proofOfAddress);

  // A company has to give these two texts and a website as well. Without VAT registration it needs
  // neither the VAT number nor the certificate.
  const company = { companyRegistrationNumber: 'SC402118', personOfSignificantControl: 'Owen Pritchard' };
  const form = {
    businessType: 'PRIVATE_LIMITED',
    vatRegistered: false,
    businessWebsite: 'pritchard.example',
  };
  // The changed business type is what allows an approved application to be submitted again.
  expect((await submit({ ...company, ...form })).data.status).toBe('PENDING');
  // Submitting takes over each waiting document, also this one, which a company doesn't need.
  expect(getOwnKyc().documents.proofOfAddress).not.toBe(proofOfAddress);
  // The verification ends as soon as the new application is sent, not when it is decided.
  expect(ownedDealership(devServer.state, getOwnKyc().ownerId)?.profile.isVerified).toBe(false);
});

test('a document that is uploaded during a review becomes part of it', async () => {
  await apply();
  await pay();
  const { directorIdProof } = getOwnKyc().documents;
  await upload('directorIdProof');
  // The decision is made after the new photo arrived, so it applies to that photo.
  await decide(approvals({ directorIdProof: { status: 'REJECTED', note: 'The photo is blurred.' } }));
  expect(getOwnKyc().documents.directorIdProof).not.toBe(directorIdProof);
  // The dealership sees the rejection because no newer photo is waiting to be submitted.
  expect((await as('newdealer')('/dealers/kyc')).data.documentStatuses.directorIdProof.status).toBe(
    'REJECTED',
  );
});

test('documents can only be opened with a URL that expires', async () => {
  const { data } = await upload('directorIdProof');
  expect((await fetch(data.url)).status).toBe(200);
  // The same path without its signature, asked for as a public file, is refused.
  expect((await fetch(data.url.split('?')[0].replace('/sign/', '/public/'))).status).toBe(400);
  expect(await upload('vatProof', '<html>')).toMatchObject({ status: 415 });
  // The application belongs to the owner, so a member of staff gets 403.
  expect(await as('staff')('/dealers/kyc')).toMatchObject({ status: 403 });
});
