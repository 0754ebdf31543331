/*
 * Starts one marketplace for all rows, posts a broken body for each and expects status 400 with
 * the message of that row.
 */
import { type Marketplace, startMarketplace } from '../marketplace';

let market: Marketplace;
beforeAll(async () => {
  market = await startMarketplace();
});
afterAll(() => market.close());

test.each([
  ['application/json', '{"postcode":', 'The request is not valid JSON.'],
  ['multipart/form-data; boundary=x', '--x\r\nbroken', 'The form could not be read.'],
  ['multipart/form-data', '--x--', 'The form could not be read.'],
])('rejects an unreadable body of the type %s', async (type, body, message) => {
  const response = await fetch(`${market.origin}/users/login`, {
    method: 'POST',
    headers: { 'content-type': type },
    body,
  });
  // Other fields of the answer may differ; only status and message are compared.
  expect([response.status, await response.json()]).toEqual([400, expect.objectContaining({ message })]);
});
