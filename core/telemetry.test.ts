import { storage } from '@/platform/storage';
import { apiClient } from './requests/apiClient';
import { getProblemReports, reportFirstOpenOnce, submitProblemReport } from './telemetry';

jest.mock('./requests/apiClient');

const client = jest.mocked(apiClient);
const sent = () => client.mock.calls.map(([, options]) => JSON.parse(String(options?.body)));

beforeEach(() => client.mockReset().mockResolvedValue(undefined));

test('the first open is reported once, by the id made when it could not be', async () => {
  client.mockRejectedValueOnce(new Error('OFFLINE'));
  for (let start = 0; start < 3; start += 1) await reportFirstOpenOnce();
  const [failed, arrived, ...others] = sent();
  expect(others).toEqual([]);
  expect(arrived).toEqual(failed);
  expect(arrived.payload.installId).toMatch(
    /^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/,
  );
  expect(await storage.getItem('velostra.installId')).toBe(arrived.payload.installId);
});

test('a problem report carries an address only when there is one', async () => {
  await submitProblemReport({ category: 'payments', message: 'It failed twice', contactEmail: '  ' });
  await submitProblemReport({ category: 'payments', message: 'It failed twice', contactEmail: ' a@b.uk ' });
  expect(sent()[0]).not.toHaveProperty('contactEmail');
  expect(sent()[1]).toMatchObject({ contactEmail: 'a@b.uk', appVersion: '1.0.0', platform: 'android' });
});

test('reads all problem reports, or those in one state', async () => {
  await getProblemReports('all', 2);
  await getProblemReports();
  expect(client.mock.calls.map(([path]) => path)).toEqual([
    '/analytics/problem-reports?page=2&limit=30',
    '/analytics/problem-reports?page=1&limit=30&status=open',
  ]);
});
