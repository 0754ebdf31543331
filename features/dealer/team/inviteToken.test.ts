/*
 * Checks `extractToken` with links, links inside an email, bare tokens and blank text. An escape
 * that can't be decoded must come back unchanged.
 */
import { extractToken } from './inviteToken';

const page = 'https://velostra.example/auth/accept-invite';

test.each([
  [`${page}?token=abc%20def&x=1`, 'abc def'],
  [`${page}?x=1&token=%ZZ`, '%ZZ'],
  [`Join the team <${page}?token=abc> today`, 'abc'],
  [`${page}?token=abc#top`, 'abc'],
  [`${page}?token=abc\nKind regards`, 'abc'],
  [`${page}?access_token=x`, `${page}?access_token=x`],
  ['  abc-123_x  ', 'abc-123_x'],
  [' ', ''],
])('extracts from %j: %j', (text, token) => {
  expect(extractToken(text)).toBe(token);
});
