/*
 * Checks that finite numbers stay unquoted, that texts are quoted, and that texts which could
 * start a formula get a leading apostrophe.
 */
import { csvCell, toCsv } from './csv';

test.each([
  [12500, '12500'],
  [-3.25, '-3.25'],
  [-0, '0'],
  [Number.NaN, ''],
  [Number.POSITIVE_INFINITY, ''],
  [null, '""'],
  [undefined, '""'],
  ['', '""'],
  [true, '"true"'],
  ['0042', '"0042"'],
  ['Leeds, "the north"\nLS1', '"Leeds, ""the north""\nLS1"'],
  ['=HYPERLINK("x")', '"\'=HYPERLINK(""x"")"'],
  ['+44 20', '"\'+44 20"'],
  ['-1', '"\'-1"'],
  ['@sum', '"\'@sum"'],
  ['  =1', '"\'  =1"'],
  ['\u00a0\u0007=1', '"\'\u00a0\u0007=1"'],
  ['\tLeeds', '"\'\tLeeds"'],
  ['\rLeeds', '"\'\rLeeds"'],
  ['\nLeeds', '"\nLeeds"'],
  ['AB-12', '"AB-12"'],
])('%j becomes the field %s', (value, field) => expect(csvCell(value)).toBe(field));

test('separates rows, without a line break at the end', () => {
  expect(toCsv([])).toBe('');
  // The empty row in the middle leaves nothing between two line breaks, while a row with one empty
  // text still yields a quoted field.
  expect(toCsv([['Units', 3], [], ['']])).toBe('"Units",3\r\n\r\n""');
});
