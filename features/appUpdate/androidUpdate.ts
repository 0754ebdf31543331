import { withAbortTimeout } from '@/core/requests/timeouts';
import { settings } from '@/core/settings';
import { apkInstaller } from '@/platform/apkInstaller';

const MAX_VERSION_CODE = 2 ** 31 - 1;
const CHECK_TIMEOUT = 10_000;
const NOT_APPROVED = 'This update is not a newer approved Velostra Android release.';
const UNFINISHED = 'The download did not finish. Please try again.';

export interface AndroidUpdate {
  versionCode: number;
  versionName: string;
  url: string;
  sha256: string;
}

export type UpdateCheckResult =
  | { status: 'available'; update: AndroidUpdate }
  | { status: 'up-to-date'; versionCode: number }
  | { status: 'unsupported' }
  | { status: 'error'; message: string };

export const currentVersionCode = (): number => apkInstaller?.buildNumber ?? 0;

/** Whether this Android app has the application ID of the website's app. Builds for stores have another one. */
export const canSelfUpdate = (): boolean => apkInstaller?.applicationId === settings.ANDROID_APPLICATION_ID;

/** Returns the URLs of the only folders from which packages are accepted. */
function getDownloadFolders(): string[] {
  const { protocol, origin, hostname } = new URL(settings.WEBSITE_BASE_URL);
  // Only the dev server uses http.
  if (protocol === 'http:') return [`${origin}/downloads/`];
  const domain = hostname.replace(/^www\./, '');
  return [`https://${domain}/downloads/`, `https://www.${domain}/downloads/`];
}

function isPackageUrl(url: unknown, versionName: string, versionCode: number): boolean {
  if (typeof url !== 'string') return false;
  const folder = getDownloadFolders().find((start) => url.startsWith(start));
  if (!folder) return false;
  const match = /^[A-Za-z\d][\w.-]*-(\d+\.\d+\.\d+)-v(\d+)\.apk$/.exec(url.slice(folder.length));
  return match?.[1] === versionName && Number(match[2]) === versionCode;
}

export function isTrustedAndroidUpdate(update: unknown): update is AndroidUpdate {
  if (typeof update !== 'object' || !update) return false;
  const { versionCode, versionName, url, sha256 } = update as Record<string, unknown>;
  return (
    typeof versionCode === 'number' &&
    Number.isSafeInteger(versionCode) &&
    versionCode >= 1 &&
    versionCode <= MAX_VERSION_CODE &&
    typeof versionName === 'string' &&
    /^\d+\.\d+\.\d+$/.test(versionName) &&
    typeof sha256 === 'string' &&
    /^[\da-f]{64}$/i.test(sha256) &&
    isPackageUrl(url, versionName, versionCode)
  );
}

async function fetchRelease(signal: AbortSignal): Promise<UpdateCheckResult> {
  const response = await fetch(new URL('/api/app-version', settings.WEBSITE_BASE_URL).href, {
    headers: { Accept: 'application/json', 'Cache-Control': 'no-cache' },
    signal,
  });
  if (!response.ok) {
    return { status: 'error', message: 'Could not contact Velostra updates. Please try again.' };
  }
  const published = (await response.json()) as { android?: unknown } | null;
  const update = published?.android;
  if (!isTrustedAndroidUpdate(update)) {
    return { status: 'error', message: 'The latest Android release details could not be verified.' };
  }
  const versionCode = currentVersionCode();
  return update.versionCode > versionCode
    ? { status: 'available', update }
    : { status: 'up-to-date', versionCode };
}

/** Never rejects: errors are returned as a status. */
export async function checkForUpdateStatus(): Promise<UpdateCheckResult> {
  if (!canSelfUpdate()) return { status: 'unsupported' };
  return withAbortTimeout(CHECK_TIMEOUT, fetchRelease).catch(() => ({
    status: 'error',
    message: 'Could not check for updates. Check your connection and try again.',
  }));
}

/** Downloads a release, verifies its hash, and opens Android's installer. */
export async function downloadAndInstall(
  update: AndroidUpdate,
  onProgress: (fraction: number) => void,
): Promise<void> {
  const isInstallable =
    canSelfUpdate() && isTrustedAndroidUpdate(update) && update.versionCode > currentVersionCode();
  if (!isInstallable || !apkInstaller) throw new Error(NOT_APPROVED);

  const name = `Velostra-update-${update.versionCode}.apk`;
  const file = await apkInstaller.download(update.url, name, onProgress).catch(() => null);
  if (!file) throw new Error(UNFINISHED);
  if ((await file.sha256()) !== update.sha256.toLowerCase()) {
    file.delete();
    throw new Error(NOT_APPROVED);
  }
  onProgress(1);
  await file.install();
}
