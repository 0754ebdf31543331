import Constants from 'expo-constants';
import { Platform } from 'react-native';
import { deviceParts } from '@/platform/device';
import { storage } from '@/platform/storage';
import { apiClient, pathSegment } from './apiClient';
import { request } from './request';

const INSTALL_ID_KEY = 'velostra.installId';
const FIRST_OPEN_KEY = 'velostra.firstOpenReported';
const REPORT_TIMEOUT = 8_000;
const PROBLEM_REPORTS_PAGE = 30;

export type ProblemReportCategory =
  'not_working' | 'sign_in' | 'payments' | 'listings' | 'auctions' | 'messages' | 'other';

export interface ProblemReport {
  category: ProblemReportCategory;
  message: string;
  contactEmail?: string;
  /** The route that the report was started from. */
  screen?: string;
}

export type ProblemReportStatus = 'new' | 'resolved';

/** A report as administrators read it. */
export interface ReceivedProblemReport {
  id: string;
  createdAt: string;
  payload: ProblemReport & {
    platform: string;
    appVersion: string;
    device: string;
    status: ProblemReportStatus;
  };
  /** None for a guest's report. */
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

/** A random identifier in the form of a version 4 UUID. It names an installation and protects nothing. */
const randomId = () =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) => {
    const digit = Math.floor(Math.random() * 16);
    return (place === 'y' ? 8 + (digit % 4) : digit).toString(16);
  });

const visitorId = randomId();

export const appVersion = (): string => Constants.expoConfig?.version ?? '1.0.0';

export const appPlatform = (): string => Platform.OS;

export const deviceSummary = (): string => deviceParts.filter(Boolean).join(' · ');

const post = (path: string, body: object, timeoutMs?: number) =>
  apiClient(path, { method: 'POST', body: JSON.stringify(body), timeoutMs });

/** Reports this installation's first start, again at each start until it has arrived. */
export async function reportFirstOpenOnce(): Promise<void> {
  try {
    if (await storage.getItem(FIRST_OPEN_KEY)) return;
    let installId = await storage.getItem(INSTALL_ID_KEY);
    if (!installId) {
      installId = randomId();
      await storage.setItem(INSTALL_ID_KEY, installId);
    }
    const payload = { platform: appPlatform(), installId, appVersion: appVersion() };
    await post('/analytics/event', { type: 'app_first_open', payload }, REPORT_TIMEOUT);
    await storage.setItem(FIRST_OPEN_KEY, new Date().toISOString());
  } catch {
    // The next start tries again.
  }
}

export async function sendOnlineHeartbeat(): Promise<void> {
  const beat = { visitorId, surface: 'app', platform: appPlatform() };
  await post('/analytics/heartbeat', beat, REPORT_TIMEOUT).catch(() => {});
}

export async function submitProblemReport(report: ProblemReport): Promise<void> {
  await post('/analytics/problem-report', {
    ...report,
    contactEmail: report.contactEmail?.trim() || undefined,
    platform: appPlatform(),
    appVersion: appVersion(),
    device: deviceSummary(),
  });
}

export const getAppStats = () => apiClient<AppStats>('/analytics/app-stats');

export const getOnlineNow = () => apiClient<OnlineNow>('/analytics/online');

export function getProblemReports(status: 'open' | 'resolved' | 'all' = 'open', page = 1) {
  const query = new URLSearchParams({ page: String(page), limit: String(PROBLEM_REPORTS_PAGE) });
  if (status !== 'all') query.set('status', status);
  return apiClient<{ reports: ReceivedProblemReport[]; total: number }>(
    `/analytics/problem-reports?${query}`,
  );
}

export const setProblemReportStatus = (id: string, status: ProblemReportStatus) =>
  request('PATCH', `/analytics/problem-reports/${pathSegment(id)}/status`, { status });
