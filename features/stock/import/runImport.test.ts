/*
 * Runs the bulk import against a real development server and inspects the listings it stored. All
 * tests share one server, so listings stay from test to test and each test uses registrations of
 * its own. The seller is logged in again before each test, as the last one switches the user.
 */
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

const createRow = (line: number, vrm: string, more: Partial<BulkImportRow> = {}): BulkImportRow => ({
  line,
  vrm,
  price: 8500,
  mileage: 72_000,
  images: [],
  ...more,
});
/**
 * Compares without the space that a stored registration may contain.
 */
const findListings = (plate: string) =>
  [...listingsIn(devServer.state).values()].filter(({ vrm }) => vrm.replace(' ', '') === plate);

// Covers a known vehicle, an unknown one and one whose creation fails, next to a row that was
// already unreadable.
test('creates drafts with looked-up details, and leaves unknown ones empty', async () => {
  const unreadable = [{ line: 3, vrm: 'TBC', message: 'The price can’t be read.' }];
  const notify = jest.fn();
  const rows = [
    createRow(2, 'AB19CDF', { images: ['https://elsewhere.example/1.jpg'] }),
    createRow(4, 'UNKNOWN1'),
    createRow(5, 'FARTOOLONGAPLATE'),
  ];
  const outcome = await runImport(rows, unreadable, notify);
  expect(outcome).toMatchObject({ created: 2, failed: [{ line: 3 }, { line: 5, vrm: 'FARTOOLONGAPLATE' }] });
  expect(notify.mock.calls.map(([progress]) => progress.row)).toEqual([1, 2, 3]);

  const [draft] = findListings('AB19CDF');
  // The import sends the tier `FREE`, and the stored draft has `BASIC`.
  expect(draft).toMatchObject({ status: 'DRAFT', badgeTier: 'BASIC', year: 2019, price: 8500 });
  expect(draft?.title).toBe(`2019 ${draft?.make} ${draft?.model}`);
  expect(draft?.images).toHaveLength(1);
  expect(findListings('UNKNOWN1')).toMatchObject([{ title: 'UNKNOWN1', make: '', year: null, fuelType: '' }]);
});

// The stock is loaded once per import. A registration that occurs twice in the same file is
// therefore created twice, and only the one from the first import is skipped.
test('a second import skips vehicles that are already in stock', async () => {
  const rows = [createRow(2, 'AB21AAA'), createRow(3, 'AB21AAB'), createRow(4, 'AB21AAB')];
  const first = await runImport(rows.slice(0, 1), [], jest.fn());
  expect(first).toMatchObject({ created: 1, failed: [] });
  const failed = [{ line: 2, vrm: 'AB21AAA', message: 'Already in your stock.' }];
  expect(await runImport(rows, [], jest.fn())).toMatchObject({ created: 2, failed });
  // The two rows with AB21AAB each find both of its listings.
  expect(rows.map(({ vrm }) => findListings(vrm).length)).toEqual([1, 2, 2]);
});

test('lists no vehicle twice if the stock can’t be loaded at first', async () => {
  const rows = [createRow(2, 'AB22AAA'), createRow(3, 'AB22AAB')];
  await runImport(rows, [], jest.fn());
  // With every request failing, the first row can't load the stock and is reported as failed.
  const fetchSpy = jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'));
  const { failed } = await runImport(rows, [], ({ row: index }) => {
    // Progress is reported before the row is processed, so the second row can load the stock again
    // and finds its vehicle there.
    if (index === 2) fetchSpy.mockRestore();
  });
  expect(rows.map(({ vrm }) => findListings(vrm).length)).toEqual([1, 1]);
  const reasons = [expect.stringMatching(/Can’t reach Velostra/), 'Already in your stock.'];
  expect(failed.map(({ message }) => message)).toEqual(reasons);
});

test('stops at a sign-out, and lists nothing for the next user', async () => {
  const rows = [createRow(2, 'AB20AAA'), createRow(3, 'AB20AAB'), createRow(4, 'AB20AAC')];
  let switchingUser: Promise<unknown> = Promise.resolve();
  const importing = runImport(rows, [], ({ row: index }) => {
    // The sign-out starts during the second row and isn't awaited, so it overlaps with the import.
    if (index === 2)
      switchingUser = useAuthStore
        .getState()
        .logout()
        .then(() => login('buyer'));
  });
  const { created, failed } = await importing;
  await switchingUser;
  // Whether the second row still gets created depends on timing. The test only requires that no
  // row is lost and that the third is among the missed ones.
  expect(created + failed.length).toBe(3);
  expect(getVrmsMissedBySignOut({ row: 3, created, failed })).toContain('AB20AAC');
  const sellers = rows.flatMap(({ vrm }) => findListings(vrm)).map(({ sellerId }) => sellerId);
  // The first draft belongs to the seller, so a single id means that the buyer got none.
  expect(new Set(sellers).size).toBe(1);
});
