/*
 * Answers the dealer analytics request for users with the VIEW_ANALYTICS permission. The query
 * becomes a period in milliseconds, either a number of days back from now or two chosen UK days,
 * and goes to `getDealerAnalytics` with the paid sales.
 */
import { throwHttpError } from '../kit/httpError';
import { get, type Router, requireDealer } from '../kit/routes';
import { iso, startOfUkDay } from '../kit/time';
import { oneOf, optional, text } from '../kit/validation';
import { actingUserId } from '../listings/records';
import { getDealerAnalytics, type Period } from './analytics';
import { paidSales, salesOf } from './earnings';

const DAY_MS = 86_400_000;
const rangeDays = { '7d': 7, '30d': 30, '90d': 90 };

const day = text({ pattern: /^\d{4}-\d{2}-\d{2}$/, message: 'Enter valid start and end dates.' });

function customPeriod(from: string | undefined, to: string | undefined): Period {
  // A missing date is written into the string as 'undefined', fails to parse and gets the same 400
  // as an impossible one.
  const [first, last] = [from, to].map((day) => {
    const time = Date.parse(`${day}T00:00:00Z`);
    // `Date.parse` reads 30 February as a day in March.
    const isDay = !Number.isNaN(time) && iso(time).slice(0, 10) === day;
    return isDay ? time : throwHttpError(400, 'Enter valid start and end dates.');
  }) as [number, number];
  if (last < first) throwHttpError(400, 'The end date must be on or after the start date.');
  // One day is added because `to` is excluded: 1 June to 1 June covers that whole day.
  const [start, end] = [first, last + DAY_MS].map((time) => startOfUkDay(iso(time).slice(0, 10)));
  return { from: start as number, to: end as number };
}

export const dealerAnalytics: Router = {
  routes: [
    get(
      '/dealers/analytics',
      requireDealer('VIEW_ANALYTICS'),
      {
        range: optional(oneOf(['7d', '30d', '90d', 'custom'])),
        from: optional(day),
        to: optional(day),
      },
      ({ state, user, query: { range = '30d', from, to } }) => {
        const now = Date.now();
        // The extra millisecond keeps records made at this very moment inside the period.
        const period =
          range === 'custom'
            ? customPeriod(from, to)
            : { from: now - rangeDays[range] * DAY_MS, to: now + 1 };
        return getDealerAnalytics(
          state,
          actingUserId(state, user),
          paidSales(state, salesOf(state, user, {})),
          period,
        );
      },
    ),
  ],
};
