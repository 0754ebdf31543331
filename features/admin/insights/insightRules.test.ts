/*
 * Checks the lines of text that describe a problem report: its reporter, device and category.
 */
import { categoryLabel, formatDevice, formatReporter } from './insightRules';
import type { ReceivedProblemReport } from './insightsApi';

/**
 * `payload` is spread last, so a test states only the fields it cares about.
 */
const report = (
  user: ReceivedProblemReport['user'],
  payload: Partial<ReceivedProblemReport['payload']> = {},
): ReceivedProblemReport => ({
  id: 'r',
  createdAt: '2026-06-10T12:00:00Z',
  user,
  payload: {
    category: 'other',
    message: '',
    platform: 'android',
    appVersion: '',
    device: '',
    status: 'new',
    ...payload,
  },
});

// A name is preferred to the email address, and an empty role reads as "user".
test.each([
  [report(null, { contactEmail: 'a@b.example' }), 'Guest · a@b.example'],
  [report({ firstName: null, lastName: 'Ray', email: 'k@b.example', role: 'SELLER' }), 'Ray (SELLER)'],
  [report({ firstName: '', lastName: '', email: 'k@b.example', role: '' }), 'k@b.example (user)'],
])('the reporter of %j is "%s"', (one, line) => expect(formatReporter(one)).toBe(line));

// `appVersion` and `device` are empty by default, so only the platform and screen are joined.
test('leaves out missing device details, and shows unknown categories as they are', () => {
  expect(formatDevice(report(null, { screen: 'Search' }))).toBe('android · Search');
  expect([categoryLabel('other'), categoryLabel('new_one')]).toEqual(['Other', 'new_one']);
});
