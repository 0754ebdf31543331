/*
 * Collects installations, heartbeats and problem reports from anyone, and lets administrators read
 * the figures and settle the reports. The public routes write to the stores in the state, and the
 * administrators' routes work out their numbers from them on each request. Nothing is removed when
 * a visitor goes offline: the entry stays and is merely filtered out.
 */
import { randomUUID } from 'node:crypto';
import { requireFound } from '../kit/httpError';
import { anyone, get, patch, post, type Router, rawJson, requireRole } from '../kit/routes';
import { now } from '../kit/time';
import { anyObject, oneOf, optional, pagingFields, text } from '../kit/validation';
import { type ProblemReport, problemReportsIn, usageIn, type Visitor } from './records';

const ONLINE_MS = 2 * 60_000;

/**
 * Whatever isn't resolved counts as open, and the figures and the list both use this rule.
 */
const isOpen = ({ payload }: ProblemReport) => payload.status !== 'resolved';

export const analytics: Router = {
  routes: [
    post(
      '/analytics/event',
      anyone,
      { type: oneOf(['app_first_open']), payload: anyObject() },
      ({ state, body: { payload } }) => {
        const { installs, installIds } = usageIn(state);
        const id = String(payload.installId);
        // An installation that is already known changes nothing, so the app may send the event
        // again.
        if (installIds.has(id)) return;
        installIds.add(id);
        // Every platform other than "ios" counts as Android.
        installs[payload.platform === 'ios' ? 'iosApp' : 'androidApp'] += 1;
      },
    ),

    post(
      '/analytics/heartbeat',
      anyone,
      { visitorId: text({ min: 1, max: 100 }), surface: oneOf(['app', 'web']), platform: text({ max: 40 }) },
      ({ state, user, body: { visitorId, ...visitor } }) => {
        // Replaces the earlier entry of this visitor id, so repeated heartbeats only renew the
        // time, and signing in or out updates the user.
        usageIn(state).visitors.set(visitorId, { ...visitor, userId: user?.id, seenAt: Date.now() });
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
      ({ state, user, body }) => {
        // Copies the details as they are now, so the report keeps them even if the account changes
        // later.
        const reporter = user && {
          firstName: user.firstName,
          lastName: user.lastName,
          email: user.email,
          role: user.role,
        };
        // Added at the front, because the list is kept with the latest first and is returned
        // without sorting.
        problemReportsIn(state).unshift({
          id: randomUUID(),
          createdAt: now(),
          payload: { ...body, status: 'new' },
          user: reporter,
        });
      },
    ),

    get('/analytics/app-stats', requireRole('ADMIN'), {}, ({ state }) => {
      // Takes the downloads out of the installations, since the response lists them separately.
      const { apkDownloads, ...installs } = usageIn(state).installs;
      const reports = problemReportsIn(state);
      return rawJson({
        installs,
        apkDownloads,
        problemReports: { open: reports.filter(isOpen).length, total: reports.length },
      });
    }),

    get('/analytics/online', requireRole('ADMIN'), {}, ({ state }) => {
      // With a limit of 120 seconds, a visitor last seen 121 seconds ago is left out.
      const onlineVisitors = [...usageIn(state).visitors.values()].filter(
        ({ seenAt }) => seenAt > Date.now() - ONLINE_MS,
      );
      const app = onlineVisitors.filter(({ surface }) => surface === 'app');
      const web = onlineVisitors.filter(({ surface }) => surface === 'web');
      // A visitor on a platform that isn't asked for below still counts in the total, so the parts
      // may add up to less.
      const count = (visitors: Visitor[], platform: string) =>
        visitors.filter((visitor) => visitor.platform === platform).length;
      // One user may have several visitor ids.
      const countUsers = (visitors: Visitor[]) =>
        new Set(visitors.flatMap(({ userId }) => (userId ? [userId] : []))).size;
      return rawJson({
        total: onlineVisitors.length,
        web: {
          total: web.length,
          desktop: count(web, 'desktop'),
          mobile: count(web, 'mobile'),
          installed: count(web, 'installed'),
          signedIn: countUsers(web),
        },
        app: {
          total: app.length,
          android: count(app, 'android'),
          ios: count(app, 'ios'),
          signedIn: countUsers(app),
        },
      });
    }),

    get(
      '/analytics/problem-reports',
      requireRole('ADMIN'),
      { ...pagingFields, status: optional(oneOf(['open', 'resolved'])) },
      ({ state, query: { page = 1, limit = 30, status } }) => {
        // Without a status, every report passes. With "open", `isOpen` must be true, and with
        // "resolved" it must be false.
        const reports = problemReportsIn(state).filter(
          (report) => !status || isOpen(report) === (status === 'open'),
        );
        // Page 2 with a limit of 30 takes the reports from index 30 up to, but not including, 60.
        // A page past the end is empty. The total counts all matching reports, not just this page.
        return rawJson({ reports: reports.slice((page - 1) * limit, page * limit), total: reports.length });
      },
    ),

    patch(
      '/analytics/problem-reports/:id/status',
      requireRole('ADMIN'),
      { status: oneOf(['new', 'resolved']) },
      ({ state, params, body }) => {
        // Changes the stored report itself. The status "new" opens a resolved report again.
        const report = problemReportsIn(state).find(({ id }) => id === params.id);
        requireFound(report, 'This report').payload.status = body.status;
      },
    ),
  ],
};
