import { useAuthStore } from '@/core/session/authStore';
import type { DevServer } from '@/dev-server/devServer';
import { listingsIn } from '@/dev-server/listings/records';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import type { BulkImportRow } from './bulkCsv';
import { getVrmsMissedBySignOut, runImport } from './runImport';

let devServer: DevServer;
const login = (name: string) => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra');

beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());
beforeEach(() => login('seller'));

const row = (line: number, vrm: string, more: Partial<BulkImportRow> = {}): BulkImportRow => ({
  line,
  vrm,
  price: 8500,
  mileage: 72_000,
  images: [],
  ...more,
});
const madeOf = (plate: string) =>
  [...listingsIn(devServer.state).values()].filter(({ vrm }) => vrm.replace(' ', '') === plate);

test('each vehicle becomes a draft with what the registers know of it, and nothing made up', async () => {
  const unreadable = [{ line: 3, vrm: 'TBC', message: 'The price can’t be read.' }];
  const tell = jest.fn();
  const rows = [
    row(2, 'AB19CDF', { images: ['https://elsewhere.example/1.jpg'] }),
    row(4, 'UNKNOWN1'),
    row(5, 'FARTOOLONGAPLATE'),
  ];
  const outcome = await runImport(rows, unreadable, tell);
  expect(outcome).toMatchObject({ created: 2, failed: [{ line: 3 }, { line: 5, vrm: 'FARTOOLONGAPLATE' }] });
  expect(tell.mock.calls.map(([progress]) => progress.row)).toEqual([1, 2, 3]);

  const [known] = madeOf('AB19CDF');
  expect(known).toMatchObject({ status: 'DRAFT', badgeTier: 'BASIC', year: 2019, price: 8500 });
  expect(known?.title).toBe(`2019 ${known?.make} ${known?.model}`);
  expect(known?.images).toHaveLength(1);
  expect(madeOf('UNKNOWN1')).toMatchObject([{ title: 'UNKNOWN1', make: '', year: null, fuelType: '' }]);
});

test('a second import adds only what the first has missed', async () => {
  const rows = [row(2, 'AB21AAA'), row(3, 'AB21AAB'), row(4, 'AB21AAB')];
  const first = await runImport(rows.slice(0, 1), [], jest.fn());
  expect(first).toMatchObject({ created: 1, failed: [] });
  const failed = [{ line: 2, vrm: 'AB21AAA', message: 'Already in your stock.' }];
  expect(await runImport(rows, [], jest.fn())).toMatchObject({ created: 2, failed });
  expect(rows.map(({ vrm }) => madeOf(vrm).length)).toEqual([1, 2, 2]);
});

test('what is in stock isn’t listed again where the stock can’t be read at first', async () => {
  const rows = [row(2, 'AB22AAA'), row(3, 'AB22AAB')];
  await runImport(rows, [], jest.fn());
  const fetching = jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'));
  const { failed } = await runImport(rows, [], ({ row: index }) => {
    if (index === 2) fetching.mockRestore();
  });
  expect(rows.map(({ vrm }) => madeOf(vrm).length)).toEqual([1, 1]);
  const reasons = [expect.stringMatching(/can’t be reached/), 'Already in your stock.'];
  expect(failed.map(({ message }) => message)).toEqual(reasons);
});

test('nothing is listed in the name of whoever signs in next', async () => {
  const rows = [row(2, 'AB20AAA'), row(3, 'AB20AAB'), row(4, 'AB20AAC')];
  let change: Promise<unknown> = Promise.resolve();
  const importing = runImport(rows, [], ({ row: index }) => {
    if (index === 2)
      change = useAuthStore
        .getState()
        .logout()
        .then(() => login('buyer'));
  });
  const { created, failed } = await importing;
  await change;
  expect(created + failed.length).toBe(3);
  expect(getVrmsMissedBySignOut({ row: 3, created, failed })).toContain('AB20AAC');
  const sellers = rows.flatMap(({ vrm }) => madeOf(vrm)).map(({ sellerId }) => sellerId);
  expect(new Set(sellers).size).toBe(1);
});
