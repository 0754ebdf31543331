/*
 * Requests the admin's usage figures and problem reports, and changes a report's status. The reads
 * go through apiClient and return its typed result, while the one write goes through send. The
 * interfaces describe the expected responses; nothing here checks them at runtime.
 */
import { apiClient, pathSegment } from '@/core/requests/apiClient';
import { send } from '@/core/requests/request';
import type { ProblemReport } from '@/core/telemetry';

const PROBLEM_REPORTS_PAGE_SIZE = 30;

type ProblemReportStatus = 'new' | 'resolved';

export interface ReceivedProblemReport {
  id: string;
  createdAt: string;
  payload: ProblemReport & {
    platform: string;
    appVersion: string;
    device: string;
    status: ProblemReportStatus;
  };
  /** Not set if a guest sent the report. */
  user?: { firstName: string | null; lastName: string | null; email: string; role: string } | null;
}

export interface AppStats {
  installs: { androidApp: number; androidWebApp: number; iosWebApp: number; iosApp: number; windows: number };
  apkDownloads: number;
  problemReports: { open: number; total: number };
}

export interface OnlineNow {
  total: number;
  web: { total: number; desktop: number; mobile: number; installed: number; signedIn: number };
  app: { total: number; android: number; ios: number; signedIn: number };
}

export const getAppStats = () => apiClient<AppStats>('/analytics/app-stats');

export const getOnlineNow = () => apiClient<OnlineNow>('/analytics/online');

/**
 * The filter says 'open', whereas a report's own status is 'new' or 'resolved'. 'all' is expressed
 * by leaving the status out of the query. For example, ('resolved', 2) asks for
 * page=2&limit=30&status=resolved.
 */
export function getProblemReports(status: 'open' | 'resolved' | 'all' = 'open', page = 1) {
  const query = new URLSearchParams({ page: String(page), limit: String(PROBLEM_REPORTS_PAGE_SIZE) });
  if (status !== 'all') query.set('status', status);
  return apiClient<{ reports: ReceivedProblemReport[]; total: number }>(
    `/analytics/problem-reports?${query}`,
  );
}

/**
 * Takes either status, so the same call can resolve a report or set it back to 'new'.
 */
export const setProblemReportStatus = (id: string, status: ProblemReportStatus) =>
  send('PATCH', `/analytics/problem-reports/${pathSegment(id)}/status`, { status });
