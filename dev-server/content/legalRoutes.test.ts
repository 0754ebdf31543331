/*
 * Tests the legal routes over HTTP against a running development server: signing the partner
 * agreement, the status that staff see, and accepting the terms. The tests share one server, so
 * what one of them signs or accepts stays stored for the next. They use different accounts and
 * therefore don't disturb each other.
 */
import { type DevServer, startDevServer } from '../devServer';
import { createApiClient } from '../testClient';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startDevServer();
});
afterAll(() => devServer.close());

// The refused attempts come before the valid one, because a stored signature would change the
// status that is checked first.
test('a provider can only sign the current agreement, with all required details', async () => {
  const call = createApiClient(devServer, 'unsigned@velostra.test');
  // The version and digest come from the server, so the test keeps working when the agreement's
  // text changes.
  const { version, sha256 } = (await call('/legal/partner-agreement/document')).data;
  const status = async () => (await call('/legal/partner-agreement/status')).data;
  // toEqual also proves that there is no acceptance field before the signature.
  expect(await status()).toEqual({ required: true, accepted: false, canSign: true });

  // A complete signature. Each attempt below changes one detail of it, so the status code can be
  // traced to that detail.
  const signature = {
    version,
    sha256,
    businessKind: 'SOLE_TRADER',
    legalEntityName: 'Bell Recovery',
    signatoryFullName: 'Marcus Bell',
    signatoryCapacity: 'Owner',
    authorityConfirmed: true,
    explicitAcceptance: true,
    channel: 'ANDROID',
  };
  const sign = (changes: object) =>
    call('/legal/partner-agreement/accept', { body: { ...signature, ...changes } });
  // The version is still right here, so the digest alone causes the conflict.
  expect((await sign({ sha256: 'of an older text' })).status).toBe(409);
  expect((await sign({ authorityConfirmed: false })).status).toBe(400);
  // A company needs a registration number, which the signature doesn't have. A sole trader can
  // leave it out.
  expect((await sign({ businessKind: 'COMPANY' })).status).toBe(400);
  expect((await sign({})).status).toBe(200);
  expect(await status()).toMatchObject({ accepted: true, acceptance: { legalEntityName: 'Bell Recovery' } });
});

// The signature is stored under the owner's id, and the staff account finds it through its
// dealership.
test("staff are covered by the signature of their dealership's owner", async () => {
  const { data } = await createApiClient(devServer, 'staff@velostra.test')('/legal/partner-agreement/status');
  expect(data).toMatchObject({
    accepted: true,
    canSign: false,
    acceptance: { signatoryFullName: 'Priya Nair' },
  });
});

test('the terms can only be accepted in their current version', async () => {
  const call = createApiClient(devServer, 'incomplete@velostra.test');
  const { version, sha256, accepted, accountNotice } = (await call('/legal/terms/status')).data;
  // The notice is null because this account is neither a seller nor a dealer.
  expect([accepted, accountNotice]).toEqual([false, null]);
  // Fields in shown replace the current ones, so a test can pretend that an older text was on the
  // screen.
  const accept = (shown: object) =>
    call('/legal/terms/accept', {
      body: { version, sha256, explicitAcceptance: true, channel: 'ANDROID', ...shown },
    });
  expect((await accept({ version: '2019.1' })).status).toBe(409);
  await accept({});
  // Reads the status again, to check that the acceptance was stored and not just confirmed in the
  // reply.
  expect((await call('/legal/terms/status')).data.accepted).toBe(true);
});
