/*
 * Posts broken bodies to the login route of a running server and expects status 400 with a message
 * that fits the type.
 */
import { type DevServer, startDevServer } from '../devServer';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startDevServer();
});
afterAll(() => devServer.close());

// The last row names no boundary, so its form cannot be split into parts.
test.each([
  ['application/json', '{"postcode":', 'The request is not valid JSON.'],
  ['multipart/form-data; boundary=x', '--x\r\nbroken', 'The form could not be read.'],
  ['multipart/form-data', '--x--', 'The form could not be read.'],
])('rejects an unreadable body of type %s', async (type, body, message) => {
  const response = await fetch(`${devServer.origin}/users/login`, {
    method: 'POST',
    headers: { 'content-type': type },
    body,
  });
  expect([response.status, await response.json()]).toEqual([400, expect.objectContaining({ message })]);
});
