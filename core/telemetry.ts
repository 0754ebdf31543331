import Constants from 'expo-constants';
import { deviceInfo } from '@/platform/device';
import { storage } from '@/platform/storage';
import { send } from './requests/request';
import { createUuid } from './uuid';

const INSTALL_ID_KEY = 'velostra.installId';
const FIRST_OPEN_KEY = 'velostra.firstOpenReported';
const backgroundRequestOptions = { timeoutMs: 8_000 };

export type ProblemReportCategory =
  'not_working' | 'sign_in' | 'payments' | 'listings' | 'auctions' | 'messages' | 'other';

export interface ProblemReport {
  category: ProblemReportCategory;
  message: string;
  contactEmail?: string;
  /** The route or component with the render error, or the route where the user opened the report form. */
  screen?: string;
}

const visitorId = createUuid();

export const appVersion = (): string => Constants.expoConfig?.version ?? '1.0.0';

/** Sent on all platforms, so the API also counts iPhones and browsers as Android apps. */
const appPlatform = (): string => 'android';

const getDeviceSummary = (): string => deviceInfo.filter(Boolean).join(' · ');

export async function reportFirstOpenOnce(): Promise<void> {
  try {
    if (await storage.getItem(FIRST_OPEN_KEY)) return;
    let installId = await storage.getItem(INSTALL_ID_KEY);
    if (!installId) {
      installId = createUuid();
      await storage.setItem(INSTALL_ID_KEY, installId);
    }
    const payload = { platform: appPlatform(), installId, appVersion: appVersion() };
    await send('POST', '/analytics/event', { type: 'app_first_open', payload }, backgroundRequestOptions);
    await storage.setItem(FIRST_OPEN_KEY, new Date().toISOString());
  } catch {
    // Retried at the next start.
  }
}

export async function sendOnlineHeartbeat(): Promise<void> {
  const heartbeat = { visitorId, surface: 'app', platform: appPlatform() };
  await send('POST', '/analytics/heartbeat', heartbeat, backgroundRequestOptions).catch(() => {});
}

export async function submitProblemReport(report: ProblemReport): Promise<void> {
  await send('POST', '/analytics/problem-report', {
    ...report,
    contactEmail: report.contactEmail?.trim() || undefined,
    platform: appPlatform(),
    appVersion: appVersion(),
    device: getDeviceSummary(),
  });
}

const reportedErrors = new Set<string>();

/** Reports a render error to the administrators. */
export async function reportScreenError(error: unknown, screen: string): Promise<void> {
  const stack = error instanceof Error && error.stack;
  // The first four lines usually contain the message and where the error was thrown.
  const errorText = (stack || String(error)).split('\n', 4).join('\n');
  if (reportedErrors.has(screen + errorText)) return;
  reportedErrors.add(screen + errorText);
  const message = `The app could not show this page.\n${errorText}`.slice(0, 2000);
  await submitProblemReport({ category: 'not_working', message, screen }).catch(() => {});
}
