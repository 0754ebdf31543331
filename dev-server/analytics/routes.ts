import { randomUUID } from 'node:crypto';
import { anyRecord, oneOf, optional, paging, text } from '../kit/fields';
import { found } from '../kit/refusals';
import { type Area, anyone, bare, get, only, patch, post } from '../kit/routes';
import { now } from '../kit/time';
import { type ProblemReport, problemReportsIn, signalsIn, type Visitor } from './records';

const ONLINE_MS = 2 * 60_000;

const isOpen = ({ payload }: ProblemReport) => payload.status !== 'resolved';

/** What the app tells about itself, and what administrators read of it. */
export const analytics: Area = {
  routes: [
    post(
      '/analytics/event',
      anyone,
      { type: oneOf(['app_first_open']), payload: anyRecord() },
      ({ world, body: { payload } }) => {
        const { installs, installIds } = signalsIn(world);
        const id = String(payload.installId);
        if (installIds.has(id)) return;
        installIds.add(id);
        installs[payload.platform === 'ios' ? 'iosApp' : 'androidApp'] += 1;
      },
    ),

    post(
      '/analytics/heartbeat',
      anyone,
      { visitorId: text({ min: 1, max: 100 }), surface: oneOf(['app', 'web']), platform: text({ max: 40 }) },
      ({ world, user, body: { visitorId, ...visitor } }) => {
        signalsIn(world).visitors.set(visitorId, { ...visitor, userId: user?.id, seenAt: Date.now() });
      },
    ),

    post(
      '/analytics/problem-report',
      anyone,
      {
        category: oneOf(['not_working', 'sign_in', 'payments', 'listings', 'auctions', 'messages', 'other']),
        message: text({ min: 10, max: 2000 }),
        contactEmail: optional(text({ max: 254 })),
        screen: optional(text({ max: 100 })),
        platform: text({ max: 40 }),
        appVersion: text({ max: 40 }),
        device: text({ max: 200 }),
      },
      ({ world, user, body }) => {
        const reporter = user && {
          firstName: user.firstName,
          lastName: user.lastName,
          email: user.email,
          role: user.role,
        };
        problemReportsIn(world).unshift({
          id: randomUUID(),
          createdAt: now(),
          payload: { ...body, status: 'new' },
          user: reporter,
        });
      },
    ),

    get('/analytics/app-stats', only('ADMIN'), {}, ({ world }) => {
      const { apkDownloads, ...installs } = signalsIn(world).installs;
      const reports = problemReportsIn(world);
      return bare({
        installs,
        apkDownloads,
        problemReports: { open: reports.filter(isOpen).length, total: reports.length },
      });
    }),

    get('/analytics/online', only('ADMIN'), {}, ({ world }) => {
      const now = [...signalsIn(world).visitors.values()].filter(
        ({ seenAt }) => seenAt > Date.now() - ONLINE_MS,
      );
      const app = now.filter(({ surface }) => surface === 'app');
      const web = now.filter(({ surface }) => surface === 'web');
      const count = (visitors: Visitor[], platform: string) =>
        visitors.filter((visitor) => visitor.platform === platform).length;
      // People, not visits: the same one may have come back.
      const people = (visitors: Visitor[]) =>
        new Set(visitors.flatMap(({ userId }) => (userId ? [userId] : []))).size;
      return bare({
        total: now.length,
        web: {
          total: web.length,
          desktop: count(web, 'desktop'),
          mobile: count(web, 'mobile'),
          installed: count(web, 'installed'),
          signedIn: people(web),
        },
        app: {
          total: app.length,
          android: count(app, 'android'),
          ios: count(app, 'ios'),
          signedIn: people(app),
        },
      });
    }),

    get(
      '/analytics/problem-reports',
      only('ADMIN'),
      { ...paging, status: optional(oneOf(['open', 'resolved'])) },
      ({ world, query: { page = 1, limit = 30, status } }) => {
        const reports = problemReportsIn(world).filter(
          (report) => !status || isOpen(report) === (status === 'open'),
        );
        return bare({ reports: reports.slice((page - 1) * limit, page * limit), total: reports.length });
      },
    ),

    patch(
      '/analytics/problem-reports/:id/status',
      only('ADMIN'),
      { status: oneOf(['new', 'resolved']) },
      ({ world, params, body }) => {
        const report = problemReportsIn(world).find(({ id }) => id === params.id);
        found(report, 'This report').payload.status = body.status;
      },
    ),
  ],
};
