/*
 * Checks the price, date and link helpers of the kit, mostly with tables of inputs and expected
 * results. The dialog and the opening of URLs are mocked, so the link tests can make opening fail
 * and read the alert that follows.
 */
import * as dialog from '@/platform/dialog';
import * as address from '@/platform/openUrl';
import { fmtDate, fmtDateTime, formatAdminPrice } from './adminFormats';
import { isPdfUrl, normalizeExternalUrl, openAdminWeb, openExternalUrl } from './adminLinks';

jest.mock('@/platform/dialog');
jest.mock('@/platform/openUrl');

// parseFloat stops at the first character that doesn't fit, so "12.5 kg" gives 12.5. Texts without
// a number and infinity end up as 0. The pound sign is put before the formatted number, hence
// "£-3.00".
test.each<[unknown, string]>([
  [null, '£0.00'],
  ['', '£0.00'],
  ['dear', '£0.00'],
  [Number.POSITIVE_INFINITY, '£0.00'],
  ['12.5 kg', '£12.50'],
  [1500.5, '£1,500.50'],
  [-3, '£-3.00'],
])('the price of %j is %s', (value, text) => expect(formatAdminPrice(value)).toBe(text));

test('formats dates in UK time', () => {
  // Midnight UTC in July is 01:00 in the UK because of summer time.
  expect(fmtDateTime('2026-07-05T00:00:00Z')).toBe('05 Jul 2026, 01:00');
  expect(fmtDate('2026-03-05T14:07:00Z')).toBe('05 Mar 2026');
  // The dash contains no comma, so fmtDate returns it whole.
  expect([fmtDate(null), fmtDate(''), fmtDateTime('soon')]).toEqual(['—', '—', '—']);
});

test.each<[string | null, string | null]>([
  [' garage.example/about ', 'https://garage.example/about'],
  ['HTTP://garage.example', 'HTTP://garage.example'],
  ['mailto:a@b.example', null],
  ['javascript:alert(1)', null],
  ['https://', null],
  ['https:///about', null],
  ['garage.example:8080/', null],
  [null, null],
])('the web address %j opens as %j', (input, opened) => expect(normalizeExternalUrl(input)).toBe(opened));

test('recognises PDFs by their URL', () => {
  expect(['https://a/b.PDF?token=1', 'https://a/b.jpg?token=1'].map(isPdfUrl)).toEqual([true, false]);
});

test('error messages show the URL without its token', async () => {
  // The rejection stays in force for both openings in this test.
  jest.mocked(address.openUrl).mockRejectedValue(new Error('No browser'));
  await openExternalUrl('https://files.example/licence.jpg?token=secret');
  expect(dialog.alert).toHaveBeenCalledWith({
    title: 'Could not open link',
    message: 'https://files.example/licence.jpg',
  });
  await openAdminWeb('/dashboard/admin/users');
  expect(dialog.alert).toHaveBeenLastCalledWith({
    title: 'Could not open Velostra',
    message: expect.stringMatching(/^Please visit [^/]+\/dashboard\/admin\/users\.$/),
  });
});
