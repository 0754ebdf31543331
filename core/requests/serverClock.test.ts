import { serverNow, syncServerClock } from './serverClock';

let phone = Date.parse('2027-03-01T12:00:00Z');
beforeAll(() => void jest.spyOn(Date, 'now').mockImplementation(() => phone));
afterAll(() => jest.restoreAllMocks());

/** A reply that took 100 ms each way, from a server whose clock is so far ahead. */
function reply(lead: number, headers: Record<string, string> = {}) {
  const sentAt = phone;
  phone += 200;
  const date = new Date(sentAt + 100 + lead).toUTCString();
  syncServerClock(new Response(null, { headers: { date, ...headers } }), sentAt);
}

const lead = () => serverNow() - Date.now();

test('follows the server’s clock, more exactly with each reply, and the phone’s when that is set', () => {
  reply(400);
  // The date alone names no part of a second: the phone may well be right.
  expect(lead()).toBe(0);
  for (const [ahead, moved] of [
    [-90_000, 0],
    [7_250, 0],
    [7_250, 3_600_000],
  ] as const) {
    phone += moved;
    for (let count = 0; count < 20; count += 1) {
      phone += 370;
      reply(ahead - moved);
    }
    expect(Math.abs(lead() - (ahead - moved))).toBeLessThanOrEqual(200);
  }
});

test('a reply without a date, or from a cache, changes nothing', () => {
  const before = lead();
  syncServerClock(new Response(), phone);
  reply(-600_000, { age: '600' });
  reply(-600_000, { 'cache-control': 'private, max-age=600' });
  expect(lead()).toBe(before);
});
