import { isPublicUrl } from './urls';

test.each([
  ['https://api.insurer.example/webhook?id=1', true],
  ['http://api.insurer.example/webhook', false],
  ['https://localhost/webhook', false],
  ['https://10.0.0.8/webhook', false],
  ['https://0x7f.1/webhook', false],
  ['https://[::1]/webhook', false],
  ['https://records.internal/webhook', false],
  ['https://api.insurer.example@records.internal/', false],
  ['api.insurer.example', false],
])('the server may send requests to %s: %s', (url, expected) => {
  expect(isPublicUrl(url)).toBe(expected);
});
