/*
 * Exercises service verification over HTTP against a running dev server: applying, uploading
 * certificates, declaring the business details, approval, and access to stored documents. Requests
 * go through a client signed in as a sample account, while `devServer.state` is read or changed
 * directly where a test needs a particular starting point or can't wait for time to pass. The
 * tests rely on the seeded providers and their documents.
 */
import { type DevServer, startDevServer } from '../devServer';
import { daysAgo, daysAhead } from '../kit/time';
import { accountIdOf, createApiClient } from '../testClient';
import { getOrCreateProvider } from './providers';
import { approveApplications, getOrCreateVerification } from './verification';

/**
 * Started anew before each test and closed after it, so tests may change the state freely.
 */
let devServer: DevServer;
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

/**
 * Cut to YYYY-MM-DD, the one format the upload route accepts for dates.
 */
const nextYear = daysAhead(365).slice(0, 10);
const yesterday = daysAgo(1).slice(0, 10);

/**
 * The server detects the type from the bytes, not from the declared `application/pdf`, so the
 * default content starts with a PDF signature. Passing 'GIF89a' keeps the PDF name and type but is
 * still refused.
 */
function createDocumentForm(fields: Record<string, string>, content = '%PDF-1.4 sample') {
  const form = new FormData();
  form.append('file', new Blob([content], { type: 'application/pdf' }), 'certificate.pdf');
  for (const [name, value] of Object.entries(fields)) form.append(name, value);
  return form;
}

const application = { serviceType: 'DELIVERY', businessName: 'Bell Recovery', phone: '01392 496 118' };

test('a new provider is approved after it has applied, uploaded its insurance and confirmed its details', async () => {
  const owner = createApiClient(devServer, 'unsigned@velostra.test');
  const provider = getOrCreateProvider(devServer.state, accountIdOf(devServer, 'unsigned@velostra.test'));
  // Removes the seeded services, since an existing delivery service would make the first
  // application a duplicate, which is answered with 409 as below.
  provider.capabilities = [];
  const { data: service } = await owner('/services/capabilities', { body: application });
  expect(service).toMatchObject({ serviceType: 'DELIVERY', status: 'PENDING' });
  expect((await owner('/services/capabilities', { body: application })).status).toBe(409);

  const path = `/services/operations/capabilities/${service.id}`;
  // These are the two documents that a delivery service requires.
  for (const evidenceType of ['MOTOR_TRADE_INSURANCE', 'PUBLIC_LIABILITY_INSURANCE']) {
    await owner(`${path}/attachments`, { body: createDocumentForm({ evidenceType, expiresAt: nextYear }) });
  }
  const business = {
    businessName: 'Bell Recovery',
    businessAddress: '1 High Street',
    phone: '01392 496 118',
  };
  // Only `accepted` varies, so the 400 below comes from the missing acceptance and not from
  // `registeredBusiness`.
  const declare = (accepted: boolean) =>
    owner(`${path}/declaration`, { body: { ...business, registeredBusiness: true, accepted } });
  expect((await declare(false)).status).toBe(400);
  expect((await declare(true)).data.verification).toMatchObject({
    declarationCurrent: true,
    declaration: business,
    requirements: [{ state: 'PENDING' }, { state: 'PENDING' }],
  });

  // Documents less than a minute old are left unreviewed, so backdating them by a day replaces the
  // wait.
  for (const attachment of getOrCreateVerification(devServer.state, service).attachments)
    attachment.createdAt = daysAgo(1);
  // A single run is enough: it approves the documents first and then the service that depends on
  // them.
  approveApplications(devServer.state);
  const { capabilities } = (await owner('/services/capabilities/my')).data;
  expect(capabilities).toMatchObject([
    {
      status: 'APPROVED',
      verificationStatus: 'VERIFIED',
      verificationExpiresAt: `${nextYear}T00:00:00.000Z`,
    },
  ]);
  // The service notification is sent after those for the two documents, so it is the newest.
  expect((await owner('/notifications?page=1&limit=1')).data[0].type).toBe('SERVICE_APPLICATION_APPROVED');
});

test("only the provider can open its documents, and it can't remove them after their review", async () => {
  const owner = createApiClient(devServer, 'provider@velostra.test');
  const [service] = getOrCreateProvider(
    devServer.state,
    accountIdOf(devServer, 'provider@velostra.test'),
  ).capabilities;
  const path = `/services/operations/capabilities/${service?.id}`;
  // The service is searched for among the caller's own, so another provider gets 404 rather than
  // 403.
  expect((await createApiClient(devServer, 'dealer@velostra.test')(`${path}/verification`)).status).toBe(404);

  const fields = { evidenceType: 'MOTOR_TRADE_INSURANCE', expiresAt: nextYear };
  const { data: attachment } = await owner(`${path}/attachments`, { body: createDocumentForm(fields) });
  expect((await fetch(attachment.url)).status).toBe(200);
  // Swaps the signed path for a public one and drops the query, which must not open the file.
  expect((await fetch(attachment.url.replace('/sign/', '/public/').split('?')[0])).ok).toBe(false);

  const remove = (id?: string) => owner(`${path}/attachments/${id}`, { method: 'DELETE' });
  // New attachments go to the front, so the last one is the oldest: a seeded document that has
  // already been reviewed.
  const reviewed = getOrCreateVerification(devServer.state, service as never).attachments.at(-1);
  // The new upload is still pending and can go (200), while the reviewed one has to stay (409).
  expect([(await remove(attachment.id)).status, (await remove(reviewed?.id)).status]).toEqual([200, 409]);
  expect((await fetch(attachment.url)).ok).toBe(false);
});

// An undefined content falls back to the PDF default, so the first three rows fail on the date
// alone.
test.each([
  ['without an expiry date', {}, undefined, 400],
  ['that has expired', { expiresAt: yesterday }, undefined, 400],
  ['with an invalid expiry date', { expiresAt: '2099-02-31' }, undefined, 400],
  ['that isn’t a PDF or photo', { expiresAt: nextYear }, 'GIF89a', 415],
])('rejects a certificate %s', async (_, fields, content, status) => {
  const [service] = getOrCreateProvider(
    devServer.state,
    accountIdOf(devServer, 'provider@velostra.test'),
  ).capabilities;
  const body = createDocumentForm({ evidenceType: 'MOTOR_TRADE_INSURANCE', ...fields }, content);
  const path = `/services/operations/capabilities/${service?.id}/attachments`;
  expect((await createApiClient(devServer, 'provider@velostra.test')(path, { body })).status).toBe(status);
});
