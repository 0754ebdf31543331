import { serverNow, syncServerClock } from './serverClock';

let deviceTime = Date.parse('2027-03-01T12:00:00Z');
beforeAll(() => void jest.spyOn(Date, 'now').mockImplementation(() => deviceTime));
afterAll(() => jest.restoreAllMocks());

/** Simulates a response that took 100 ms each way, from a server whose clock is ahead by `offset` milliseconds. */
function receiveResponse(offset: number, headers: Record<string, string> = {}) {
  const sentAt = deviceTime;
  deviceTime += 200;
  const date = new Date(sentAt + 100 + offset).toUTCString();
  syncServerClock(new Response(null, { headers: { date, ...headers } }), sentAt);
}

const getOffset = () => serverNow() - Date.now();

test('follows the server’s clock more precisely with each response, even after the device’s clock was changed', () => {
  receiveResponse(400);
  // The Date header has no milliseconds, so the clocks may still be equal.
  expect(getOffset()).toBe(0);
  for (const [ahead, deviceClockChange] of [
    [-90_000, 0],
    [7_250, 0],
    [7_250, 3_600_000],
  ] as const) {
    deviceTime += deviceClockChange;
    for (let count = 0; count < 20; count += 1) {
      deviceTime += 370;
      receiveResponse(ahead - deviceClockChange);
    }
    expect(Math.abs(getOffset() - (ahead - deviceClockChange))).toBeLessThanOrEqual(200);
  }
});

test('ignores a response without a date or from a cache', () => {
  const before = getOffset();
  syncServerClock(new Response(), deviceTime);
  receiveResponse(-600_000, { age: '600' });
  receiveResponse(-600_000, { 'cache-control': 'private, max-age=600' });
  expect(getOffset()).toBe(before);
});
