/*
 * Checks the age texts on both sides of each limit, and the icons and colours by type, including
 * types that have no style of their own.
 */
import { Colors } from '@/ui/colors';
import { notifStyle, notifTimeAgo } from './notificationStyle';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

test.each([
  [-HOUR, 'Just now'],
  [MINUTE - 1, 'Just now'],
  [5 * MINUTE, '5m ago'],
  [HOUR, '1h ago'],
  [DAY - 1, '23h ago'],
  [DAY, '1d ago'],
  [7 * DAY - 1, '6d ago'],
  [7 * DAY, '5 Mar'],
])('%d ms ago is shown as "%s"', (age, text) => {
  // Month 2 is March. Starting at noon keeps the time a week earlier on 5 March, even if the
  // clocks change in between.
  const now = new Date(2026, 2, 12, 12).getTime();
  // `notifTimeAgo` reads the clock by default, so the clock is fixed to make the ages exact.
  jest.spyOn(Date, 'now').mockReturnValue(now);
  expect(notifTimeAgo(new Date(now - age).toISOString())).toBe(text);
  jest.restoreAllMocks();
});

test('uses the default style for types without their own', () => {
  const common = { icon: 'notifications-outline', color: Colors.textSecondary, bg: Colors.whiteAlpha04 };
  for (const type of ['OUTBID', 'AUCTION_ENDED_NO_SALE', 'constructor', undefined]) {
    expect(notifStyle(type)).toEqual(common);
  }
  expect(notifStyle('AUCTION_WON')).toEqual({
    icon: 'trophy',
    color: Colors.accentGreen,
    bg: Colors.accentGreenAlpha12,
  });
});
