import { otaUpdates } from '@/platform/otaUpdates';
import { storage } from '@/platform/storage';
import { type AndroidUpdate, checkForUpdateStatus, downloadAndInstall } from './androidUpdate';

const SNOOZE_KEY = 'velostra:app-update:later:v1';

/** `apk` is a new package of the whole app, `ota` new JavaScript for the installed one. */
export type UpdateOffer = { kind: 'apk'; key: string; release: AndroidUpdate } | { kind: 'ota'; key: string };

export interface UpdateSnooze {
  key: string;
  until: number;
}

export function isUpdateSnoozed(key: string, snooze: UpdateSnooze | null, now: number): boolean {
  return snooze?.key === key && Number.isFinite(snooze.until) && now < snooze.until;
}

export async function loadSnooze(): Promise<UpdateSnooze | null> {
  try {
    const { key, until } = JSON.parse((await storage.getItem(SNOOZE_KEY)) ?? 'null');
    return typeof key === 'string' && typeof until === 'number' ? { key, until } : null;
  } catch {
    return null;
  }
}

export const saveSnooze = (snooze: UpdateSnooze): Promise<void> =>
  storage.setItem(SNOOZE_KEY, JSON.stringify(snooze)).catch(() => {});

/** Checks for a new package first. If that finds none, checks for an OTA update. */
export async function findUpdate(): Promise<{ offer: UpdateOffer | null; hasFailed: boolean }> {
  const checked = await checkForUpdateStatus();
  if (checked.status === 'available') {
    const release = checked.update;
    return { offer: { kind: 'apk', key: `apk:${release.versionCode}`, release }, hasFailed: false };
  }
  const hasFailed = checked.status === 'error';
  try {
    const script = await otaUpdates?.find();
    return { offer: script ? { kind: 'ota', key: `ota:${script.id ?? 'available'}` } : null, hasFailed };
  } catch {
    return { offer: null, hasFailed: true };
  }
}

/** Downloads the update. For a package, opens Android's installer. For an OTA update, restarts the app. */
export async function applyUpdate(offer: UpdateOffer, onProgress: (fraction: number) => void): Promise<void> {
  if (offer.kind === 'apk') return downloadAndInstall(offer.release, onProgress);
  if (!otaUpdates) throw new Error('Compatible updates are not enabled in this build.');
  return otaUpdates.apply();
}
